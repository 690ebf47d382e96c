import "../resources/kit/list.css";
import "./punishBook.css";
import { html, nothing } from "lit-html";
import { JszRequest } from "../../shared/model/JszRequest";
import type { JszResponse } from "../../shared/model/JszResponse";
import { MyAsyncCallbackWithoutMessage } from "../core/MyAsyncCallback";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import { TraffPlace, UserPlace } from "../core/places";
import * as UsageStats from "../core/UsageStats";
import { actionBar } from "../core/ui/actionBar";
import * as MessageDialog from "../core/ui/MessageDialog";
import { PhoneView } from "../core/ui/PhoneView";
import * as FieldCheck from "../core/util/FieldCheck";
import { PayingCard } from "../pay/PayingCard";
import { isOfCamera, orderFine } from "./fineOrder";
import { handledViolation } from "./handledViolation";
import { decided } from "./punishBook";
import { traffCardPicker } from "./traffCard";
import { violationRows, violationSums } from "./violationDetails";

/** Takes a violation from its list to the payment: at once where it is decided, else through the decision. */
export class SetupViolationsPayView extends PhoneView {
  protected override readonly next = ["SetupPunishBookView", "SetupTraffSelectCardView"] as const;
  private readonly handled = handledViolation.get();
  override readonly instead = this.handled && MySession.user ? undefined : new TraffPlace("SetupQueryViolationsView");
  /** A camera's fine is paid with a card of the driving licence that takes it. */
  private readonly isOfCamera = this.handled !== undefined && isOfCamera(this.handled.violation);
  private readonly jszh = MySession.user?.jszh ?? null;
  private card: PayingCard | undefined;
  private licence: JszResponse | null = null;
  private isOpen = false;

  protected override getTitle() {
    return "违法办理";
  }

  override init() {
    const { isOfCamera, jszh } = this;
    this.card = new PayingCard(this, {
      ...traffCardPicker,
      isUsable: ({ holderJszh }) => !isOfCamera || (!FieldCheck.isBlank(jszh) && holderJszh === jszh),
    });
    // The decision asks for it again; here it is only named beside the payment
    if (isOfCamera || FieldCheck.isBlank(jszh)) return;
    const request = JszRequest.of({ jszh, dabh: MySession.user?.dabh ?? null, jszType: "me" });
    const keep = new MyAsyncCallbackWithoutMessage<JszResponse | null>((licence) => {
      this.licence = licence;
    });
    MyRPC.getTraffRemoteService().queryJsz(request, keep);
  }

  private get lacksLicence() {
    return this.isOfCamera && FieldCheck.isBlank(this.jszh);
  }

  protected override content() {
    if (!this.handled) return nothing;
    const { violation, isJsz } = this.handled;
    const isDecided = isJsz || !this.isOfCamera;
    const looksOff = !isDecided && (this.lacksLicence || this.card?.isMissing);
    return html`
      <div class="ui-scroll ui-pad ui-stack">
        <div class="ui-card">
          <button type="button" class="wzcx_detailPanel_tittle_active ui-cover ${this.isOpen ? "" : "traff_closed"}"
            aria-expanded=${this.isOpen} @click=${() => this.toggle()}>
            ${violationSums(violation, isDecided)}${this.isOpen ? nothing : html`<i class="icon_arrow"></i>`}
          </button>
          ${this.isOpen ? violationRows(violation, isDecided) : nothing}
        </div>
        <div class="ui-group">${isDecided ? nothing : this.licenceRow()}${this.card?.row}</div>
        <div class="traff_tips">
          提示:
          <p>1、如需索取发票，请到柜台办理。</p>
          <p>2、如果未安装银联手机支付时系统将自动安装</p>
          ${isDecided ? nothing : html`<p>3、办理电子眼违法必须使用本人驾驶证名下的银行卡</p>`}
        </div>
      </div>
      ${actionBar("下一步", () => this.goOn(), undefined, looksOff)}`;
  }

  private licenceRow() {
    if (!this.lacksLicence)
      return html`
        <div class="ui-row ui-row_number">驾驶证<span class="ui-row_value"><b>${FieldCheck.maskMiddle(this.jszh, 5, 5)}</b></span></div>`;
    return html`
      <button type="button" class="ui-row" @click=${() => this.goTo(new UserPlace("SetupModifyLicenseAndArchivesView"))}>
        驾驶证<span class="ui-row_value"><b>添加驾驶证</b></span><i class="icon_arrow"></i>
      </button>`;
  }

  private toggle() {
    this.isOpen = !this.isOpen;
    this.update();
  }

  private goOn() {
    if (!this.handled) return;
    const { violation, isJsz, isOtherCar, cllx } = this.handled;
    const [category, way] = isJsz
      ? ["驾驶证", "驾驶证"]
      : ["车辆违章", `车辆违章${isOtherCar ? "-违法列表-其他车辆" : ""}`];
    UsageStats.trackEvent(category, "点击", `${way}-违法列表-办理-下一步`);
    if (!this.checkOnline()) return;
    if (this.lacksLicence) return MessageDialog.alert("请添加驾驶证");
    this.card?.use((cardNo) => {
      if (this.isOfCamera) {
        decided.put({ violation, cardNo, cllx, isOtherCar });
        this.goTo(new TraffPlace("SetupPunishBookView"));
      } else {
        orderFine({ violation, businessName: "驾驶证", cardNo, cllx, jszh: this.licence?.sfzmhm });
      }
    });
  }
}
