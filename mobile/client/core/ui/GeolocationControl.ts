import "../../resources/kit/map.css";
import { picture } from "../../resources/picture";
import { BaiduGeolocation, type PositionHandler } from "../BaiduGeolocation";
import * as Toast from "./Toast";

interface Options extends PositionHandler {
  timeout: number;
  /** Pixels above the lower edge of the map. */
  bottom: number;
}

/** The button over a map that asks where the phone is. */
export class GeolocationControl {
  readonly element = document.createElement("button");

  constructor({ timeout, bottom, ...handler }: Options) {
    const image = new Image(38, 38);
    image.src = picture("images/2.0/lsh/dingwei.png");
    image.alt = "";
    this.element.type = "button";
    this.element.className = "fixXiaoMiRadius ui-touch";
    this.element.ariaLabel = "定位";
    this.element.style.bottom = `${bottom}px`;
    this.element.append(image);
    this.element.addEventListener("click", () => {
      Toast.show("正在定位您的位置...", 3500);
      new BaiduGeolocation().getCurrentPosition(handler, { enableHighAccuracy: false, timeout });
    });
  }
}
