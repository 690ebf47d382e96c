import { html } from "lit-html";
import { CardNumberBox } from "./CardNumberBox";

const empty = new CardNumberBox();
const known = new CardNumberBox();
known.setText("6200000000000005");

export default {
  Empty: () => html`<form>${empty.element}</form>`,
  "With the card of the last payment": () => html`<form>${known.element}</form>`,
  "What is wrong is said": () =>
    html`<button type="button" class="ui-button" @click=${() => empty.check()}>下一步</button>`,
};
