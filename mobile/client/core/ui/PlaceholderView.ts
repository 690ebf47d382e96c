import { html } from "lit-html";
import * as MyFactoryImpl from "../MyFactoryImpl";
import { BarView, tabTo } from "./bar/BarView";
import { noDataPanel } from "./FormatUtil";
import { PhoneView } from "./PhoneView";

/** Stands at the place of a screen that nobody has built yet. The app's main tabs have their name and the tab bar. */
export class PlaceholderView extends PhoneView {
  private readonly view = MyFactoryImpl.currentPlace()?.view ?? "";
  private readonly tab = tabTo(this.view);
  protected override readonly hasBackButton = !this.tab;

  protected override getTitle() {
    return this.tab ?? this.view;
  }

  override init() {
    if (this.tab) this.addTabBar(new BarView(this.tab));
  }

  protected override content() {
    return html`<div class="ui-scroll">${noDataPanel("此页面尚未开放")}</div>`;
  }
}
