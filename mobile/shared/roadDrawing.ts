// What a map draws of roads and drives. A road travels as three texts of a `RoadLineInfo`.
import type { RoadLineInfo } from "./model/RoadLineInfo";

export interface LngLat {
  lng: number;
  lat: number;
}

export interface RoadDrawing {
  lines: { path: LngLat[]; color: string }[];
  /** Their angles count from north, clockwise. */
  arrows: { point: LngLat; angle: number }[];
  /** Speeds in km/h. */
  signs: { point: LngLat; text: string; color: string }[];
}

type RoadTexts = Pick<RoadLineInfo, "roadLinePart" | "arrow" | "speed">;

export const packPoint = ({ lng, lat }: LngLat) => [lng, lat].map((degrees) => Number(degrees.toFixed(6))).join("|");

export const packRoad = ({ lines, arrows, signs }: RoadDrawing): RoadTexts => ({
  roadLinePart: lines.map(({ path, color }) => [...path.map(packPoint), color].join()).join("~"),
  arrow: arrows.map(({ point, angle }) => [packPoint(point), angle].join()).join("~"),
  speed: signs.map(({ point, text, color }) => [packPoint(point), text, color].join()).join("~"),
});

/** What can't be read is left out; it takes nothing else along. */
export const unpackRoad = ({ roadLinePart, arrow, speed }: RoadTexts): RoadDrawing => ({
  lines: unpack(roadLinePart, (items) => {
    const places = items.slice(0, -1);
    const path = places.flatMap((place) => unpackPoint(place) ?? []);
    const isWhole = path.length > 1 && path.length === places.length;
    return isWhole ? { path, color: String(items.at(-1)) } : undefined;
  }),
  arrows: unpack(arrow, ([place, turn]) => {
    const point = unpackPoint(place);
    const angle = Number(turn);
    return point && Number.isFinite(angle) ? { point, angle } : undefined;
  }),
  signs: unpack(speed, ([place, text, color]) => {
    const point = unpackPoint(place);
    return point && text && color ? { point, text, color } : undefined;
  }),
});

/** Reads items joined by "~"; their parts are joined by ",". */
export const unpack = <T extends object>(text: string | null, read: (items: string[]) => T | undefined) =>
  (text?.trim() ? text.split("~") : []).flatMap((part) => read(part.split(",")) ?? []);

export function unpackPoint(text = ""): LngLat | undefined {
  const [lng = Number.NaN, lat = Number.NaN] = text.split("|").map(Number);
  return Number.isFinite(lng) && Number.isFinite(lat) ? { lng, lat } : undefined;
}
