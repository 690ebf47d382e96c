import { html, nothing } from "lit-html";
import { newPictureOverlay, newTimeLabelOverlay } from "../../../platform/map/marks";
import { drawDrive } from "../../shared/driveDrawing";
import { CollectPoint } from "../../shared/model/cb/CollectPoint";
import { CollectPointsRequest } from "../../shared/model/cb/CollectPointsRequest";
import type { LinePoint } from "../../shared/model/LinePoint";
import * as MapApi from "../core/MapApi";
import * as MobileConstants from "../core/MobileConstants";
import * as MyPhoneHandlerManager from "../core/MyPhoneHandlerManager";
import * as MyRPC from "../core/MyRPC";
import * as NativeBridge from "../core/NativeBridge";
import { OverlayLayer } from "../core/OverlayLayer";
import { LocationPlace } from "../core/places";
import { answerOf } from "../core/rpc/answerOf";
import * as UsageStats from "../core/UsageStats";
import { MapPanel } from "../core/ui/MapPanel";
import { PhoneView } from "../core/ui/PhoneView";
import * as SharePopPanel from "../core/ui/share/SharePopPanel";
import * as DateUtil from "../core/util/DateUtil";
import { type PictureName, picture } from "../resources/picture";
import { openedDrive, pointsOf, startOf } from "./drives";
import { EventTaps } from "./EventTaps";
import { EventType } from "./EventType";
import { toOverlays } from "./LocationUtil";
import { kindOf, pointOf, type RoadEvent } from "./roadEvents";

const look = { minZoom: -1, marksFrom: -1, weight: 7, opacity: 0.9 };

/** By the code of their kind; what else there is has no mark here. */
const icons: Record<number, PictureName> = {
  [EventType.施工.code]: "images/xclk/shigong2.png",
  [EventType.事故.code]: "images/xclk/shigu2.png",
  [EventType.拥堵.code]: "images/xclk/yd2.png",
  [EventType.违停.code]: "images/xclk/weiting.png",
  [EventType.突发.code]: "images/xclk/tufa01.png",
  [EventType.语音.code]: "images/xclk/yuyin.png",
};

/** A recorded drive in the colours of its speeds, with what happened near it on that day. */
export class SetupRoadLineDetailView extends PhoneView {
  private readonly opened = openedDrive.get();
  override readonly instead = this.opened ? undefined : new LocationPlace("SetupMyRoadLineView");
  protected override readonly swipesBack = false;
  private readonly panel = new MapPanel();
  private readonly events = new EventTaps(this);
  private map: MapApi.CityMap | undefined;

  protected override getTitle() {
    const { startStreet, endStreet } = this.opened?.drive ?? {};
    return `${startStreet ?? ""}--${endStreet ?? startStreet ?? ""}`;
  }

  override init() {
    this.leadBackTo(new LocationPlace("SetupMyRoadLineView"));
    this.setHeaderCenter(
      html`<h1 class="HeaderTitle ui-moving"><span class="ui-moving_room"><span class="ui-moving_text">${this.getTitle()}</span></span></h1>`,
    );
    this.setRightPictureButton("images/xclk/share7.png", "分享", () => this.share());
  }

  protected override content() {
    return html`<div class="ui-map">${this.panel.element}${this.map ? this.events.template() : nothing}</div>`;
  }

  override async onLoad() {
    super.onLoad();
    if (!this.opened) return;
    const map = await this.panel.open(this);
    this.map = map;
    map.addProviderLogo(0);
    map.setMinZoom(13);
    const { drive, view } = this.opened;
    const points = pointsOf(drive);
    const { center, zoom } = view ?? firstView(points, Number(drive.distance) / 1000);
    map.centerAndZoom(center, zoom);
    new OverlayLayer(map).replace(toOverlays(drawDrive(points, Number.POSITIVE_INFINITY), look));
    const first = points[0];
    const last = points.at(-1);
    if (first && last) {
      addFlag(map, first, "images/xclk/qi.png", "起点");
      addFlag(map, last, "images/xclk/zhong.png", "终点");
    }
    this.update();
    this.showEvents(map, points);
  }

  override onStop() {
    const { map, opened } = this;
    // For the way back from the comments of an event
    if (map && opened) openedDrive.put({ ...opened, view: { center: map.getCenter(), zoom: map.getZoom() } });
    super.onStop();
  }

  private async showEvents(map: MapApi.CityMap, points: readonly LinePoint[]) {
    const collectTime = this.opened ? startOf(this.opened.drive) : null;
    const places = new Set([points[0], points[Math.trunc(points.length / 2)], points.at(-1)]);
    const near = [...places].flatMap((point) => {
      const { longitude = null, latitude = null } = point ?? {};
      return point ? CollectPoint.of({ collectTime, longitude, latitude }) : [];
    });
    const request = CollectPointsRequest.of({ deptName: MobileConstants.orgName, points: near });
    const events = await answerOf(MyRPC.getTraffRemoteService().getEventPointsAllTheDay, request);
    if (events === undefined) return this.whenOnline(() => this.showEvents(map, points));
    const marks = (events ?? []).flatMap((event) => {
      const mark = event && this.addEvent(map, event);
      return mark ? [[event, mark] as const] : [];
    });
    this.events.addMarks(() => marks);
  }

  private whenOnline(step: () => void) {
    const release = MyPhoneHandlerManager.addOnlineHandler(() => {
      release();
      step();
    });
    this.own(release);
  }

  private addEvent(map: MapApi.CityMap, event: RoadEvent) {
    const point = pointOf(event);
    const icon = icons[event.type ?? -1];
    const name = kindOf(event)?.name ?? "";
    if (!point || !icon) return;
    const mark = new MapApi.Marker(point, { url: picture(icon), size: [36, 32], anchor: [36, 32] }, name, 3);
    mark.onClick(() => {
      UsageStats.trackEvent("历史路线", "点击", `历史路线-${name}事件图标`);
      this.events.tap(mark, event);
    });
    map.addOverlay(mark);
    const { startTime, type } = event;
    if (startTime && type !== EventType.施工.code)
      map.addOverlay(newTimeLabelOverlay(point, DateUtil.format("HH:mm", startTime)));
    return mark;
  }

  /** The picture is taken before the sheet covers the map. */
  private share() {
    NativeBridge.takeScreenShot(0);
    const { orgName, shareLink } = MobileConstants;
    const text = `我使用“${orgName}”客户端记录了我的路线，你们也来用用吧。`;
    SharePopPanel.show({ text, link: shareLink, imageUrl: "localPic" });
  }
}

/** The longer the drive, the more of the city is to be seen; most where nobody knows its length. */
function zoomFor(km: number) {
  if (!(km > 0) || km > 10) return 13;
  if (km > 6) return 14;
  return km > 1 ? 15 : 16;
}

/** Around the middle of the drive. */
function firstView(points: readonly LinePoint[], km: number) {
  const middle = points[points.length > 3 ? Math.trunc(points.length / 2) : 0];
  return { center: middle ? MapApi.toPoint(middle) : MapApi.defaultCenter, zoom: zoomFor(km) };
}

function addFlag(map: MapApi.CityMap, point: LinePoint, icon: PictureName, title: string) {
  const flag = { url: picture(icon), size: [28, 28], anchor: [12, 25] } as const;
  map.addOverlay(newPictureOverlay(MapApi.toPoint(point), flag, title, 4));
}
