import { html } from "lit-html";
import { queryLabel } from "./queryLabel";

export default {
  "Looks something up": () => html`
    <div class="ui-pad ui-stack">
      <button type="button" class="ui-button">${queryLabel("查询")}</button>
      <button type="button" class="ui-button" disabled>${queryLabel("查询", false)}</button>
    </div>`,
};
