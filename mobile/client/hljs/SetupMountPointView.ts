import * as phone from "../../../platform/phone/phone";
import { bindToScreen } from "../../../sdk/screenBound";
import type { MiravInstallPoint } from "../../shared/model/hljs/MiravInstallPoint";
import type { BaiduPosition } from "../core/BaiduGeolocation";
import { isExact } from "../core/exactPosition";
import { findPosition } from "../core/findPosition";
import * as MapApi from "../core/MapApi";
import * as MobileConstants from "../core/MobileConstants";
import * as MyPhoneHandlerManager from "../core/MyPhoneHandlerManager";
import * as MySession from "../core/MySession";
import * as NativeBridge from "../core/NativeBridge";
import { OverlayLayer } from "../core/OverlayLayer";
import * as PlaceHistory from "../core/PlaceHistory";
import { HljsPlace, UserPlace } from "../core/places";
import { GeolocationControl } from "../core/ui/GeolocationControl";
import { MapPanel } from "../core/ui/MapPanel";
import * as MessageDialog from "../core/ui/MessageDialog";
import { mapWithTools } from "../core/ui/mapWithTools";
import { PhoneView } from "../core/ui/PhoneView";
import { newHeadingOverlay } from "../location/LocationUtil";
import { picture } from "../resources/picture";
import { showInstallPoint } from "./installPoint";
import { loadInstallPoints } from "./installPoints";

const ICON = { url: picture("images/2.0/core/dingwei01.png"), size: [38, 38], anchor: [19, 36] } as const;

/** The workshops that install the mirror, in the city where the user is. */
export class SetupMountPointView extends PhoneView {
  override readonly instead = MySession.user ? undefined : new UserPlace("SetupLoginView");
  protected override readonly swipesBack = false;
  private readonly panel = new MapPanel();
  private readonly locateButton = new GeolocationControl((position) => this.locateButton.lead(this.showUser(position)));
  private map: MapApi.CityMap | undefined;
  private points: OverlayLayer | undefined;
  private userMark: MapApi.Overlay | undefined;
  private city = MySession.getCurrentCity() ?? MobileConstants.cityName;
  /** The user was asked to switch his position on. */
  private isAsked = false;

  protected override getTitle() {
    return "安装点";
  }

  override init() {
    this.backButton.text = "安装";
    const leave = () => PlaceHistory.backTo(new HljsPlace("OrderDetailAZView"));
    this.backButton.tapHandler = leave;
    this.addBackHandler(leave);
  }

  protected override content() {
    return mapWithTools(this.panel, this.map, this.locateButton);
  }

  override async onLoad() {
    super.onLoad();
    const map = await this.panel.open(this);
    this.map = map;
    this.points = new OverlayLayer(map);
    map.setMinZoom(5);
    map.addProviderLogo(0);
    this.locateButton.start(map);
    this.update();
    this.own(phone.on("resume", () => this.isAsked && this.look()));
    this.own(MyPhoneHandlerManager.addOnlineHandler(() => this.look()));
    this.look();
  }

  /** Looks where the user is. Without an exact position, the points are those of the city that he has chosen. */
  private look() {
    this.isAsked = !NativeBridge.gpsEnabled();
    if (this.isAsked) {
      MessageDialog.alert("请您打开GPS，以便精确获取周边信息", NativeBridge.openGPS, { ok: "设置" });
      this.centreOnCity();
      return;
    }
    const take = (position: BaiduPosition) => {
      if (!isExact(position)) return this.showPoints();
      const show = bindToScreen((found?: MapApi.Address) => {
        this.city = found?.addressComponents.city || this.city;
        this.showPoints();
      });
      MapApi.getLocation(this.showUser(position)).then(show);
    };
    findPosition(take, { timeout: 3000, onFailure: () => this.showPoints() });
  }

  private showUser(position: BaiduPosition) {
    const point = MapApi.toPoint(position);
    if (this.userMark) this.map?.removeOverlay(this.userMark);
    this.userMark = newHeadingOverlay(point, 0);
    this.map?.addOverlay(this.userMark);
    return point;
  }

  private async centreOnCity() {
    const centre = await MapApi.getPoint(this.city, this.city);
    if (centre && !this.locateButton.isMoved) this.map?.centerAndZoom(centre, 13);
  }

  private showPoints() {
    loadInstallPoints(this.city, (points) => {
      this.points?.clear();
      for (const point of points) this.showPoint(point);
    });
  }

  private showPoint(point: MiravInstallPoint) {
    const place = MapApi.newPoint(Number.parseFloat(point.longitude ?? ""), Number.parseFloat(point.latitude ?? ""));
    if (!Number.isFinite(place.lng + place.lat)) return;
    const marker = new MapApi.Marker(place, ICON, point.name ?? "");
    marker.onClick(() => {
      this.map?.panTo(place);
      showInstallPoint(point);
    });
    this.points?.addOverlay(-1, marker);
    if (!this.locateButton.isMoved) this.map?.centerAndZoom(place, 16);
  }
}
