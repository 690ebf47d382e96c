import { CardPicker } from "../pay/CardPicker";
import { tollCard } from "./tollCard";

/** The cards that may pay tolls, or the deposit for a mirror. */
export class SetupETCSelectCardView extends CardPicker {
  constructor() {
    super(tollCard);
  }
}
