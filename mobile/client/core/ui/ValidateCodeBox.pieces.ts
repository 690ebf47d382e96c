import { html } from "lit-html";
import { ValidateCodeBox } from "./ValidateCodeBox";

const box = new ValidateCodeBox();

export default {
  "Drawn by the server; a tap brings another": () => html`<form>${box.element}</form>`,
  "What is wrong is said": () => html`
    <button type="button" class="ui-button" @click=${() => box.check()}>查询</button>`,
};
