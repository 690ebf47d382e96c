import { CardPicker } from "../pay/CardPicker";
import { traffCard } from "./traffCard";

/** The cards that may pay for a violation. */
export class SetupTraffSelectCardView extends CardPicker {
  constructor() {
    super(traffCard);
  }
}
