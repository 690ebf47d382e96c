import { html } from "lit-html";
import { HelpPlace, HomePlace, VersionPlace } from "../core/places";
import { BarView } from "../core/ui/bar/BarView";
import * as CellListPanel from "../core/ui/CellListPanel";
import { PhoneView } from "../core/ui/PhoneView";

const rows = [
  { text: "功能介绍", place: new VersionPlace("SetupVersionView") },
  { text: "常见问题", place: new HelpPlace("SetupQuestionView") },
  { text: "终端网点", place: new HomePlace("SetupSearchTermialMapView") },
];

/** Where help is found: in the guide, in the answers, at a terminal. */
export class SetupHelpHomeView extends PhoneView {
  protected override getTitle() {
    return "帮助";
  }

  override init() {
    this.addTabBar(new BarView("我", 0));
  }

  protected override content() {
    return html`
      <div class="ui-scroll ui-pad ui-tabroom">${CellListPanel.render(rows, ({ place }) => this.goTo(place))}</div>`;
  }
}
