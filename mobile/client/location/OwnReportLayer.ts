import "./reports.css";
import { html, nothing } from "lit-html";
import type { MyEventPointReleaseInfo } from "../../shared/model/cb/MyEventPointReleaseInfo";
import * as MapApi from "../core/MapApi";
import { type NamedOverlay, OverlayLayer } from "../core/OverlayLayer";
import { openInfoWindow } from "../core/ui/openInfoWindow";
import type { PhoneView } from "../core/ui/PhoneView";
import * as DateUtil from "../core/util/DateUtil";
import { picture } from "../resources/picture";
import type { EventTaps } from "./EventTaps";
import { findOwnReports, ownReportsChange } from "./ownReports";
import { kindOf, pointOf } from "./roadEvents";

const LOOK_EVERY = 60_000; // milliseconds
const MIN_ZOOM = 12;

/** What the user has reported in the last hour. */
export class OwnReportLayer {
  private readonly map: MapApi.CityMap;
  private readonly screen: PhoneView;
  private readonly events: EventTaps;
  private readonly overlays: OverlayLayer;
  private reports: MyEventPointReleaseInfo[] = [];
  /** Of the report that was opened last. */
  private hideWindow = () => {};

  constructor(map: MapApi.CityMap, screen: PhoneView, events: EventTaps) {
    this.map = map;
    this.screen = screen;
    this.events = events;
    this.overlays = new OverlayLayer(map);
  }

  start() {
    const { screen, events } = this;
    events.showOwn = (report, mark) => this.open(report, mark);
    events.addMarks(() =>
      this.reports.map((report) => [report, this.overlays.find(nameOf(report)) as MapApi.Marker | undefined] as const),
    );
    screen.own(ownReportsChange.on(() => this.draw()));
    screen.own(() => this.hideWindow());
    screen.every(LOOK_EVERY, () => this.draw());
    this.draw();
  }

  private draw() {
    this.reports = findOwnReports().filter(pointOf);
    this.overlays.replace(this.reports.flatMap((report) => this.toOverlay(report) ?? []));
  }

  private toOverlay(report: MyEventPointReleaseInfo): NamedOverlay | undefined {
    const point = pointOf(report);
    const kind = kindOf(report);
    if (!point || !kind) return;
    const create = () => {
      const icon = { url: picture(kind.icon), size: [35, 35], anchor: [35, 35] } as const;
      const mark = new MapApi.Marker(point, icon, `我上报的${kind.name}`, 3);
      mark.onClick(() => this.events.tap(mark, report));
      return mark;
    };
    return { name: nameOf(report), minZoom: MIN_ZOOM, create };
  }

  /** The map slides there first. The back key leaves the map as if nothing were open. */
  private open(report: MyEventPointReleaseInfo, mark: MapApi.Marker) {
    this.map.panTo(mark.getPosition());
    this.screen.after(600, () => {
      this.hideWindow();
      this.hideWindow = openInfoWindow(this.map, mark, this.content(report), { atLeast: 1000 });
    });
  }

  private content(report: MyEventPointReleaseInfo) {
    const { picture: photo, eventName, startTime } = report;
    return html`
      <div class="report_own">
        <b>上报${kindOf(report)?.name}</b>
        <button type="button" class="ui-touch" aria-label="关闭" @click=${() => this.hideWindow()}>
          <img src=${picture("images/2.0/lsh/guanbi.png")} width="18" height="18" alt="" />
        </button>
        <div>
          ${photo ? html`<img class="report_own_photo" src="data:image/jpeg;base64,${photo}" width="50" height="60" alt="照片" />` : nothing}
          <span>${eventName}<br />${startTime && DateUtil.format("MM-dd HH:mm", startTime)}</span>
        </div>
      </div>`;
  }
}

const nameOf = ({ type, lng, lat, lastModified }: MyEventPointReleaseInfo) =>
  `own ${type} ${lng} ${lat} ${Number(lastModified)}`;
