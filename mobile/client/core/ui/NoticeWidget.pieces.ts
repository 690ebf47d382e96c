import { html } from "lit-html";
import { NoticeWidget } from "./NoticeWidget";

const notice = new NoticeWidget();

export default {
  "How much a pull has brought": () => html`
    <div style="position: relative; height: 120px; overflow: hidden">
      <button type="button" class="ui-button" @click=${() => notice.showNewCount(2, new Date())}>更新</button>
      ${notice.element}
    </div>`,
};
