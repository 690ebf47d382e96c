import "../resources/kit/map.css";
import { html } from "lit-html";
import * as MobileConstants from "../core/MobileConstants";
import { MyAsyncCallback } from "../core/MyAsyncCallback";
import * as MyRPC from "../core/MyRPC";
import { HomePlace } from "../core/places";
import * as UsageStats from "../core/UsageStats";
import * as MessageDialog from "../core/ui/MessageDialog";
import { MListBox } from "../core/ui/MListBox";
import type { PhoneView } from "../core/ui/PhoneView";
import { queryLabel } from "../core/ui/queryLabel";

/** What the next form begins with. */
let selectedIndex = 0;

/** Asks in which district the user looks for a terminal, and leads to the map. */
export class TerminalMapSearch {
  private readonly screen: PhoneView;
  private readonly district = new MListBox({
    title: "地区",
    items: MobileConstants.restrictionDistricts.split(",").map((name) => [name, name]),
  });

  constructor(screen: PhoneView) {
    this.screen = screen;
    this.district.setSelectedIndex(selectedIndex);
  }

  template() {
    return html`
      <div class="EditWidgetList">
        <div class="widgetListItem_noactivate">
          <span class="widgetListItem_Label">城市</span>
          <span class="widgetListItem_widget">${MobileConstants.cityName}</span>
        </div>
        ${this.district.element}
      </div>
      <button type="button" class="ui-button TerminalMapSearch-button-background" @click=${() => this.search()}>
        ${queryLabel("查询终端机网点")}
      </button>`;
  }

  private search() {
    selectedIndex = this.district.getSelectedIndex();
    UsageStats.trackEvent("终端网点", "onclick", `terminalSelection-${this.district.getSelectedValue()}`);
    UsageStats.trackEvent("终端网点", "onclick", "terminalChk");
    MessageDialog.loading();
    MyRPC.getTraffRemoteService().getAddrssInfo(
      new MyAsyncCallback(() => this.screen.goTo(new HomePlace("SetupTerminalMapView"))),
    );
  }
}
