import "./analyse.css";
import { html } from "lit-html";
import * as MapApi from "../core/MapApi";
import { cityName } from "../core/MobileConstants";
import * as MyRPC from "../core/MyRPC";
import { AnalysePlace } from "../core/places";
import * as UsageStats from "../core/UsageStats";
import { Asked } from "../core/ui/Asked";
import { MapPanel } from "../core/ui/MapPanel";
import * as MessageDialog from "../core/ui/MessageDialog";
import { mapWithTools } from "../core/ui/mapWithTools";
import { PhoneView } from "../core/ui/PhoneView";
import { violationMark } from "../traff/violationMark";
import { type Frequent, mappedKind, toFrequent } from "./frequent";
import { showFrequentPlace } from "./showFrequentPlace";

/** Where in the city something is done wrong most often. */
export class HighOccurMap extends PhoneView {
  protected override readonly swipesBack = false;
  private readonly kind = mappedKind.get();
  override readonly instead = this.kind ? undefined : new AnalysePlace("HighOccurViolation");
  private readonly panel = new MapPanel();
  private map: MapApi.CityMap | undefined;
  private readonly places = new Asked<Map<string | null, string | null>[] | null>(
    this,
    (answer) => MyRPC.getAnalyseRemoteService().queryHighOccurAddress(null, this.kind ?? null, answer),
    { box: MessageDialog.loading, take: (rows) => this.showPlaces(toFrequent(rows, "wfdz")) },
  );
  private hideWindow = () => {};

  protected override getTitle() {
    return "高发违法分析";
  }

  override onLoad() {
    super.onLoad();
    this.own(() => this.hideWindow());
    this.places.ask();
  }

  protected override content() {
    return html`
      <h2 class="backgroundfff analyse_kind">${this.kind}</h2>
      ${this.places.failurePanel() ?? mapWithTools(this.panel, this.map)}`;
  }

  /** Places that the map doesn't know have no mark. */
  private async showPlaces(places: Frequent[]) {
    const map = await this.panel.open(this);
    this.map = map;
    map.addProviderLogo(0);
    this.update();
    const points = await Promise.all(places.map(({ name }) => MapApi.getPoint(name, cityName)));
    map.setViewport(points.filter((point) => point !== undefined));
    for (const [i, place] of places.entries()) {
      const point = points[i];
      if (point) map.addOverlay(this.newMark(map, point, place));
    }
  }

  private newMark(map: MapApi.CityMap, point: MapApi.Point, { name, counts }: Frequent) {
    const mark = new MapApi.Marker(point, violationMark, `${name}，${counts}次`);
    mark.onClick(() => {
      UsageStats.trackEvent("历史违法分析", "onclick", "历史违法分析-违法多发点地图-地图标注");
      map.panTo(point);
      this.hideWindow();
      this.hideWindow = showFrequentPlace({ wfxwmc: this.kind ?? "", wfjfs: counts, wfdz: name }, map, mark);
    });
    return mark;
  }
}
