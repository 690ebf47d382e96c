import { describe, expect, test } from "vitest";
import * as FieldCheck from "./FieldCheck";

/** Runs a check over texts that pass and texts that don't. */
function checks(name: string, check: (text: string | null) => boolean, right: string[], wrong: (string | null)[]) {
  test(name, () => {
    expect(right.filter((text) => !check(text))).toEqual([]);
    expect([...wrong, null, ""].filter(check)).toEqual([]);
  });
}

checks("digits", FieldCheck.isDigits, ["0", "0123"], ["12a", " 1", "１"]);

checks(
  "phone numbers, mobile and of the configured areas",
  FieldCheck.isPhoneNumber,
  ["13900000001", "17900000001", "09012345678", "093123456789"],
  ["12900000001", "1390000000", "139000000011", "0901234567", "09412345678", "x13900000001"],
);

checks(
  "identity numbers",
  FieldCheck.isIdNumber,
  ["11010519491231002X", "11010519491231002x", " 440524188001010014 ", "110105491231002"],
  ["110105194912310021", "44052418800101001X", "11010519491231002", "1101054912310O2"],
);

checks(
  "numbers of driving licences",
  FieldCheck.isLicenceNumber,
  ["南字12345678", "北字12345678", " 11010519491231002X ", "110105491231002", "12345678901234"],
  ["南12345678", "北12345678", "南字1234567", "南字123456789", "1101054912310021", "110105194912310021"],
);

checks("letters, digits and Chinese", FieldCheck.isLettersDigitsCjk, ["特A12345", "一龥"], ["特A-1", "特 A", "〇"]);

test("only the plates of police cars have six characters", () => {
  expect(FieldCheck.isPlateLength("特A1234", "23")).toBe(true);
  expect(FieldCheck.isPlateLength("特A12345", "23")).toBe(false);
  expect(FieldCheck.isPlateLength("特A1234", "02")).toBe(false);
  expect(FieldCheck.isPlateLength("特A123456", "02")).toBe(true);
  expect(FieldCheck.isPlateLength(null, "02")).toBe(false);
});

test.each([
  ["02", "A12345", true],
  ["02", "a1b2c3", true],
  ["02", "A1234", false],
  ["02", "1A2345", false],
  ["02", "A123$5", false],
  ["02", "A1234 ", false],
  ["15", "A1234", true],
  ["16", "A1234", true],
  ["15", "A12345", false],
  ["16", "A1234 ", false],
])("behind the province, a plate of type %s can be %s: %s", (hpzl, text, isRight) => {
  expect(FieldCheck.isPlateOfProvince(text, hpzl)).toBe(isRight);
});

test.each([
  ["特A1234B", "4"],
  ["特ABCDE", null],
  [null, null],
])("the digit that counts in %s is %s", (plate, digit) => {
  expect(FieldCheck.lastDigit(plate)).toBe(digit);
});

test.each([
  ["6222001234567890123", "622200*********0123"],
  ["abcdefghij", "******ghij"],
  ["abcdef", "**cdef"],
  ["abc", "abc"],
  [null, ""],
])("%s is masked as %s", (text, masked) => {
  expect(FieldCheck.maskMiddle(text, 6, 4)).toBe(masked);
});

test("card numbers in groups of four", () => {
  expect(FieldCheck.spaceEvery4("12345678")).toBe("1234 5678 ");
  expect(FieldCheck.groupBy4("12345678")).toBe("1234 5678");
  expect(FieldCheck.groupBy4("123456789")).toBe("1234 5678 9");
});

describe("a map from JSON", () => {
  const text = String.raw`{"b":"第一行\n“\"好\"”\\","1":["a","b"],"c":null,"d":{"e":[1,"f"]}}`;

  test("keeps its members as JSON", () => {
    expect([...FieldCheck.parseJsonMap(text, false)]).toEqual([
      ["1", '["a","b"]'],
      ["b", String.raw`"第一行\n“\"好\"”\\"`],
      ["c", "null"],
      ["d", '{"e":[1,"f"]}'],
    ]);
  });

  test("gives texts that people can read", () => {
    expect([...FieldCheck.parseJsonMap(text, true)].slice(0, 3)).toEqual([
      ["1", "a,b"],
      ["b", '第一行\n“"好"”\\'],
      ["c", "null"],
    ]);
  });

  test("is empty for other JSON, and fails for no JSON", () => {
    expect(FieldCheck.parseJsonMap("[1]", true).size).toBe(0);
    expect(() => FieldCheck.parseJsonMap("", true)).toThrow();
  });
});
