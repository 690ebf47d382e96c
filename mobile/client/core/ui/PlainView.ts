import { html } from "lit-html";
import * as MyFactoryImpl from "../MyFactoryImpl";
import { PhoneView } from "./PhoneView";
import { noDataPanel } from "./placeholders";

/** A page with nothing but its name, for an address whose screen this edition of the app doesn't have. */
export class PlainView extends PhoneView {
  private readonly name = MyFactoryImpl.currentPlace()?.view ?? "";

  protected override getTitle() {
    return this.name;
  }

  protected override content() {
    return html`<div class="ui-scroll">${noDataPanel("此页面尚未开放")}</div>`;
  }
}
