import { Overlay, type Point } from "../core/MapApi";
import { picture } from "../resources/picture";

const SIZE = 53;

/** Where the user is, and where he heads: an angle from north, clockwise. */
export function newHeadingOverlay(point: Point, angle: number) {
  const image = new Image(SIZE, SIZE);
  image.src = picture("images/2.0/lsh/zhixiang.png");
  image.alt = "我的位置";
  image.style.rotate = `${angle}deg`;
  return new Overlay(point, image, { anchor: [26, 26], zIndex: 5 });
}
