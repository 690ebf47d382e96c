import "../resources/kit/list.css";
import { html, nothing } from "lit-html";
import type { SimplePlace } from "../../../sdk/SimplePlace";
import type { UCardInfo } from "../../shared/model/UCardInfo";
import { MyAsyncCallback, MyAsyncCallbackWithoutMessage } from "../core/MyAsyncCallback";
import type { Slot } from "../core/MyFactoryImpl";
import * as MyPhoneHandlerManager from "../core/MyPhoneHandlerManager";
import * as MySession from "../core/MySession";
import { UserPlace } from "../core/places";
import * as MessageDialog from "../core/ui/MessageDialog";
import type { PhoneView } from "../core/ui/PhoneView";
import * as FieldCheck from "../core/util/FieldCheck";
import type { CardChoice } from "./CardChoice";
import { loadCardno } from "./lastCard";

interface Options {
  /** What the picker has brought, and where it is. */
  choice: Slot<CardChoice>;
  picker: SimplePlace;
  /** Which of the user's cards may pay; all if left out. */
  isUsable?: (card: UCardInfo) => boolean;
  /** Begins with the card of the last payment, which the phone remembers. */
  remembers?: boolean;
}

/** A card, null for none, or undefined while nobody knows. */
export const cardRow = (card: UCardInfo | null | undefined, onTap: () => void) => html`
  <button type="button" class="ui-row ui-row_number" @click=${onTap}>
    银行卡
    <span class="ui-row_value">
      ${card ? html`${card.bankName}${card.bankNote}<b>${FieldCheck.maskMiddle(card.cardNo, 6, 4)}</b>` : nothing}
      ${card === null ? html`<b>添加银行卡</b>` : nothing}
    </span>
    <i class="icon_arrow"></i>
  </button>`;

/** The bank card that a form pays with: one of the user's own account, whatever was picked before. */
export class PayingCard {
  private readonly screen: PhoneView;
  private readonly options: Options;
  /** Those that may pay; none as long as the account has come without its cards. */
  private cards: readonly UCardInfo[] | undefined;

  /** Make it in `init()`. */
  constructor(screen: PhoneView, options: Options) {
    this.screen = screen;
    this.options = options;
    const fetch = () =>
      MySession.needUserList("cardInfos", new MyAsyncCallbackWithoutMessage((cards) => this.take(cards)));
    screen.own(MyPhoneHandlerManager.addOnlineHandler(() => this.cards || fetch()));
    fetch();
  }

  private take(cards: readonly UCardInfo[]) {
    this.cards = cards.filter(this.options.isUsable ?? (() => true));
    this.screen.update();
  }

  private get card() {
    const { choice, remembers } = this.options;
    const chosen = remembers ? loadCardno() : choice.get()?.cardNo;
    const isChosen = ({ cardNo }: UCardInfo) => cardNo?.replace(/\s/g, "") === chosen?.replace(/\s/g, "");
    return this.cards?.find(isChosen) ?? this.cards?.at(remembers ? -1 : 0);
  }

  get isMissing() {
    return this.cards !== undefined && !this.card;
  }

  /** Goes on with the card's number, or tells the user that he has none. */
  use(step: (cardNo: string) => void) {
    this.whenKnown(() => {
      const cardNo = this.card?.cardNo?.replace(/\s/g, "");
      if (cardNo) step(cardNo);
      else MessageDialog.alert("请添加银行卡");
    });
  }

  /** Fetches the cards first where they are missing. */
  private whenKnown(step: () => void) {
    if (this.cards) return step();
    MessageDialog.progress("处理中...", { held: true });
    const take = (cards: readonly UCardInfo[]) => {
      this.take(cards);
      step();
    };
    MySession.needUserList("cardInfos", new MyAsyncCallback(take));
  }

  /** The form's row: a tap leads to the other cards, or to the form for the first one. */
  get row() {
    return cardRow(this.cards && (this.card ?? null), () => this.whenKnown(() => this.choose()));
  }

  private choose() {
    const { card, cards = [] } = this;
    if (!card) return this.screen.goTo(new UserPlace("SetupAddCardView"));
    this.options.choice.put({ cards, cardNo: card.cardNo });
    this.screen.goTo(this.options.picker);
  }
}
