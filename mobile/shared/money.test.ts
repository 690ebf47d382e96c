import { expect, test } from "vitest";
import {
  formatFenAsWholeYuan,
  formatFenAsYuan,
  formatFenBriefly,
  formatMoney,
  isAmount,
  knownWholeYuan,
  knownYuan,
} from "./money";

test.each([
  ["1", "0.01", "0", "0.01"],
  ["100", "1.00", "1", "1"],
  ["149", "1.49", "1", "1.49"],
  ["150", "1.50", "2", "1.5"],
  ["250", "2.50", "3", "2.5"],
  ["-250", "-2.50", "-3", "-2.5"],
  ["-5", "-0.05", "-0", "-0.05"],
  ["123456", "1234.56", "1235", "1234.56"],
  ["+1.5e3", "15.00", "15", "15"],
  ["12345678901234", "123456789012.34", "123456789012", "123456789012.34"],
])("%s fen are %s, %s or %s yuan", (fen, ...yuan) => {
  expect([formatFenAsYuan(fen), formatFenAsWholeYuan(fen), formatFenBriefly(fen)]).toEqual(yuan);
});

test("a record may know no sum", () => {
  expect([" 20050 ", null, "", "二百"].map((fen) => knownYuan(fen))).toEqual(["200.50", "-", "-", "-"]);
  expect(knownWholeYuan(null, "0")).toBe("0");
});

test.each(["", "abc", "12元", " 1", "0x10", "Infinity"])("%j is no amount in fen", (text) => {
  expect(() => formatFenAsYuan(text)).toThrow(RangeError);
});

test("money has no thousands separators", () => {
  expect(formatMoney(1234567.891)).toBe("1234567.89");
});

test("amounts", () => {
  const valid = ["1", "1.", "12.3", "200.50", "12345678901.99", "1234567890123"];
  const invalid = ["0", "0.5", ".5", "01", "1.234", "200.505", "12345678901234", "1 ", ""];
  expect([...valid, ...invalid].filter(isAmount)).toEqual(valid);
});
