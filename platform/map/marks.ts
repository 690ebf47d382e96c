// What stands beside the lines of a road or a drive. An angle counts from north, clockwise.
import "./marks.css";
import type { Icon } from "./Marker";
import { Overlay } from "./Overlay";
import type { Point } from "./Point";

/** The direction of a line. */
export function newArrowOverlay(point: Point, angle: number) {
  const arrow = newElement("map-arrow");
  arrow.style.rotate = `${angle - 90}deg`;
  return new Overlay(point, arrow, { anchor: [3, 3], zIndex: 2, among: "lines" });
}

/** A speed on a sign whose lower right corner is the point. */
export function newSpeedLabelOverlay(point: Point, text: string, color: string) {
  const sign = newElement("road_SpeedOverlay");
  sign.style.backgroundColor = color;
  sign.append(newElement("road_SpeedOverlay_text1", text, "p"), newElement("road_SpeedOverlay_text2", "Km/h", "p"));
  return new Overlay(point, sign, { anchor: [39, 39], zIndex: 2 });
}

export const newTimeLabelOverlay = (point: Point, text: string) =>
  new Overlay(point, newElement("MapTimeLabelOverlay", text), { anchor: [14, -5], zIndex: 3, among: "names" });

/** A picture that only shows something: what lies below it can still be tapped. The title is for those who can't see it. */
export function newPictureOverlay(point: Point, { url, size, anchor }: Icon, title: string, zIndex = 0) {
  const [width, height] = size;
  const image = new Image(width, height);
  image.src = url;
  image.alt = title;
  image.style.pointerEvents = "none";
  return new Overlay(point, image, { anchor: anchor ?? [width / 2, height / 2], zIndex });
}

function newElement(className: string, text = "", tag = "div") {
  const element = document.createElement(tag);
  element.className = className;
  element.textContent = text;
  return element;
}
