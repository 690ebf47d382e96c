import "../resources/kit/form.css";
import "../resources/kit/list.css";
import { html } from "lit-html";
import type { UCardInfo } from "../../shared/model/UCardInfo";
import type { Slot } from "../core/MyFactoryImpl";
import { HomePlace } from "../core/places";
import { cardTitle } from "../core/ui/cardTitle";
import { PhoneView } from "../core/ui/PhoneView";
import type { CardChoice } from "./CardChoice";
import { saveCardno } from "./lastCard";

/** Lets the user choose among the cards that may pay. Each business has one of its own, with its own slot. */
export abstract class CardPicker extends PhoneView {
  private readonly slot: Slot<CardChoice>;
  private readonly choice: CardChoice | undefined;
  override readonly instead;

  constructor(slot: Slot<CardChoice>) {
    super();
    this.slot = slot;
    this.choice = slot.get();
    this.instead = this.choice ? undefined : new HomePlace("SetupHomeView");
  }

  protected override getTitle() {
    return "我的银行卡";
  }

  protected override content() {
    const { cards = [], cardNo } = this.choice ?? {};
    return html`
      <div class="ui-scroll ui-pad">
        <div class="ui-group">
          ${cards.map(
            (card) => html`
              <label class="ui-row">
                ${cardTitle(card)}
                <input type="radio" name="card" class="ui-radio" .checked=${card.cardNo === cardNo}
                  @click=${() => this.choose(card)} />
              </label>`,
          )}
        </div>
      </div>`;
  }

  private choose({ cardNo }: UCardInfo) {
    this.slot.put({ cards: this.choice?.cards ?? [], cardNo });
    saveCardno(cardNo?.replace(/\s/g, "") ?? "");
    this.goBack();
  }
}
