import { watchHeading } from "../../../platform/phone/position";
import type { BaiduPosition } from "../core/BaiduGeolocation";
import * as MapApi from "../core/MapApi";
import * as NativeBridge from "../core/NativeBridge";
import { GeolocationControl, tellNoPosition } from "../core/ui/GeolocationControl";
import * as MessageDialog from "../core/ui/MessageDialog";
import type { PhoneView } from "../core/ui/PhoneView";
import { toPoint } from "./Drive";
import { newHeadingOverlay } from "./LocationUtil";
import * as MyLocationInfo from "./MyLocationInfo";

const EXACT = 100; // metres
const NEAR = 10;
const DRAW_EVERY = 2000; // milliseconds

/** Where the user is. The map follows him until it is moved to something else, and again after a tap on the button. */
export class OwnMark {
  private readonly button = new GeolocationControl(
    (position) => {
      this.takeFix(position);
      this.follow();
    },
    { onFailure: (code) => (this.findPlace() ? this.follow() : tellNoPosition(code)) },
  );
  private map: MapApi.CityMap | undefined;
  private mark: MapApi.Overlay | undefined;
  /** The last position; once there was an exact one, no other counts. */
  private fix: MapApi.Point | undefined;
  private isExact = false;
  private isFollowing = false;
  private isMapMoved = false;
  private isPanning = false;
  /** The user knows that there is no position. */
  private isFailureTold = false;

  constructor() {
    this.element.hidden = true;
  }

  /** The button; it hides while the map follows. */
  get element() {
    return this.button.element;
  }

  /** Asks the user to switch on what tells the phone its position. */
  checkGps() {
    if (NativeBridge.gpsEnabled()) return;
    this.isFailureTold = true;
    MessageDialog.confirm("请您打开GPS，以便精确获取周边信息", NativeBridge.openGPS, { ok: "设置" });
  }

  start(map: MapApi.CityMap, screen: PhoneView) {
    this.map = map;
    this.setFollowing(false);
    const look = () => {
      if (this.isPanning) return;
      this.isMapMoved = true;
      this.setFollowing(false);
    };
    map.on("dragend", look);
    map.on("panstart", look);
    const start = this.findPlace()?.point;
    screen.own(
      MyLocationInfo.onFix(({ point, accuracy, isFirst }) => {
        this.takeFix({ longitude: point.lng, latitude: point.lat, accuracy });
        // Who comes back from another screen is followed once he drives on
        const isNews = isFirst || (start && MapApi.getDistance(start, point) > NEAR);
        // Who has moved the map meanwhile is looking at something
        if (isNews && !this.isMapMoved) this.follow();
      }),
    );
    screen.own(
      MyLocationInfo.onFailure((code) => {
        if (this.isFailureTold || this.findPlace()) return;
        this.isFailureTold = true;
        tellNoPosition(code);
      }),
    );
    screen.every(DRAW_EVERY, () => this.draw());
    const stopCompass = watchHeading((degrees) => {
      if (!Number(degrees)) return;
      MyLocationInfo.setCompassHeading(Number(degrees));
      this.draw();
    });
    if (stopCompass) screen.own(stopCompass);
    this.draw();
    this.pan();
  }

  private takeFix({ longitude, latitude, accuracy }: Pick<BaiduPosition, "longitude" | "latitude" | "accuracy">) {
    if (accuracy >= EXACT && this.isExact) return;
    this.isExact ||= accuracy < EXACT;
    this.fix = MapApi.newPoint(longitude, latitude);
  }

  /** The end of the drive that is recorded, or of the trip that is shared; before their first point the last position. */
  private findPlace() {
    const { recording, sharing, lastFix, heading, compassHeading } = MyLocationInfo;
    const drive = recording?.points.length ? recording : sharing;
    const last = drive?.points.at(-1);
    if (last) return { point: toPoint(last), angle: Math.trunc(drive?.heading ?? heading ?? compassHeading) };
    const point = this.fix ?? lastFix;
    return point && { point, angle: compassHeading || heading || 0 };
  }

  private follow() {
    this.setFollowing(true);
    this.draw();
  }

  private setFollowing(isFollowing: boolean) {
    this.isFollowing = isFollowing;
    this.element.hidden = isFollowing;
  }

  private draw() {
    const place = this.findPlace();
    if (!place || !this.map) return;
    // It is moved, not made anew, so it doesn't flicker
    this.mark ??= newHeadingOverlay(place.point, place.angle);
    this.map.addOverlay(this.mark);
    this.map.moveOverlay(this.mark, place.point);
    this.mark.element.style.rotate = `${place.angle}deg`;
    if (this.isFollowing) this.pan();
  }

  /** Never against a finger that lies on the map. */
  private pan() {
    const { map } = this;
    const point = this.findPlace()?.point;
    if (!map || !point || map.isHeld || MapApi.getDistance(map.getCenter(), point) <= 1) return;
    this.isPanning = true;
    map.panTo(point);
    this.isPanning = false;
  }
}
