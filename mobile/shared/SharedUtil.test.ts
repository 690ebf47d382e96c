import { expect, test } from "vitest";
import * as SharedUtil from "./SharedUtil";

test("bank cards", () => {
  const valid = [
    "6200000000000005",
    "6200 0000 0000 0005",
    "6200-0000-0000-0005",
    "620000 0000000005",
    "6212345678901234569",
  ];
  const invalid = [
    "6200000000000006",
    "620000000000005",
    "62000000000000000005",
    "62 00000000000005",
    "6200  0000 0000 0005",
    "",
  ];
  expect([...valid, ...invalid].filter(SharedUtil.isBankCardNumber)).toEqual(valid);
});

test("days are read and written in the phone's time zone", () => {
  const date = new Date(2015, 0, 5, 9, 7, 3);
  expect(SharedUtil.formatDate("yyyy年MM月dd日 HH:mm:ss", date)).toBe("2015年01月05日 09:07:03");
  expect(SharedUtil.parseDay(SharedUtil.formatDay(date))).toEqual(new Date(2015, 0, 5));
  expect(() => SharedUtil.parseDay("2015-01-05 09:07")).toThrow(RangeError);
});

test.each([
  ["the same point", [110.00042, 30.00635, 110.00042, 30.00635], 0, -1],
  ["north", [110, 30, 110, 31], 111195, 0],
  ["east", [110, 0, 111, 0], 111195, 90],
  ["south", [110, 31, 110, 30], 111195, 180],
  ["west", [111, 0, 110, 0], 111195, 270],
  ["north-east", [110, 0, 110.01, 0.01], 1573, 45],
  ["south-east", [110, 0.01, 110.01, 0], 1573, 135],
  ["south-west", [110.01, 0.01, 110, 0], 1573, 225],
  ["north-west", [110.01, 0, 110, 0.01], 1573, 315],
  ["across the date line", [190, 0, -171, 0], 111195, 270],
  ["beyond the map's edge", [110, 74, 110, 80], 0, -1],
  ["almost north", [110, 30, 110.0000000001, 31], 111195, 0],
] as const)("distance and bearing: %s", (_, [lng1, lat1, lng2, lat2], metres, degrees) => {
  expect(Math.round(SharedUtil.distance(lng1, lat1, lng2, lat2))).toBe(metres);
  expect(SharedUtil.bearing(lng1, lat1, lng2, lat2)).toBeCloseTo(degrees, 2);
});

test("speeds have colours", () => {
  expect([8, 8.5, 15, 22, 22.1].map(SharedUtil.speedColor)).toEqual([
    "#e50000",
    "#ff325e",
    "#ff325e",
    "#ffb700",
    "#a5d581",
  ]);
});
