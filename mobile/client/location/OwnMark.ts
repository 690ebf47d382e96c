import { watchHeading } from "../../../platform/phone/position";
import { isExact, lastPosition } from "../core/exactPosition";
import * as MapApi from "../core/MapApi";
import * as NativeBridge from "../core/NativeBridge";
import { GeolocationControl, tellNoPosition } from "../core/ui/GeolocationControl";
import * as MessageDialog from "../core/ui/MessageDialog";
import type { PhoneView } from "../core/ui/PhoneView";
import { newHeadingOverlay } from "./LocationUtil";
import * as MyLocationInfo from "./MyLocationInfo";

const NEAR = 10; // metres
const DRAW_EVERY = 2000; // milliseconds

/** Where the user is. The map follows him until it is moved to something else, and again after a tap on the button. */
export class OwnMark {
  private readonly button = new GeolocationControl(() => this.follow(), {
    onFailure: (code) => (this.findPlace() ? this.follow() : tellNoPosition(code)),
  });
  private map: MapApi.CityMap | undefined;
  private mark: MapApi.Overlay | undefined;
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
    this.button.start(map);
    const start = this.findPlace()?.point;
    // Who comes back from another screen is followed once he drives on
    if (start) this.button.lead(start, { hides: false });
    this.element.hidden = false;
    this.draw();
    screen.own(
      MyLocationInfo.onFix(({ isFirst }) => {
        const point = this.findPlace()?.point;
        if (isFirst || (start && point && MapApi.getDistance(start, point) > NEAR)) this.follow();
      }),
    );
    screen.own(
      MyLocationInfo.onFailure((code) => {
        if (this.isFailureTold || this.mark) return;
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
  }

  /**
   * The end of the drive that is recorded, or of the trip that is shared. Before their first point it is the last position, and
   * also while the phone knows only roughly that it is somewhere else.
   */
  private findPlace() {
    const { recording, sharing, heading, compassHeading } = MyLocationInfo;
    const drive = recording?.points.length ? recording : sharing;
    const last = drive?.points.at(-1);
    const position = lastPosition();
    if (last && (!position || isExact(position)))
      return { point: MapApi.toPoint(last), angle: Math.trunc(drive?.heading ?? heading ?? compassHeading) };
    return position && { point: MapApi.toPoint(position), angle: compassHeading || heading || 0 };
  }

  private follow() {
    this.draw(true);
  }

  /** The button tells whether the map follows. */
  private draw(isFollowing = this.element.hidden) {
    const place = this.findPlace();
    if (!place || !this.map) return;
    // It is moved, not made anew, so it doesn't flicker
    this.mark ??= newHeadingOverlay(place.point, place.angle);
    this.map.addOverlay(this.mark);
    this.map.moveOverlay(this.mark, place.point);
    this.mark.element.style.rotate = `${place.angle}deg`;
    if (isFollowing) this.button.lead(place.point);
  }
}
