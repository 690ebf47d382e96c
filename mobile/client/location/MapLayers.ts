import { html, nothing } from "lit-html";
import { AppEnum } from "../../shared/_enum/AppEnum";
import type { AddressAndDeviceInfoV2 } from "../../shared/model/AddressAndDeviceInfoV2";
import { showFrequentPlace } from "../analyse/showFrequentPlace";
import * as LocalRecordStore from "../core/LocalRecordStore";
import * as MapApi from "../core/MapApi";
import * as MobileConstants from "../core/MobileConstants";
import { MyAsyncCallback } from "../core/MyAsyncCallback";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import * as NativeBridge from "../core/NativeBridge";
import { OverlayLayer } from "../core/OverlayLayer";
import { answerOf } from "../core/rpc/answerOf";
import * as UsageStats from "../core/UsageStats";
import * as MessageDialog from "../core/ui/MessageDialog";
import { openInfoWindow } from "../core/ui/openInfoWindow";
import type { PhoneView } from "../core/ui/PhoneView";
import * as DateUtil from "../core/util/DateUtil";
import { type PictureName, picture } from "../resources/picture";
import { GfwtAddress, GfwtAddressInfo } from "./GfwtAddressInfo";
import { LkspInfo } from "./LkspInfo";
import type { MapMenu } from "./LocationRightGroupPanel";
import * as MyLocationInfo from "./MyLocationInfo";
import { RoadVideoPanel } from "./RoadVideoPanel";
import { loadTerminals, type Terminal } from "./terminals";
import { terminalsFirst } from "./terminalsFirst";

const MIN_ZOOM = 14;
const ABOVE_EVENTS = 4; // the user has asked for these marks

interface Layer {
  label: string;
  /** The service that the city has to offer. */
  service: string;
  icons: readonly [off: PictureName, on: PictureName];
  noGps: string;
  /** Fetches what belongs to the city and shows it, as long as the layer is on. */
  load(city: string, isOn: () => boolean): void;
}

const isOfToday = ({ lastModified }: { lastModified: Date | null }) =>
  lastModified !== null && DateUtil.isSameDay(lastModified, new Date());

/** The menu "显示": road cameras, places with much illegal parking, terminals. One of them at most is on the map. */
export class MapLayers implements MapMenu {
  readonly label = "显示";
  readonly icon = "images/2.0/lsh/xsh.png";
  private readonly screen: PhoneView;
  private readonly camera: RoadVideoPanel;
  private map: MapApi.CityMap | undefined;
  private overlays: OverlayLayer | undefined;
  private shown: Layer | undefined;
  /** Stands for the time since it was turned on. */
  private turn = {};
  /** Of the mark that was tapped last. */
  private hideWindow = () => {};

  private readonly layers: readonly Layer[] = [
    {
      label: "路口视频",
      service: "lksp",
      icons: ["images/2.0/lsh/lkship01.png", "images/2.0/lsh/lkship02.png"],
      noGps: "请打开GPS,以便精确获取周边信息",
      load: (city, isOn) => this.loadCameras(city, isOn),
    },
    {
      label: "高发违停",
      service: "gfwt",
      icons: ["images/2.0/lsh/gaofa01.png", "images/2.0/lsh/gaofa02.png"],
      noGps: "请打开GPS,以便精确获取周边信息",
      load: (city, isOn) => this.loadHotSpots(city, isOn),
    },
    {
      label: "附近终端",
      service: "fjzd",
      icons: ["images/2.0/lsh/zhongduan01.png", "images/2.0/lsh/zhongduan02.png"],
      noGps: "请打开GPS,请打开GPS,以便精确获取周边信息",
      load: (city, isOn) =>
        loadTerminals(
          city,
          new MyAsyncCallback(
            (terminals) => isOn() && this.draw(terminals.map((terminal) => this.terminalMark(terminal))),
          ),
          AppEnum.getByCity(city)?.regionCode,
        ),
    },
  ];

  constructor(screen: PhoneView) {
    this.screen = screen;
    this.camera = new RoadVideoPanel(screen);
  }

  start(map: MapApi.CityMap) {
    this.map = map;
    this.overlays = new OverlayLayer(map);
    this.screen.own(() => this.hideWindow());
    const terminals = this.layers.find(({ service }) => service === "fjzd");
    if (terminalsFirst.take() && terminals) {
      const forget = map.on("tilesloaded", () => {
        forget();
        this.turnOn(terminals);
      });
    }
    // The menu can be open already
    needServices().then(() => this.screen.update());
  }

  /** The camera that the user has tapped. */
  cameraTemplate() {
    return this.camera.template();
  }

  template(close: () => void) {
    const offered = servicesOf(MobileConstants.cityName).map(({ serviceValue }) => serviceValue);
    // Who has switched off the GPS learns here what it is good for
    const isOffered = ({ service }: Layer) =>
      offered.includes(service) || (service === "fjzd" && !NativeBridge.gpsEnabled());
    const layers = this.layers.filter(isOffered);
    if (!layers.length) return nothing;
    return html`
      <div class="road_choices">
        ${layers.map((layer) => {
          const isOn = layer === this.shown;
          return html`
            <button type="button" aria-pressed=${isOn} @click=${() => this.tap(layer, close)}>
              <img src=${picture(layer.icons[isOn ? 1 : 0])} width="48" height="48" alt="" />${layer.label}
            </button>`;
        })}
      </div>`;
  }

  private tap(layer: Layer, close: () => void) {
    const wasOn = layer === this.shown;
    this.turnOff();
    if (wasOn) return close();
    if (!NativeBridge.gpsEnabled()) {
      this.screen.update();
      return MessageDialog.confirm(layer.noGps, NativeBridge.openGPS, { ok: "设置" });
    }
    this.turnOn(layer);
    close();
  }

  private turnOff() {
    this.shown = undefined;
    this.hideWindow();
    this.camera.close();
    this.overlays?.clear();
  }

  private async turnOn(layer: Layer) {
    // The same layer can go off and on again before its answer comes
    const turn = {};
    this.turn = turn;
    this.shown = layer;
    UsageStats.trackEvent("路上", "点击", `路上-打开${layer.label}开关`);
    layer.load(await findCity(this.screen), () => this.shown === layer && this.turn === turn);
  }

  private draw(marks: MapApi.Marker[]) {
    this.overlays?.clear();
    for (const mark of marks) this.overlays?.addOverlay(MIN_ZOOM, mark);
    this.bringNear(marks);
  }

  /** Whoever looks for the nearest shall see it, as far as the marks show at all. */
  private bringNear(marks: readonly MapApi.Marker[]) {
    const { map } = this;
    if (!map || !marks.length) return;
    const center = map.getCenter();
    // At the edges lie buttons and bars
    const isSeen = () => {
      const { lng, lat } = map.getBounds().northEast;
      const isInside = ({ lng: x, lat: y }: MapApi.Point) =>
        Math.abs(x - center.lng) < (lng - center.lng) * 0.7 && Math.abs(y - center.lat) < (lat - center.lat) * 0.7;
      return marks.some((mark) => isInside(mark.getPosition()));
    };
    while (map.getZoom() > MIN_ZOOM && !isSeen()) map.centerAndZoom(center, map.getZoom() - 1);
  }

  private loadCameras(city: string, isOn: () => boolean) {
    const draw = (cameras: AddressAndDeviceInfoV2[]) => isOn() && this.draw(cameras.map((one) => this.cameraMark(one)));
    const stored = LocalRecordStore.load(LkspInfo, { city });
    if (stored && isOfToday(stored)) return draw(stored.list);
    const province = (MobileConstants.isMirrorEdition && MyLocationInfo.province) || MobileConstants.defaultProvince;
    const answer = new MyAsyncCallback<(AddressAndDeviceInfoV2 | null)[] | null>((answer) => {
      const list = (answer ?? []).filter((camera) => camera !== null);
      if (!list.length) return;
      LocalRecordStore.save(LkspInfo, LkspInfo.of({ list }), { city });
      draw(list);
    });
    MyRPC.getRouteRemoteService().getAddressLablesV3(province, city, answer);
  }

  private cameraMark(camera: AddressAndDeviceInfoV2) {
    const icon = { url: picture("images/2.0/lsh/shipin.png"), size: [20, 20] } as const;
    const point = MapApi.newPoint(camera.baidulongitude, camera.baidulatitude);
    const mark = new MapApi.Marker(point, icon, camera.title || camera.tag || "", ABOVE_EVENTS);
    mark.onClick(() => {
      UsageStats.trackEvent("路上", "点击", "路上-路口视频标记查看");
      this.camera.show(camera);
    });
    return mark;
  }

  private loadHotSpots(city: string, isOn: () => boolean) {
    const draw = (places: GfwtAddress[]) => {
      Promise.all(places.map(findHotSpot)).then((found) => {
        if (isOn()) this.draw(found.flatMap((place) => (place ? this.hotSpotMark(place) : [])));
      });
    };
    const stored = LocalRecordStore.load(GfwtAddressInfo, { city });
    if (stored && isOfToday(stored)) return draw(stored.list);
    const answer = new MyAsyncCallback<(Map<string | null, string | null> | null)[] | null>((rows) => {
      const list = (rows ?? []).map((row) => {
        const read = (key: string) => row?.get(key) ?? null;
        return GfwtAddress.of({ wfdz: read("wfdz"), counts: read("counts"), city: read("gpsCity") });
      });
      if (!list.length) return;
      LocalRecordStore.save(GfwtAddressInfo, GfwtAddressInfo.of({ list }), { city });
      draw(list);
    });
    MyRPC.getAnalyseRemoteService().queryGfwtAddress(city, answer);
  }

  private hotSpotMark({ point, wfdz, counts }: HotSpot) {
    const icon = { url: picture("images/2.0/lsh/weiting.png"), size: [27, 34], anchor: [13, 34] } as const;
    const mark = new MapApi.Marker(point, icon, wfdz, ABOVE_EVENTS);
    mark.onClick(() => {
      UsageStats.trackEvent("路上", "点击", "路上-高发违停标记查看");
      this.open(mark, 0, (map) => showFrequentPlace({ wfxwmc: "不按规定停车", wfjfs: counts, wfdz }, map, mark));
    });
    return mark;
  }

  private terminalMark(terminal: Terminal) {
    const icon = { url: picture("images/2.0/lsh/zhongduan.png"), size: [24, 30], anchor: [12, 30] } as const;
    const mark = new MapApi.Marker(terminal.point, icon, terminal.name, ABOVE_EVENTS);
    mark.onClick(() => {
      UsageStats.trackEvent("路上", "点击", "路上-附近终端标记查看");
      const text = terminalText(terminal, () => this.hideWindow());
      this.open(mark, 600, (map) => openInfoWindow(map, mark, text));
    });
    return mark;
  }

  /** The map slides to the mark first. */
  private open(mark: MapApi.Marker, wait: number, show: (map: MapApi.CityMap) => () => void) {
    const { map, shown } = this;
    map?.panTo(mark.getPosition());
    this.screen.after(wait, () => {
      if (!map || this.shown !== shown) return;
      this.hideWindow();
      this.hideWindow = show(map);
    });
  }
}

interface HotSpot {
  point: MapApi.Point;
  wfdz: string;
  counts: string;
}

/** An address that the map doesn't know has no mark. */
async function findHotSpot({ wfdz, counts, city }: GfwtAddress): Promise<HotSpot | undefined> {
  if (!wfdz || !counts || !city) return;
  const point = await MapApi.getPoint(wfdz, city);
  return point && { point, wfdz, counts };
}

const terminalText = ({ name, address, hours }: Terminal, close: () => void) => html`
  <div class="traff_popupPanel_font16 horizontal align_c">
    <b class="boxflex1">${name}</b>
    <button type="button" class="ui-touch" aria-label="关闭" @click=${close}>
      <img src=${picture("images/2.0/lsh/guanbi.png")} width="18" height="18" alt="" />
    </button>
  </div>
  <div class="traff_popupPanel_font16">
    地址：${address}<br />开放时间：${["工作日", "周六", "周日"].map((day, i) => html`<br />${day}：${hours[i] || "不开放"}`)}
  </div>`;

const servicesOf = (city: string) => MySession.getAppServices(true)?.get(city) ?? [];

/** The home page asks for them once a day. Here it counts what the city offers since the app was started. */
async function needServices() {
  if (MySession.appServicesChecked) return;
  const services = await answerOf(MyRPC.getUserRemoteService().getAppServices, MobileConstants.cityName);
  if (!services?.length) return;
  MySession.setAppServices(MobileConstants.cityName, services);
  MySession.setAppServicesChecked(true);
}

/** Only the mirror's edition is at home in every city, and waits until it knows where the user is. */
async function findCity(screen: PhoneView) {
  if (!MobileConstants.isMirrorEdition) return MobileConstants.cityName;
  if (!MyLocationInfo.city) await new Promise<void>((resolve) => screen.own(MyLocationInfo.onCity(resolve)));
  return MyLocationInfo.city ?? "";
}
