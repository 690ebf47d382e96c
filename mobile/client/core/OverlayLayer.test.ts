import { expect, test } from "vitest";
import { Bounds } from "../../../platform/map/Bounds";
import { newPoint, Polyline } from "./MapApi";
import { isInViewport } from "./OverlayLayer";

test.each([
  ["with one point inside", [newPoint(111, 31), newPoint(109.5, 30.5), newPoint(112, 32)], true],
  ["that only crosses the view", [newPoint(108, 30.5), newPoint(112, 30.5)], true],
  ["that crosses a corner", [newPoint(108.9, 30.8), newPoint(109.2, 31.1)], true],
  ["that passes a corner", [newPoint(108.8, 30.9), newPoint(109.2, 31.3)], false],
  ["beside the view", [newPoint(108, 32), newPoint(112, 32)], false],
  ["without points", [], false],
])("A line %s", (_, path, shown) => {
  const view = new Bounds(newPoint(109, 30), newPoint(110, 31));
  expect(isInViewport(new Polyline(path, { color: "#e50000" }), view)).toBe(shown);
});
