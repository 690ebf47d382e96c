import "../../resources/kit/map.css";
import { picture } from "../../resources/picture";
import { findPosition } from "../findPosition";
import * as Toast from "./Toast";

const failures: Record<number, string> = { 1: "您不允许地理定位", 2: "无法获取当前位置" };

/** Says why there is no position, by the code of the failure. */
export const tellNoPosition = (code = 0) => Toast.show(failures[code] ?? "定位超时", 3500);

/** The button that asks where the phone is, for a map's `ui-maptools`. Where there is no answer, it says why. */
export class GeolocationControl {
  readonly element = document.createElement("button");

  constructor(...[onFound, wishes]: Parameters<typeof findPosition>) {
    const image = new Image(24, 24);
    image.src = picture("images/2.0/lsh/dingwei.png");
    image.alt = "";
    this.element.type = "button";
    this.element.ariaLabel = "定位";
    this.element.append(image);
    this.element.addEventListener("click", () => {
      Toast.show("正在定位您的位置...", 3500);
      findPosition(onFound, { onFailure: tellNoPosition, ...wishes });
    });
  }
}
