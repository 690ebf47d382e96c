import * as MapApi from "../core/MapApi";
import { getFailureMessage, leaveIfNotLoggedIn, MyAsyncCallback } from "../core/MyAsyncCallback";
import * as MyPhoneHandlerManager from "../core/MyPhoneHandlerManager";
import * as MyRPC from "../core/MyRPC";
import { networkFailurePanel } from "../core/ui/FormatUtil";
import * as InfoWindow from "../core/ui/InfoWindow";
import { MapPanel } from "../core/ui/MapPanel";
import * as MessageDialog from "../core/ui/MessageDialog";
import { mapWithTools } from "../core/ui/mapWithTools";
import type { PhoneView } from "../core/ui/PhoneView";
import { picture } from "../resources/picture";
import { TraffPopupPanel } from "./TraffPopupPanel";
import type { ViolationPlace } from "./violationPlace";

const ICON = { url: picture("images/2.0/lsh/weiting.png"), size: [50, 53], anchor: [25, 53] } as const;

/** The names of cities by their codes, until the app ends. */
const cityNames = new Map<string, string>();

interface Options {
  icon?: ConstructorParameters<typeof MapApi.Marker>[1];
  /** The popup waits for a tap on the mark. */
  isQuiet?: boolean;
  /** The city is none of those whose streets are known, and the user has read that. */
  onUnknownCity?(): void;
}

/** A map that shows where a violation happened. The screen calls `start()` in its `onLoad()`. */
export class ViolationMap {
  private readonly screen: PhoneView;
  private readonly shown: ViolationPlace;
  private readonly options: Options;
  private readonly panel = new MapPanel();
  private map: MapApi.CityMap | undefined;
  private failure: string | undefined;
  private isCityUnknown = false;
  private hideWindow = () => {};

  constructor(screen: PhoneView, shown: ViolationPlace, options: Options = {}) {
    this.screen = screen;
    this.shown = shown;
    this.options = options;
  }

  start() {
    this.screen.own(() => this.hideWindow());
    this.screen.own(MyPhoneHandlerManager.addOnlineHandler(() => this.failure && this.findCity()));
    this.findCity();
  }

  /** Nothing where the city is unknown. */
  template() {
    if (this.isCityUnknown) return;
    const { failure, panel, map } = this;
    return failure ? networkFailurePanel(() => this.findCity(), failure) : mapWithTools(panel, map);
  }

  /** The authority that has found the violation tells in which city its street is. */
  private findCity() {
    this.failure = undefined;
    this.screen.update();
    const { fxjg } = this.shown.violation;
    const code = fxjg && fxjg.length >= 4 ? fxjg.slice(0, 4) : "";
    const known = cityNames.get(code);
    if (known) return void this.showMap(known);

    MessageDialog.progress("信息查询中...");
    const take = (name: string | null) => {
      if (!name) {
        this.isCityUnknown = true;
        this.screen.update();
        return MessageDialog.alert(`暂不支持该城市(${code})交通违法位置显示`, this.options.onUnknownCity);
      }
      cityNames.set(code, name);
      this.showMap(name);
    };
    const fail = (failure: unknown) => {
      if (leaveIfNotLoggedIn(failure)) return;
      this.failure = getFailureMessage(failure);
      this.screen.update();
    };
    MyRPC.getTraffRemoteService().getCityName(code, new MyAsyncCallback(take, fail));
  }

  private async showMap(city: string) {
    const { shown } = this;
    const map = await this.panel.open(this.screen);
    this.map = map;
    map.addProviderLogo(0);
    map.addScaleControl({ left: 5, bottom: 35 });
    this.screen.update();

    // Letters behind a place tell its cameras apart; the map doesn't know them
    const place = shown.violation.wfdz ?? "";
    const point = await MapApi.getPoint(place.replace(/[a-z]$/i, ""), city);
    if (point) map.centerAndZoom(point, 17);
    const marker = new MapApi.Marker(point ?? map.getCenter(), this.options.icon ?? ICON, place);
    const popup = new TraffPopupPanel(shown);
    const open = (atLeast = 0) => {
      this.hideWindow();
      this.hideWindow = InfoWindow.openAt(map, marker, popup.element, { atLeast, isLoose: !point });
    };
    // A place that the map doesn't know has no mark; what is known of it shows all the same
    if (point) map.addOverlay(marker);
    marker.onClick(() => {
      map.panTo(marker.getPosition());
      this.screen.after(600, open);
    });
    if (!this.options.isQuiet || !point) open(1000);
  }
}
