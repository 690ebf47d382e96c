import { html, nothing } from "lit-html";
import { MiravEventType } from "../../shared/_enum/MiravEventType";
import * as LocalRecordStore from "../core/LocalRecordStore";
import * as MapApi from "../core/MapApi";
import * as MySession from "../core/MySession";
import { OverlayLayer } from "../core/OverlayLayer";
import { UserPlace, XcjlPlace } from "../core/places";
import * as UsageStats from "../core/UsageStats";
import { MapPanel } from "../core/ui/MapPanel";
import * as NavigationZoomControls from "../core/ui/NavigationZoomControls";
import { PhoneView } from "../core/ui/PhoneView";
import { LastMapCenter } from "../location/LastMapCenter";
import type { MiravEventPoint } from "./MiravEventPointInfo";
import { snapshotMark } from "./snapshotMark";
import { loadSnapshots, mergeSnapshots, shownSnapshot } from "./snapshots";

/** Further away the marks would cover the city. */
const MIN_ZOOM = 12;

/** Where the mirror has taken its snapshots, as far as the phone holds them. */
export class SetupMiravSspView extends PhoneView {
  override readonly instead = MySession.user ? undefined : new UserPlace("SetupLoginView");
  protected override readonly swipesBack = false;
  protected override readonly next = ["SetupMiravSspPictureView"] as const;
  private readonly panel = new MapPanel();
  private map: MapApi.CityMap | undefined;

  protected override getTitle() {
    return "随手拍";
  }

  override init() {
    this.backButton.text = "行车记录";
    this.leadBackTo(new XcjlPlace("SetupXcjlServiceView"));
    this.setRightPictureButton("images/xcjl/categories.png", "列表", () => {
      UsageStats.trackEvent("行车记录", "点击", "行车记录-随手拍-切换到列表模式");
      this.goTo(new XcjlPlace("SetupMiravSspListView"));
    });
  }

  protected override content() {
    const tools = this.map && html`<div class="ui-maptools">${NavigationZoomControls.template(this.map)}</div>`;
    return html`<div class="ui-map">${this.panel.element}${tools ?? nothing}</div>`;
  }

  override async onLoad() {
    super.onLoad();
    const map = await this.panel.open(this);
    this.map = map;
    map.addProviderLogo(0);
    map.setMinZoom(5);
    const last = LocalRecordStore.load(LastMapCenter);
    map.centerAndZoom(last ? MapApi.newPoint(Number(last.lng), Number(last.lat)) : MapApi.defaultCenter, 16);
    this.update();
    await new Promise<void>((resolve) => map.on("tilesloaded", resolve));
    this.showMarks(map);
  }

  override onStop() {
    if (this.map) LocalRecordStore.save(LastMapCenter, LastMapCenter.of(this.map.getCenter()));
    super.onStop();
  }

  private showMarks(map: MapApi.CityMap) {
    const layer = new OverlayLayer(map);
    const marks = mergeSnapshots([], MiravEventType.values.flatMap(loadSnapshots)).flatMap((snapshot) => {
      const mark = snapshotMark(snapshot);
      mark?.onClick(() => this.open(snapshot));
      return mark ?? [];
    });
    for (const mark of marks) layer.addOverlay(MIN_ZOOM, mark);
    const [newest] = marks;
    if (newest) map.panTo(newest.getPosition());
  }

  private open(snapshot: MiravEventPoint) {
    UsageStats.trackEvent("行车记录", "点击", "行车记录-随手拍-点击图标");
    shownSnapshot.put(snapshot);
    this.goTo(new XcjlPlace("SetupMiravSspPictureView"));
  }
}
