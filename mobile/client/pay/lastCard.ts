import { loadOfUser, saveOfUser } from "../core/store/phoneKeyed";
import { isBlank } from "../core/util/FieldCheck";
import { CardnoSummary } from "./CardnoSummary";

/** The card with which the user wanted to pay last; empty when there was none. */
export const loadCardno = () => loadOfUser(CardnoSummary)?.cardno ?? "";

/** Keeps the card for the next payment. A blank number leaves the one before. */
export const saveCardno = (cardno: string) => saveOfUser(CardnoSummary, isBlank(cardno) ? {} : { cardno });
