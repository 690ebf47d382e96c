import { html } from "lit-html";
import { PhoneView } from "../core/ui/PhoneView";
import { TerminalMapSearch } from "./TerminalMapSearch";

/** Leads to the map of the self-service terminals. */
export class SetupSearchTermialMapView extends PhoneView {
  protected override readonly next = ["SetupTerminalMapView"] as const;
  private readonly search = new TerminalMapSearch(this);

  protected override getTitle() {
    return "Quenmark终端";
  }

  protected override content() {
    return html`<div class="ui-scroll ui-pad">${this.search.template()}</div>`;
  }
}
