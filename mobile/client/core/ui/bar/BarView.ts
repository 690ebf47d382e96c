import "../../../resources/kit/tabs.css";
import "pictures/barview.css";
import { html, nothing, render } from "lit-html";
import * as MyFactoryImpl from "../../MyFactoryImpl";
import * as MySession from "../../MySession";
import { HelpPlace, HomePlace, LocationPlace, UserPlace, type ViewName } from "../../places";
import * as RoadLeftEvent from "../../RoadLeftEvent";
import * as UsageStats from "../../UsageStats";
import { findTabsWith } from "./presentTab";

/** Makes the road map warn when the network or the position is off. */
export const ignoreGPSWran = MyFactoryImpl.slot<true>("ignoreGPSWran");

const tabs = [
  {
    name: "服务",
    icon: "barview_home",
    selectedIcon: "barview_home_selected",
    label: "导航栏-首页",
    place: new HomePlace("SetupHomeView"),
    hasHeader: false,
  },
  {
    name: "路上",
    icon: "barview_road",
    selectedIcon: "barview_road_selected",
    label: "导航栏-路上",
    place: new LocationPlace("SetupRoadSpeedView"),
    hasHeader: false,
  },
  {
    name: "知道",
    icon: "barview_know",
    selectedIcon: "barview_know_selected",
    label: "导航栏-知道",
    place: new HelpPlace("SetupKnowSearchView"),
    hasHeader: true,
  },
  {
    name: "我",
    icon: "barview_me",
    selectedIcon: "barview_me_selected",
    label: "导航栏-我",
    place: new UserPlace("SetupRealNameUserView"),
    hasHeader: true,
  },
] as const;
type Tab = (typeof tabs)[number];

const isHere = ({ place }: Tab) => String(place) === String(MyFactoryImpl.currentPlace());

findTabsWith(() => {
  const tab = tabs.find(isHere);
  return tab && { bar: new BarView(tab.name), title: tab.hasHeader ? tab.name : undefined };
});

/** The app's main tabs, at the bottom of a screen that adds them. */
export class BarView {
  readonly element = document.createElement("nav");
  private readonly selected: string;

  /** `selected` names the tab that the screen belongs to. */
  constructor(selected: Tab["name"], newInServices = MySession.countNewServiceMessages()) {
    this.selected = selected;
    this.element.className = "bottompanel barviewtop";
    this.setServiceBadge(newInServices);
  }

  /** Where its tabs lead. */
  get next(): readonly ViewName[] {
    return MySession.user ? tabs.map(({ place }) => place.view) : ["SetupLoginView"];
  }

  /** Marks that something is new in the services. */
  setServiceBadge(count: number) {
    render(
      tabs.map((tab) => this.button(tab, tab.name === "服务" && count > 0)),
      this.element,
    );
  }

  private button(tab: Tab, hasNews: boolean) {
    const selected = tab.name === this.selected;
    return html`
      <button type="button" class="TabBarCss_button ${selected ? "TabBarCss_selected" : ""}"
        aria-current=${selected ? "page" : nothing} @click=${() => onTabSelected(tab)}>
        <span class="barviewicon"><i class=${selected ? tab.selectedIcon : tab.icon}></i></span>
        <span>${tab.name}</span>
        ${hasNews ? html`<i class="barview_barNumber" role="img" aria-label="有新消息"></i>` : nothing}
      </button>`;
  }
}

function onTabSelected(tab: Tab) {
  if (isHere(tab)) return;
  const { name, label, place } = tab;
  UsageStats.trackEvent("导航栏", "点击", label);
  if (!MySession.user) MyFactoryImpl.goTo(new UserPlace("SetupLoginView"));
  else {
    if (name === "路上") ignoreGPSWran.put(true);
    MyFactoryImpl.goTo(place);
  }
  if (name !== "路上") RoadLeftEvent.fire();
}
