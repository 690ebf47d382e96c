// What the road maps show beside lines and marks. An angle counts from north, clockwise.
import "../resources/kit/map.css";
import { html, render } from "lit-html";
import { Overlay, type Point } from "../core/MapApi";
import { type PictureName, picture } from "../resources/picture";

/** The direction of a line. */
export const newArrowOverlay = (point: Point, angle: number) =>
  new Overlay(point, turned("images/xclk/baijiantou.png", [9, 6], angle - 90), { anchor: [5, 3], zIndex: 1 });

/** Where the user is, and where he heads. */
export const newHeadingOverlay = (point: Point, angle: number) =>
  new Overlay(point, turned("images/2.0/lsh/zhixiang.png", [53, 53], angle), { anchor: [26, 26], zIndex: 5 });

/** A speed on a sign whose lower right corner is the point. */
export function newSpeedLabelOverlay(point: Point, text: string, color: string) {
  const sign = document.createElement("div");
  sign.className = "road_SpeedOverlay";
  sign.style.background = color;
  render(html`<p class="road_SpeedOverlay_text1">${text}</p><p class="road_SpeedOverlay_text2">Km/h</p>`, sign);
  return new Overlay(point, sign, { anchor: [39, 39], zIndex: 2 });
}

export function newTimeLabelOverlay(point: Point, text: string) {
  const label = document.createElement("div");
  label.className = "MapTimeLabelOverlay";
  label.textContent = text;
  return new Overlay(point, label, { anchor: [14, -5], zIndex: 3, below: true });
}

function turned(name: PictureName, [width, height]: readonly [number, number], angle: number) {
  const image = new Image(width, height);
  image.src = picture(name);
  image.alt = "";
  image.style.rotate = `${angle}deg`;
  return image;
}
