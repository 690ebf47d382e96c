import "../resources/kit/list.css";
import "../resources/kit/pay.css";
import { html, nothing } from "lit-html";
import { PanelType } from "../../shared/_enum/PanelType";
import { WflxEnum } from "../../shared/model/WflxEnum";
import { formatFenAsYuan, knownWholeYuan } from "../../shared/money";
import * as MySession from "../core/MySession";
import * as PlaceHistory from "../core/PlaceHistory";
import { TraffPlace } from "../core/places";
import { actionBar } from "../core/ui/actionBar";
import { facts } from "../core/ui/facts";
import * as MessageDialog from "../core/ui/MessageDialog";
import { PhoneView } from "../core/ui/PhoneView";
import { PayingCard } from "../pay/PayingCard";
import { amountOf, orderFine } from "./fineOrder";
import { foundNotice } from "./punishBook";
import { traffCardPicker } from "./traffCard";
import { punishBookType } from "./violationQuery";

const queryPlace = new TraffPlace("SetupQueryPunishBookView");

/** Why some decisions can't be paid here. */
const refusals = new Map([
  [WflxEnum.本系统不支持确认解档.code, "本系统不支持该笔违法的解档"],
  [WflxEnum.正在处理中.code, "该笔违法正在处理中"],
] as [string | null, string][]);

/** Pays a decision that was found by its number, with any card of the user's. */
export class SetupPunishBookPayView extends PhoneView {
  private readonly notice = foundNotice.get();
  override readonly instead = this.notice && MySession.user ? undefined : queryPlace;
  private card: PayingCard | undefined;

  protected override getTitle() {
    return "决定书缴款";
  }

  override init() {
    const leave = () => PlaceHistory.backTo(queryPlace);
    this.backButton.tapHandler = leave;
    this.addBackHandler(leave);
    this.card = new PayingCard(this, traffCardPicker);
  }

  protected override content() {
    if (!this.notice) return nothing;
    const { jdsbh, zjhm, fkje, znj } = this.notice;
    const amount = amountOf(this.notice);
    // To the fen, as it will be taken from the card
    const sum = Number.isNaN(amount) ? undefined : html`<b class="ui-amount">${formatFenAsYuan(amount)}元</b>`;
    return html`
      <div class="ui-scroll ui-pad ui-stack">
        ${facts(
          [
            ["决定书编号:", jdsbh],
            ["驾驶证:", zjhm],
            ["缴款金额:", `${knownWholeYuan(fkje)}元`],
            ["滞纳金:", `${knownWholeYuan(znj, "0")}元`],
          ],
          "ui-card",
        )}
        <div class="ui-group">${this.card?.row}</div>
        <p class="ui-sub">声明：如需索取发票，请到柜台办理。</p>
      </div>
      ${actionBar("银联手机支付", () => this.pay(), sum, this.card?.isMissing)}`;
  }

  private pay() {
    const { notice } = this;
    if (!notice) return;
    const refusal = refusals.get(notice.wflx);
    if (refusal) return MessageDialog.alert(refusal);
    if (!this.checkOnline()) return;
    const businessName = punishBookType.get() === PanelType.车辆违章 ? "车辆违法" : "驾驶证";
    this.card?.use((cardNo) => orderFine({ violation: notice, businessName, cardNo, cllx: "", jszh: notice.zjhm }));
  }
}
