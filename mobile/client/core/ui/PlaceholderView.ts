import { html } from "lit-html";
import * as MyFactoryImpl from "../MyFactoryImpl";
import { PhoneView } from "./PhoneView";

/** Stands at the place of a screen that nobody has built yet. */
export class PlaceholderView extends PhoneView {
  protected override getTitle() {
    return MyFactoryImpl.currentPlace()?.view ?? "";
  }

  protected override content() {
    return html`<div class="ui-wait">此页面尚未开放</div>`;
  }
}
