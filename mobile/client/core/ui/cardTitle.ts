import "../../resources/kit/list.css";
import { html } from "lit-html";
import type { UCardInfo } from "../../../shared/model/UCardInfo";
import * as FieldCheck from "../util/FieldCheck";

/** What a row shows of a bank card: the bank and kind of card, and its number without the middle. */
export const cardTitle = ({ bankName, bankNote, cardNo }: UCardInfo) => html`
  <span>
    ${bankName?.trim()} ${bankNote?.trim()}
    <span class="ui-sub">${FieldCheck.groupBy4(FieldCheck.maskMiddle(cardNo, 6, 4))}</span>
  </span>`;
