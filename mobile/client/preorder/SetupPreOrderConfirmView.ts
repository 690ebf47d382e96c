import { html, nothing } from "lit-html";
import { PreOrderPlace } from "../core/places";
import { facts } from "../core/ui/facts";
import { PhoneView } from "../core/ui/PhoneView";
import { stepStrip } from "../core/ui/stepStrip";
import { deliveryDay, preOrder, steps } from "./preOrder";

const formPlace = new PreOrderPlace("SetupPreOrderQueryView");

/** What was ordered, and when it comes. */
export class SetupPreOrderConfirmView extends PhoneView {
  private readonly order = preOrder.get();
  override readonly instead = this.order ? undefined : formPlace;

  protected override getTitle() {
    return "预购完成";
  }

  override init() {
    this.backButton.text = "预约信息";
    this.leadBackTo(formPlace);
  }

  protected override content() {
    if (!this.order) return nothing;
    const { name, phone, hphm } = this.order;
    const day = deliveryDay(this.order, "号");
    return html`
      <div class="ui-scroll ui-pad vertical" tabindex="0">
        <div>
        <section class="ui-card">
          <h2 class="ui-cardtitle">预购资料</h2>
          ${facts([
            ["姓名", name],
            ["手机号码", phone],
            ["车牌号码", hphm],
          ])}
        </section>
        <p class="register_tip">
          您已完成预购，${day ? `预期${day}到货，` : ""}届时将推送通知您！请您下载MiravinApp,以完成购买等后续操作，并更好的享受后续服务。
        </p>
        </div>
        ${stepStrip(steps, 1)}
      </div>`;
  }
}
