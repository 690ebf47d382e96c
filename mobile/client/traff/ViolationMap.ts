import * as MapApi from "../core/MapApi";
import * as MyRPC from "../core/MyRPC";
import { Asked } from "../core/ui/Asked";
import { MapPanel } from "../core/ui/MapPanel";
import * as MessageDialog from "../core/ui/MessageDialog";
import { mapWithTools } from "../core/ui/mapWithTools";
import { openInfoWindow } from "../core/ui/openInfoWindow";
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
  /** The authority that has found the violation tells in which city its street is. */
  private readonly code: string;
  private map: MapApi.CityMap | undefined;
  private readonly city: Asked<string | null>;
  private isCityUnknown = false;
  private hideWindow = () => {};

  constructor(screen: PhoneView, shown: ViolationPlace, options: Options = {}) {
    this.screen = screen;
    this.shown = shown;
    this.options = options;
    const { fxjg } = shown.violation;
    this.code = fxjg && fxjg.length >= 4 ? fxjg.slice(0, 4) : "";
    this.city = new Asked(screen, (answer) => MyRPC.getTraffRemoteService().getCityName(this.code, answer), {
      box: () => MessageDialog.progress("信息查询中..."),
      take: (name) => this.takeCity(name),
    });
  }

  start() {
    this.screen.own(() => this.hideWindow());
    const known = cityNames.get(this.code);
    if (known) this.showMap(known);
    else this.city.ask();
  }

  /** Nothing where the city is unknown. */
  template() {
    if (this.isCityUnknown) return;
    return this.city.failurePanel() ?? mapWithTools(this.panel, this.map);
  }

  private takeCity(name: string | null) {
    if (!name) {
      this.isCityUnknown = true;
      return MessageDialog.alert(`暂不支持该城市(${this.code})交通违法位置显示`, undefined, {
        onClose: () => this.options.onUnknownCity?.(),
      });
    }
    cityNames.set(this.code, name);
    this.showMap(name);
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
      this.hideWindow = openInfoWindow(map, marker, popup.element, { atLeast, isLoose: !point });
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
