import { html } from "lit-html";
import { LicenceFields } from "./LicenceFields";

const licence = new LicenceFields();
const reminding = new LicenceFields({ jszh: "驾驶证扣分提醒", dabh: "请输入驾驶证的档案编号" });
const known = new LicenceFields();
known.fill({ jszh: "900101199901010018", dabh: "900100111111" });

export default {
  Empty: () => html`<form>${licence.elements}</form>`,
  "Says what the numbers are good for": () => html`<form>${reminding.elements}</form>`,
  "That of the account, masked until the user types another": () => html`<form>${known.elements}</form>`,
  "What is wrong is said": () => html`
    <button type="button" class="ui-button" @click=${() => licence.check()}>保存</button>`,
};
