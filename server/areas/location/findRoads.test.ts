import { expect, test } from "vitest";
import { unpackRoad } from "../../../mobile/shared/roadDrawing";
import { findRoads } from "./findRoads";

test.each([
  { hour: 8, colors: ["#a5d581", "#e50000", "#ff325e", "#ffb700"], hasSigns: true },
  { hour: 12, colors: ["#a5d581"], hasSigns: false },
])("the roads of all districts at $hour o'clock", ({ hour, colors, hasSigns }) => {
  const districts = findRoads(hour);
  const roads = [...districts.values()].flat().map(unpackRoad);
  const lines = roads.flatMap(({ lines }) => lines);
  expect(districts.has(null)).toBe(false);
  expect([...new Set(lines.map(({ color }) => color))].sort()).toEqual(colors);
  expect(roads.some(({ signs }) => signs.length > 0)).toBe(hasSigns);
});
