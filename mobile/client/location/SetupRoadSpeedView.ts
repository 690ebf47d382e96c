import "./roadMap.css";
import { html, nothing } from "lit-html";
import * as LocalRecordStore from "../core/LocalRecordStore";
import * as MapApi from "../core/MapApi";
import * as MyPhoneHandlerManager from "../core/MyPhoneHandlerManager";
import * as NativeBridge from "../core/NativeBridge";
import { HomePlace } from "../core/places";
import { BarView, ignoreGPSWran } from "../core/ui/bar/BarView";
import { MapPanel } from "../core/ui/MapPanel";
import * as MessageDialog from "../core/ui/MessageDialog";
import { PhoneView } from "../core/ui/PhoneView";
import { DriveLayer } from "./DriveLayer";
import { EventTaps } from "./EventTaps";
import { LastMapCenter } from "./LastMapCenter";
import { LocationBottomGroup } from "./LocationBottomGroup";
import { LocationRightGroupPanel } from "./LocationRightGroupPanel";
import { MapLayers } from "./MapLayers";
import * as MyLocationInfo from "./MyLocationInfo";
import { OwnMark } from "./OwnMark";
import { OwnReportLayer } from "./OwnReportLayer";
import { RestrictionBanner } from "./RestrictionBanner";
import { RoadSpeedLayerUtil } from "./RoadSpeedLayerUtil";
import { loadCollectInfo, loadShareInfo } from "./roadMap";
import { TripShare } from "./TripShare";
import { VoicePlayer } from "./VoicePlayer";

const ZOOM = 16;

/**
 * The live speeds of the roads, the user's position and drive, and what is closed to his car today. Each of these has a
 * file of its own; here they only start, and get their places over the map.
 */
export class SetupRoadSpeedView extends PhoneView {
  protected override readonly showHeader = false;
  protected override readonly swipesBack = false;
  protected override readonly next = ["SetupStatusTucaoView"] as const;
  private readonly panel = new MapPanel();
  private readonly banner = new RestrictionBanner(this);
  private readonly share = new TripShare(this);
  private readonly ownMark = new OwnMark();
  private readonly voice = new VoicePlayer(this);
  private readonly events = new EventTaps(this, this.voice);
  private readonly layers = new MapLayers(this);
  private readonly reports = new LocationBottomGroup(this, this.voice);
  private readonly menus = new LocationRightGroupPanel(this, [this.layers, this.reports]);
  private readonly warns = takeWarning();
  private map: MapApi.CityMap | undefined;

  protected override getTitle() {
    return "行车路况";
  }

  override init() {
    this.addTabBar(new BarView("路上"));
    this.addBackHandler(() => this.leave());
  }

  protected override content() {
    return html`
      <section class="ui-map road_map" aria-label=${this.getTitle()}>
        ${this.panel.element}
        ${this.map ? this.overMap() : nothing}
      </section>`;
  }

  private overMap() {
    return html`
      ${this.banner.template()}
      ${this.share.template()}
      ${this.layers.cameraTemplate()}
      ${this.menus.template()}
      ${this.reports.levelTemplate()}
      <div class="ui-maptools road_locate">${this.ownMark.element}</div>
      ${this.events.template()}
      ${this.voice.template()}`;
  }

  override async onLoad() {
    super.onLoad();
    if (this.warns && MyPhoneHandlerManager.isOnline) this.ownMark.checkGps();
    this.banner.start();
    const map = await this.panel.open(this);
    this.map = map;
    NativeBridge.keepScreenOn(true);
    this.own(() => NativeBridge.keepScreenOn(false));
    map.addProviderLogo(0);
    const last = LocalRecordStore.load(LastMapCenter);
    map.centerAndZoom(last ? MapApi.newPoint(Number(last.lng), Number(last.lat)) : MapApi.defaultCenter, ZOOM);
    this.layers.start(map);
    this.update();

    const picture = new Promise<void>((resolve) => {
      map.on("tilesloaded", resolve);
    });
    // Who has never been here sees the city first
    if (!last) {
      await picture;
      await new Promise<void>((resolve) => this.after(2000, resolve));
    }
    MyLocationInfo.startWatch();
    MyLocationInfo.startRouteRecording();
    this.share.start();
    this.ownMark.start(map, this);
    new DriveLayer(map).start(this);
    new OwnReportLayer(map, this, this.events).start();
    await picture;
    const roads = new RoadSpeedLayerUtil(map);
    roads.onEventTap = (mark, event) => this.events.tap(mark, event);
    this.events.addMarks(() => roads.currentEvents.map((event) => [event, roads.findMark(event)] as const));
    roads.start(this);
  }

  protected override tellOffline() {
    if (!this.warns) return super.tellOffline();
    const forget = MyPhoneHandlerManager.addOnlineHandler(MessageDialog.hide);
    this.own(forget);
    MessageDialog.alert("网络不给力，请检查您的网络", undefined, { onClose: forget });
  }

  override onStop() {
    if (this.map) LocalRecordStore.save(LastMapCenter, LastMapCenter.of(this.map.getCenter()));
    super.onStop();
  }

  private leave() {
    if (!this.map || !MyLocationInfo.sharing) return this.goHome();
    MessageDialog.confirm("是否还继续分享行程？", () => this.goHome(), {
      ok: "继续",
      cancel: "结束",
      onCancel: () => {
        MyLocationInfo.endTripSharing();
        this.goHome();
      },
    });
  }

  /** The recording ends with the way to another part of the app, unless the trip is shared. */
  private goHome() {
    this.goTo(new HomePlace("SetupHomeView"));
  }
}

/**
 * Whether the user hears that the network or his position is off. Who comes to record or share his drive has heard already
 * what that needs.
 */
function takeWarning() {
  const isWanted = ignoreGPSWran.take() ?? false;
  const comesToRecord = loadCollectInfo.take();
  const comesToShare = loadShareInfo.get();
  return isWanted && !comesToRecord && !comesToShare;
}
