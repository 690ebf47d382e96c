import { html, nothing } from "lit-html";
import type { BaiduPosition } from "../core/BaiduGeolocation";
import { lastPosition } from "../core/exactPosition";
import { findPosition } from "../core/findPosition";
import * as MapApi from "../core/MapApi";
import * as MobileConstants from "../core/MobileConstants";
import * as MySession from "../core/MySession";
import { OverlayLayer } from "../core/OverlayLayer";
import { Asked } from "../core/ui/Asked";
import { GeolocationControl } from "../core/ui/GeolocationControl";
import { MapPanel } from "../core/ui/MapPanel";
import { mapWithTools } from "../core/ui/mapWithTools";
import { openInfoWindow } from "../core/ui/openInfoWindow";
import { PhoneView } from "../core/ui/PhoneView";
import { loadTerminals, type Terminal } from "../location/terminals";
import { picture } from "../resources/picture";

const ICON = { url: picture("images/2.0/lsh/zhongduan.png"), size: [24, 30], anchor: [12, 30] } as const;
const TIMEOUT = 3000; // of a position

/** The self-service terminals of the user's city on a map. */
export class SetupTerminalMapView extends PhoneView {
  protected override readonly swipesBack = false;
  private readonly panel = new MapPanel();
  private readonly locateButton = new GeolocationControl((position) => this.leadTo(position), { timeout: TIMEOUT });
  private readonly terminals = new Asked<Terminal[]>(
    this,
    (answer) => loadTerminals(MySession.user?.city || MobileConstants.cityName, answer),
    { take: (terminals) => this.map && this.showTerminals(this.map, terminals) },
  );
  private map: MapApi.CityMap | undefined;
  private hideWindow = () => {};

  protected override getTitle() {
    return "Quenmark终端网点";
  }

  protected override content() {
    return mapWithTools(this.panel, this.map, this.locateButton, this.failureBanner());
  }

  private failureBanner() {
    const { failure } = this.terminals;
    if (failure === undefined) return nothing;
    return html`
      <div class="ui-mapbanner" role="alert">
        <span class="boxflex1 ui-oneline">${failure}</span>
        <button type="button" class="ui-link" @click=${() => this.terminals.ask()}>重试</button>
      </div>`;
  }

  override async onLoad() {
    super.onLoad();
    this.map = await this.panel.open(this);
    this.own(() => this.hideWindow());
    this.map.setMinZoom(13);
    this.map.addProviderLogo(0);
    this.map.addScaleControl({ left: 5, bottom: 35 });
    this.locateButton.start(this.map);
    this.update();
    this.terminals.ask();
    await this.centreOnCity(this.map);
    this.startAtUser(this.map);
  }

  private startAtUser(map: MapApi.CityMap) {
    const shown = map.getCenter();
    const lead = (position: BaiduPosition) => {
      // By now he may be looking at something else
      if (MapApi.getDistance(shown, map.getCenter()) < 1) this.leadTo(position, { hides: false });
    };
    const known = lastPosition();
    if (known) lead(known);
    else findPosition(lead, { timeout: TIMEOUT });
  }

  private showTerminals(map: MapApi.CityMap, terminals: readonly Terminal[]) {
    const layer = new OverlayLayer(map);
    for (const terminal of terminals) layer.addOverlay(-1, this.newMarker(map, terminal));
  }

  private newMarker(map: MapApi.CityMap, { name, address, point }: Terminal) {
    const marker = new MapApi.Marker(point, ICON, name);
    const window = html`
      <div class="traff_popupPanel_font16">网点：${name}</div>
      <div class="traff_popupPanel_font16">地址：${address}</div>`;
    marker.onClick(() => {
      map.panTo(point);
      this.after(600, () => {
        this.hideWindow();
        this.hideWindow = openInfoWindow(map, marker, window);
      });
    });
    return marker;
  }

  private async centreOnCity(map: MapApi.CityMap) {
    const city = MySession.user?.city;
    const point = city ? await MapApi.getPoint(city, city) : undefined;
    map.centerAndZoom(point ?? MapApi.defaultCenter, point ? 13 : 15);
  }

  /** Unless he is somewhere that the map does not know. */
  private async leadTo(position: BaiduPosition, look?: { hides: boolean }) {
    const point = MapApi.toPoint(position);
    if (await MapApi.getLocation(point)) this.locateButton.lead(point, look);
  }
}
