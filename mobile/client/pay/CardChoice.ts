import type { UCardInfo } from "../../shared/model/UCardInfo";

/** Between a form and its card picker: the cards that may pay, and the number of the chosen one. */
export interface CardChoice {
  cards: readonly UCardInfo[];
  cardNo: string | null;
}
