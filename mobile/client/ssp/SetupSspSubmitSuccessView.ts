import { html } from "lit-html";
import { PhoneView } from "../core/ui/PhoneView";
import { resultPanel } from "../core/ui/resultPanel";
import { thanks } from "./sendReport";

/** A report was accepted. */
export class SetupSspSubmitSuccessView extends PhoneView {
  protected override content() {
    const [title, text] = thanks;
    return html`<div class="ui-scroll ui-pad">${resultPanel("done", title, html`<p>${text}</p>`)}</div>`;
  }
}
