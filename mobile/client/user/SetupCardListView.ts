import "../resources/kit/list.css";
import { html } from "lit-html";
import type { UCardInfo } from "../../shared/model/UCardInfo";
import { MyAsyncCallback } from "../core/MyAsyncCallback";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import { UserPlace } from "../core/places";
import * as UsageStats from "../core/UsageStats";
import { cardTitle } from "../core/ui/cardTitle";
import { deletableRow } from "../core/ui/deletableRow";
import * as MessageDialog from "../core/ui/MessageDialog";
import { OwnList } from "../core/ui/OwnList";
import { PhoneView } from "../core/ui/PhoneView";
import { noDataPanel } from "../core/ui/placeholders";
import { picture } from "../resources/picture";

const maxCards = 5;

/** The bank cards that the user pays with. */
export class SetupCardListView extends PhoneView {
  override readonly instead = MySession.user ? undefined : new UserPlace("SetupLoginView");
  protected override readonly next = ["SetupAddCardView"] as const;
  private list: OwnList<"cardInfos"> | undefined;

  protected override getTitle() {
    return "银行卡";
  }

  override init() {
    this.backButton.text = "我";
    this.leadBackTo(new UserPlace("SetupRealNameUserView"));
    this.list = new OwnList(this, "cardInfos");
  }

  protected override content() {
    return html`<div class="ui-scroll ui-pad ui-stack">${this.list?.draw((cards) => this.cards(cards))}</div>`;
  }

  private cards(cards: readonly UCardInfo[]) {
    const row = (card: UCardInfo) => html`
      <div class="ui-row">
        <img src=${picture("images/user/bank.png")} width="35" height="35" alt="" />${cardTitle(card)}
      </div>`;
    return html`
      ${
        cards.length
          ? html`<div class="ui-group">${cards.map((card) => deletableRow(card.cardNo, row(card), () => this.remove(card)))}</div>`
          : noDataPanel("暂未有相关信息")
      }
      <button type="button" class="ui-button" ?disabled=${cards.length >= maxCards} @click=${() => this.add()}>添加</button>`;
  }

  private add() {
    UsageStats.trackEvent("我", "点击", "我-银行卡-添加");
    this.goTo(new UserPlace("SetupAddCardView"));
  }

  private remove({ id }: UCardInfo) {
    UsageStats.trackEvent("我", "onclick", "iBankcarddelete");
    MessageDialog.progress("删除中...");
    MyRPC.getUserRemoteService().deUserCard(id, new MyAsyncCallback((user) => user && MySession.updateUser(user)));
  }
}
