import { expect, test } from "vitest";
import * as SharedUtil from "./SharedUtil";

test.each([
  ["1", "0.01", "0"],
  ["100", "1.00", "1"],
  ["149", "1.49", "1"],
  ["150", "1.50", "2"],
  ["250", "2.50", "3"],
  ["-250", "-2.50", "-3"],
  ["-5", "-0.05", "-0"],
  ["123456", "1234.56", "1235"],
  ["+1.5e3", "15.00", "15"],
  ["12345678901234", "123456789012.34", "123456789012"],
])("%s fen are %s or %s yuan", (fen, yuan, wholeYuan) => {
  expect([SharedUtil.formatFenAsYuan(fen), SharedUtil.formatFenAsWholeYuan(fen)]).toEqual([yuan, wholeYuan]);
});

test.each(["", "abc", "12元", " 1", "0x10", "Infinity"])("%j is no amount in fen", (text) => {
  expect(() => SharedUtil.formatFenAsYuan(text)).toThrow(RangeError);
});

test("money has no thousands separators", () => {
  expect(SharedUtil.formatMoney(1234567.891)).toBe("1234567.89");
});

test("amounts", () => {
  const valid = ["1", "1.", "12.3", "200.50", "12345678901.99", "1234567890123"];
  const invalid = ["0", "0.5", ".5", "01", "1.234", "200.505", "12345678901234", "1 ", ""];
  expect([...valid, ...invalid].filter(SharedUtil.isAmount)).toEqual(valid);
});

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
