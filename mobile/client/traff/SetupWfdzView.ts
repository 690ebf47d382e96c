import { html, nothing } from "lit-html";
import * as MapApi from "../core/MapApi";
import { getFailureMessage, leaveIfNotLoggedIn, MyAsyncCallback } from "../core/MyAsyncCallback";
import * as MyRPC from "../core/MyRPC";
import { TraffPlace } from "../core/places";
import { networkFailurePanel } from "../core/ui/FormatUtil";
import * as InfoWindow from "../core/ui/InfoWindow";
import { MapPanel } from "../core/ui/MapPanel";
import * as MessageDialog from "../core/ui/MessageDialog";
import * as NavigationZoomControls from "../core/ui/NavigationZoomControls";
import { PhoneView } from "../core/ui/PhoneView";
import { picture } from "../resources/picture";
import { TraffPopupPanel } from "./TraffPopupPanel";
import { violationPlace } from "./violationPlace";

const ICON = { url: picture("images/2.0/lsh/weiting.png"), size: [50, 53], anchor: [25, 53] } as const;

/** The names of cities by their codes, until the app ends. */
const cityNames = new Map<string, string>();

/** Shows on a map where a violation happened. */
export class SetupWfdzView extends PhoneView {
  protected override readonly swipesBack = false;
  private readonly shown = violationPlace.get();
  override readonly instead = this.shown ? undefined : new TraffPlace("SetupQueryViolationsView");
  private readonly panel = new MapPanel();
  private map: MapApi.CityMap | undefined;
  private failure: string | undefined;
  private hideWindow = () => {};

  protected override getTitle() {
    return "违法位置";
  }

  override onLoad() {
    super.onLoad();
    this.own(() => this.hideWindow());
    this.findCity();
  }

  protected override content() {
    if (this.failure) return networkFailurePanel(() => this.findCity(), this.failure);
    const tools = this.map && html`<div class="ui-maptools">${NavigationZoomControls.template(this.map)}</div>`;
    return html`<div class="ui-map">${this.panel.element}${tools ?? nothing}</div>`;
  }

  /** The authority that has found the violation tells in which city its street is. */
  private findCity() {
    this.failure = undefined;
    this.update();
    const { fxjg } = this.shown?.violation ?? {};
    const code = fxjg && fxjg.length >= 4 ? fxjg.slice(0, 4) : "";
    const known = cityNames.get(code);
    if (known) return void this.showMap(known);

    MessageDialog.progress("信息查询中...");
    const take = (name: string | null) => {
      if (!name) return MessageDialog.alert(`暂不支持该城市(${code})交通违法位置显示`, () => this.goBack());
      cityNames.set(code, name);
      this.showMap(name);
    };
    const fail = (failure: unknown) => {
      if (leaveIfNotLoggedIn(failure)) return;
      this.failure = getFailureMessage(failure);
      this.update();
    };
    MyRPC.getTraffRemoteService().getCityName(code, new MyAsyncCallback(take, fail));
  }

  private async showMap(city: string) {
    const { shown } = this;
    if (!shown) return;
    const map = await this.panel.open(this);
    this.map = map;
    map.addProviderLogo(0);
    map.addScaleControl({ left: 5, bottom: 35 });
    this.update();

    // Letters behind a place tell its cameras apart; the map doesn't know them
    const place = shown.violation.wfdz ?? "";
    const point = await MapApi.getPoint(place.replace(/[a-z]$/i, ""), city);
    if (point) map.centerAndZoom(point, 17);
    const marker = new MapApi.Marker(point ?? map.getCenter(), ICON, place);
    const popup = new TraffPopupPanel(shown);
    const open = (atLeast = 0) => {
      this.hideWindow();
      this.hideWindow = InfoWindow.openAt(map, marker, popup.element, { atLeast, isLoose: !point });
    };
    // A place that the map doesn't know has no mark; what is known of it shows all the same
    if (point) map.addOverlay(marker);
    marker.onClick(() => {
      map.panTo(marker.getPosition());
      this.after(600, open);
    });
    open(1000);
  }
}
