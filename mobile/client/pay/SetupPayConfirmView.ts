import "../resources/kit/form.css";
import "../resources/kit/list.css";
import { html, nothing } from "lit-html";
import { HomePlace, PayPlace } from "../core/places";
import { actionBar } from "../core/ui/actionBar";
import { PhoneView } from "../core/ui/PhoneView";
import { paymentDetails } from "./details";
import { pay, toConfirm } from "./payment";

/** Shows what is to be paid before the order goes out. */
export class SetupPayConfirmView extends PhoneView {
  protected readonly confirm = toConfirm.get();
  override readonly instead = this.confirm ? undefined : new HomePlace("SetupHomeView");

  protected override getTitle() {
    return "支付确认";
  }

  protected get isFree() {
    return this.confirm?.request.amount === 0;
  }

  protected override content() {
    return html`
      <div class="ui-scroll ui-pad ui-stack" tabindex="0">
        ${paymentDetails(this.confirm?.rows ?? [])}
        ${
          this.isFree
            ? nothing
            : html`
              <section class="ui-card">
                <h2 class="ui-cardtitle">请选择支付方式</h2>
                <label class="ui-row">银联手机支付<input type="radio" class="ui-radio" checked /></label>
              </section>
              <p class="ui-sub">提示：无需开通网银也能支付</p>`
        }
      </div>
      ${actionBar("下一步", () => this.goOn())}`;
  }

  protected goOn() {
    if (!this.confirm || !this.checkOnline()) return;
    const isFine = this.confirm.request.businessCode?.startsWith("TRAFF_");
    pay(this.confirm, new PayPlace(isFine ? "SetupTraffPaySucceedView" : "SetupPaySucceedView"));
  }
}
