import "../resources/kit/home.css";
import { html, nothing } from "lit-html";
import { elapsed } from "../../../platform/elapsed";
import { onPull } from "../../../platform/kit/onPull";
import * as LoginEvent from "../core/LoginEvent";
import { vehicleStep } from "../core/loginGate";
import { MyAsyncCallbackWithoutMessage } from "../core/MyAsyncCallback";
import * as MyFactoryImpl from "../core/MyFactoryImpl";
import * as MyPhoneHandlerManager from "../core/MyPhoneHandlerManager";
import * as MySession from "../core/MySession";
import { HomePlace } from "../core/places";
import * as RoadLeftEvent from "../core/RoadLeftEvent";
import * as UsageStats from "../core/UsageStats";
import { BarView } from "../core/ui/bar/BarView";
import { keepTyped } from "../core/ui/keepTyped";
import { PhoneView } from "../core/ui/PhoneView";
import { networkFailurePanel } from "../core/ui/placeholders";
import { SelectWidgetList } from "../core/ui/SelectWidgetList";
import { scrollField } from "../core/ui/scrollField";
import { updateRestriction } from "../xxgz/ownRestriction";
import * as HomeHeader from "./HomeHeader";
import { ServiceTiles } from "./ServiceTiles";
import { UserPanel } from "./UserPanel";

/** The home page: what is open for the user's car and licence, and the city's services with what is new in each. */
export class SetupHomeView extends PhoneView {
  protected override readonly showHeader = false;
  protected override readonly swipesBack = false;
  protected override readonly next = [
    "SetupClwzServiceView",
    "SetupJszServiceView",
    "SetupNewsCardView",
    "SetupXcjlServiceView",
    "SetupXxgzServiceView",
    "SetupEtcServiceView",
    "SetupPwtServiceView",
    "SetupHljsServiceView",
  ] as const;
  override readonly instead = arrive();
  private readonly panel = new UserPanel(() => this.update());
  private readonly services = new ServiceTiles(() => this.update());
  private readonly tiles = new SelectWidgetList();
  private readonly tabs = new BarView("服务");

  override init() {
    this.element.classList.add("SetupHomeView");
    this.services.showKnown();
    this.addTabBar(this.tabs);
    keepTyped(this, [scrollField(this)]);
    onPull(this.element, { top: { text: () => ["下拉刷新"], load: () => this.refresh() } });
    const draw = () => this.update();
    isLow.addEventListener("change", draw);
    this.own(() => isLow.removeEventListener("change", draw));
    this.own(MySession.homeSummaryChanged.on((values) => this.panel.take(values)));
    const renew = () => this.renew();
    this.own(LoginEvent.on((loggedIn) => loggedIn && renew()));
    this.own(MyPhoneHandlerManager.addNewDayHandler(renew));
    this.own(MyPhoneHandlerManager.addReturnHandler(renew));
    this.own(MyPhoneHandlerManager.addReturnHandler(() => this.bringUnread()));
    this.own(MyPhoneHandlerManager.addOnlineHandler(renew));
    this.own(MyPhoneHandlerManager.addOfflineHandler(() => this.update()));
  }

  override onLoad() {
    super.onLoad();
    this.load();
  }

  override update() {
    this.tiles.show(this.services.tiles ?? []);
    this.tabs.setServiceBadge(this.services.countNews());
    super.update();
  }

  protected override content() {
    const { tiles } = this.services;
    const failed = tiles?.length === 0 && MySession.user;
    const panel = failed ? nothing : this.panel.template();
    return html`
      ${HomeHeader.template()}
      ${isLow.matches ? nothing : panel}
      <div class="ui-scroll ui-tabroom">
        <div class="home_SelectWidgetList_hp">
          ${isLow.matches ? panel : nothing}
          ${MyPhoneHandlerManager.isOnline ? nothing : offlineBar}
          ${failed ? networkFailurePanel(() => this.retry()) : tiles ? this.tiles.element : html`<div class="home_waiting"></div>`}
        </div>
      </div>`;
  }

  private load() {
    this.panel.load();
    // The news can have come before the day's restriction
    askAboutCity().then((isNew) => isNew && this.services.tiles && this.showKnown());
    this.services.loadAppServices();
  }

  private retry() {
    this.services.tiles = undefined;
    this.update();
    this.load();
  }

  /** Without a network or in the background the page has missed what is new, and what came today may be yesterday's now. */
  private renew() {
    MySession.takeMessagesOfLogin();
    // The user may have another vehicle by now
    this.services.showKnown();
    this.load();
  }

  /** After a pull. Shortly after the list has looked for news by itself there are none; a list that hasn't come is wanted. */
  private async refresh() {
    UsageStats.trackEvent("首页", "下拉", "首页-下拉刷新");
    this.panel.load();
    const { tiles, checkedAt } = this.services;
    if (tiles?.length && elapsed() - checkedAt <= 20_000) return;
    await this.services.refresh();
    this.bringUnread();
  }

  /** What was read on another phone is no longer new on this one. */
  private bringUnread() {
    MySession.fetchUnreadMessages(new MyAsyncCallbackWithoutMessage(() => this.showKnown()));
  }

  private showKnown() {
    this.services.showKnown();
    this.update();
  }
}

/** On a phone that lies on its side, or with very large text, the user's panel leaves with the list. */
const isLow = matchMedia("(max-height: 30em)");

const offlineBar = html`
  <div class="notNet horizontal align_c"><i class="home_Alter"></i><span class="notNetWork">网络连接不可用</span></div>`;

/** Whatever the user came from is over. Answers where a guest, and a user without a current vehicle, go on from here. */
function arrive() {
  MyFactoryImpl.emptySlots("untilHome");
  HomeHeader.forceConfiguredCity();
  MySession.takeMessagesOfLogin();
  RoadLeftEvent.fire();
  const { user } = MySession;
  if (user?.currentVehicle) return;
  if (!user) return new HomePlace("SetupPreLoginView");
  askAboutCity();
  return vehicleStep(user);
}

function askAboutCity() {
  HomeHeader.updateCities();
  return updateRestriction();
}
