import { html } from "lit-html";
import * as LoginEvent from "../core/LoginEvent";
import * as PushMsgUtil from "../core/PushMsgUtil";
import { PhoneView } from "../core/ui/PhoneView";
import { TerminalMapSearch } from "./TerminalMapSearch";

/** Leads to the map of the self-service terminals. */
export class SetupSearchTermialMapView extends PhoneView {
  protected override readonly next = ["SetupTerminalMapView"] as const;
  private readonly search = new TerminalMapSearch(this);

  protected override getTitle() {
    return "Quenmark终端";
  }

  override init() {
    PushMsgUtil.takeRepliesOfUser();
    this.own(LoginEvent.on(PushMsgUtil.takeRepliesOfUser));
  }

  protected override content() {
    return html`<div class="ui-scroll ui-pad">${this.search.template()}</div>`;
  }
}
