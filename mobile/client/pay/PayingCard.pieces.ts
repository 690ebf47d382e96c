import { html } from "lit-html";
import { UCardInfo } from "../../shared/model/UCardInfo";
import { cardRow } from "./PayingCard";

const card = UCardInfo.of({ bankName: "云桥银行", bankNote: "储蓄卡", cardNo: "6200000000000005" });
const choose = () => {};

export default {
  "The user's first card, or the one that he has picked": () =>
    html`<div class="ui-group">${cardRow(card, choose)}</div>`,
  "None of his cards may pay": () => html`<div class="ui-group">${cardRow(null, choose)}</div>`,
  "The account has come without its cards": () => html`<div class="ui-group">${cardRow(undefined, choose)}</div>`,
};
