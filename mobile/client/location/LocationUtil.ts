// How roads, drives and the user himself look on the app's maps.
import { newArrowOverlay, newSpeedLabelOverlay } from "../../../platform/map/marks";
import type { RoadDrawing } from "../../shared/roadDrawing";
import { Overlay, type Point, Polyline } from "../core/MapApi";
import type { NamedOverlay } from "../core/OverlayLayer";
import { picture } from "../resources/picture";

const NEAR = 16; // the zoom from which arrows and signs are shown
const SIZE = 53;

/** Where the user is, and where he heads: an angle from north, clockwise. */
export function newHeadingOverlay(point: Point, angle: number) {
  const image = new Image(SIZE, SIZE);
  image.src = picture("images/2.0/lsh/zhixiang.png");
  image.alt = "我的位置";
  image.style.rotate = `${angle}deg`;
  image.style.pointerEvents = "none"; // an event where he stands can still be tapped
  return new Overlay(point, image, { anchor: [26, 26], zIndex: 5 });
}

type LineLook = { minZoom: number } & Omit<ConstructorParameters<typeof Polyline>[1], "color">;

/** All of a drawing for an `OverlayLayer`. What looks the same has the same name. */
export const toOverlays = ({ lines, arrows, signs }: RoadDrawing, { minZoom, ...look }: LineLook): NamedOverlay[] => [
  ...lines.map((line) => ({
    // Its ends are enough: all its points would take a moment to be read
    name: JSON.stringify([line.color, line.path.length, line.path[0], line.path.at(-1)]),
    minZoom,
    create: () => new Polyline(line.path, { color: line.color, ...look }),
  })),
  ...arrows.map((arrow) => ({
    name: JSON.stringify(arrow),
    minZoom: NEAR,
    create: () => newArrowOverlay(arrow.point, arrow.angle),
  })),
  ...signs.map((sign) => ({
    name: JSON.stringify(sign),
    minZoom: NEAR,
    create: () => newSpeedLabelOverlay(sign.point, sign.text, sign.color),
  })),
];
