import { html, nothing } from "lit-html";
import { EtcPlace } from "../core/places";
import { PhoneView } from "../core/ui/PhoneView";
import * as EtcInfoPanel from "./EtcInfoPanel";
import { foundAccount } from "./tollQuery";

/** The toll account that was asked for by its plate. */
export class SetupEtcPayInfoView extends PhoneView {
  private readonly account = foundAccount.get();
  override readonly instead = this.account ? undefined : new EtcPlace("SetupEtcAddVehView");

  protected override getTitle() {
    return "ETC";
  }

  protected override content() {
    return this.account
      ? html`<div class="ui-scroll ui-pad" tabindex="0">${EtcInfoPanel.template(this.account)}</div>`
      : nothing;
  }
}
