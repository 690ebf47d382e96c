import { html } from "lit-html";

export default {
  "One filled, the others plain or blue text": () => html`
    <div class="ui-pad ui-stack">
      <button type="button" class="ui-button">提交</button>
      <button type="button" class="ui-button ui-button_plain">添加</button>
      <button type="button" class="ui-link">忘记密码</button>
    </div>`,
  "Out of reach": () => html`
    <div class="ui-pad ui-stack">
      <button type="button" class="ui-button" disabled>提交</button>
    </div>`,
  "Looks off, but says what is missing": () => html`
    <div class="ui-pad ui-stack">
      <button type="button" class="ui-button ui-button_off">提交</button>
    </div>`,
};
