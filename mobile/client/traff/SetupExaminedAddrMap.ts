import "../resources/kit/list.css";
import { html, nothing } from "lit-html";
import * as MapApi from "../core/MapApi";
import { TraffPlace } from "../core/places";
import { MapPanel } from "../core/ui/MapPanel";
import { mapWithTools } from "../core/ui/mapWithTools";
import { PhoneView } from "../core/ui/PhoneView";
import { picture } from "../resources/picture";
import { mappedStation, stationName } from "./stations";

const ICON = { url: picture("images/traff/jdc/jingcha.png"), size: [28, 35], anchor: [14, 35] } as const;

/** One inspection station on a map. */
export class SetupExaminedAddrMap extends PhoneView {
  protected override readonly swipesBack = false;
  private readonly station = mappedStation.get();
  override readonly instead = this.station ? undefined : new TraffPlace("SetupExaminedAddrView");
  private readonly panel = new MapPanel();
  private map: MapApi.CityMap | undefined;

  protected override getTitle() {
    return "年检检测站";
  }

  override async onLoad() {
    super.onLoad();
    const { station } = this;
    if (!station) return;
    this.map = await this.panel.open(this);
    const point = MapApi.newPoint(station.lng, station.lat);
    this.map.addProviderLogo(0);
    this.map.centerAndZoom(point, 17);
    this.map.addOverlay(new MapApi.Marker(point, ICON, stationName(station)));
    this.update();
  }

  protected override content() {
    const { station } = this;
    if (!station) return nothing;
    return html`
      <section class="ui-row">
        <img src=${picture("images/traff/jdc/station.png")} width="35" height="35" alt="" />
        <div><b>${stationName(station)}</b><span class="ui-sub">地址：${station.address}</span></div>
      </section>
      ${mapWithTools(this.panel, this.map)}`;
  }
}
