import { html } from "lit-html";
import * as MobileConstants from "../../MobileConstants";
import * as SharePopPanel from "./SharePopPanel";

export default {
  "Share sheet": () => html`
    <button type="button" class="ui-button" @click=${() =>
      SharePopPanel.show({ text: MobileConstants.orgName, link: MobileConstants.shareLink })}>分享</button>`,
};
