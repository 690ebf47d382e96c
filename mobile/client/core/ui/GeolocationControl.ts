import "../../resources/kit/map.css";
import { picture } from "../../resources/picture";
import { findPosition, refused } from "../findPosition";
import { type CityMap, getDistance, type Point } from "../MapApi";
import * as Toast from "./Toast";

const failures: Record<number, string> = { [refused]: "您不允许地理定位", 2: "无法获取当前位置" };

/** Says why there is no position, by the code of the failure. */
export const tellNoPosition = (code = 0) => Toast.show(failures[code] ?? "定位超时", 3500);

/**
 * The button that asks where the phone is, for a map's `ui-maptools`. Where there is no answer, it says why. It hides while the
 * map stands there, until the user looks at something else.
 */
export class GeolocationControl {
  readonly element = document.createElement("button");
  /** The user has moved the map since he last asked. */
  isMoved = false;
  private map: CityMap | undefined;
  private isLeading = false;

  constructor(...[onFound, wishes]: Parameters<typeof findPosition>) {
    const image = new Image(24, 24);
    image.src = picture("images/2.0/lsh/dingwei.png");
    image.alt = "";
    this.element.type = "button";
    this.element.ariaLabel = "定位";
    this.element.append(image);
    this.element.addEventListener("click", () => {
      this.isMoved = false;
      Toast.show("正在定位您的位置...", 3500);
      findPosition(onFound, { onFailure: tellNoPosition, ...wishes });
    });
  }

  /** The map that it leads. */
  start(map: CityMap) {
    this.map = map;
    const look = () => {
      if (this.isLeading) return;
      this.isMoved = true;
      this.element.hidden = false;
    };
    map.on("dragend", look);
    map.on("panstart", look);
  }

  /** Never against a finger that lies on the map, or has moved it since the tap. */
  lead(point: Point, { hides = true } = {}) {
    const { map } = this;
    if (!map || map.isHeld || this.isMoved) return;
    this.element.hidden = hides;
    if (getDistance(map.getCenter(), point) <= 1) return;
    this.isLeading = true;
    map.panTo(point);
    this.isLeading = false;
  }
}
