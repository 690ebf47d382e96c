import "../../resources/kit/map.css";
import { picture } from "../../resources/picture";
import { findPosition } from "../findPosition";
import * as Toast from "./Toast";

/** The button that asks where the phone is, for a map's `ui-maptools`. */
export class GeolocationControl {
  readonly element = document.createElement("button");

  constructor(...wish: Parameters<typeof findPosition>) {
    const image = new Image(24, 24);
    image.src = picture("images/2.0/lsh/dingwei.png");
    image.alt = "";
    this.element.type = "button";
    this.element.ariaLabel = "定位";
    this.element.append(image);
    this.element.addEventListener("click", () => {
      Toast.show("正在定位您的位置...", 3500);
      findPosition(...wish);
    });
  }
}
