// How roads, drives and the user himself look on the app's maps.
import { newArrowOverlay, newPictureOverlay, newSpeedLabelOverlay } from "../../../platform/map/marks";
import type { RoadDrawing } from "../../shared/roadDrawing";
import { type Point, Polyline } from "../core/MapApi";
import type { NamedOverlay } from "../core/OverlayLayer";
import { picture } from "../resources/picture";

const NEAR = 16; // the zoom from which arrows and signs are shown

/** Where somebody is, and where he heads: an angle from north, clockwise. */
export function newHeadingOverlay(point: Point, angle: number, title = "我的位置") {
  const icon = { url: picture("images/2.0/lsh/zhixiang.png"), size: [53, 53], anchor: [26, 26] } as const;
  const overlay = newPictureOverlay(point, icon, title, 5);
  overlay.element.style.rotate = `${angle}deg`;
  return overlay;
}

interface Zooms {
  minZoom: number;
  /** Of arrows and signs. */
  marksFrom?: number;
}
type LineLook = Zooms & Omit<ConstructorParameters<typeof Polyline>[1], "color">;

/** All of a drawing for an `OverlayLayer`. What looks the same has the same name. */
export const toOverlays = (
  { lines, arrows, signs }: RoadDrawing,
  { minZoom, marksFrom = NEAR, ...look }: LineLook,
): NamedOverlay[] => [
  ...lines.map((line) => ({
    // Its ends are enough: all its points would take a moment to be read
    name: JSON.stringify([line.color, line.path.length, line.path[0], line.path.at(-1)]),
    minZoom,
    create: () => new Polyline(line.path, { color: line.color, ...look }),
  })),
  ...arrows.map((arrow) => ({
    name: JSON.stringify(arrow),
    minZoom: marksFrom,
    create: () => newArrowOverlay(arrow.point, arrow.angle),
  })),
  ...signs.map((sign) => ({
    name: JSON.stringify(sign),
    minZoom: marksFrom,
    create: () => newSpeedLabelOverlay(sign.point, sign.text, sign.color),
  })),
];
