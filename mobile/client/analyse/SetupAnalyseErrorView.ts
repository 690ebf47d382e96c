import { html, nothing } from "lit-html";
import { AnalysePlace } from "../core/places";
import { PhoneView } from "../core/ui/PhoneView";
import { lacking } from "../traff/history";
import { lackingPanel } from "./lackingPanel";

/** A user without vehicle or licence has no history. */
export class SetupAnalyseErrorView extends PhoneView {
  private readonly what = lacking.get();
  override readonly instead = this.what ? undefined : new AnalysePlace("SetupAnalyseHomeView");

  protected override getTitle() {
    return "历史违法分析";
  }

  protected override content() {
    return html`<div class="ui-scroll ui-pad">${this.what ? lackingPanel(this.what) : nothing}</div>`;
  }
}
