import { pbkdf2Sync } from "node:crypto";
import { expect, test, vi } from "vitest";
import * as GestureLock from "./GestureLock";
import { extend, forget, isRight, save } from "./gesturePattern";
import { takeNumber } from "./session/phoneNumbers";
import { MemoryStorage } from "./store/MemoryStorage";

test.each([
  ["020", "012", "goes through the dot between"],
  ["08", "048", "on a slope, too"],
  ["17", "147", "and downwards"],
  ["15", "15", "a knight's move has none between"],
  ["102", "102", "nor is the dot counted again where the pattern began"],
  ["1435", "14345", "but anywhere else it is"],
  ["435", "435", "from the middle to both sides"],
  ["0110", "01", "a dot that was passed already"],
])("a finger over %s draws %s: %s", (touched, drawn) => {
  expect([...touched].map(Number).reduce(extend, []).join("")).toBe(drawn);
});

test("a pattern is known again by the number it was saved with, and by that alone", () => {
  save([0, 1, 2, 5], "13800010086");
  expect(isRight([0, 1, 2, 5])).toBe(true);
  expect(isRight([0, 1, 2, 4])).toBe(false);
  const pattern = GestureLock.lock?.pattern ?? [];
  GestureLock.turnOn({ phoneNo: "13800010087", pattern });
  expect(isRight([0, 1, 2, 5])).toBe(false);
  forget();
  expect(isRight([0, 1, 2, 5])).toBe(false);
});

test.each([
  [[0, 1, 2, 5], "13800010086"],
  [[6, 3, 0, 4, 8, 5, 2], ""],
])("the digest of %j for %j stays the one that lies on phones", (path, phoneNo) => {
  save(path, phoneNo);
  const digest = pbkdf2Sync(path.join(""), phoneNo, 20_000, 32, "sha256").toString("hex");
  expect(GestureLock.lock?.pattern).toEqual([digest]);
});

test("the lock follows its owner to each new phone number, and nobody finds it under a former one", () => {
  vi.stubGlobal("localStorage", new MemoryStorage());
  const comeAs = (userId: number, phoneNo: string) => {
    takeNumber(userId, phoneNo);
    GestureLock.restore(phoneNo);
    return isRight([0, 1, 2, 5]);
  };
  // As earlier versions did, without saying whose it is
  save([0, 1, 2, 5], "13800010086");
  expect(comeAs(35, "13800010086")).toBe(true);
  expect(comeAs(35, "13900000001")).toBe(true);
  expect(comeAs(36, "13800010086")).toBe(false);
  expect(comeAs(35, "13900000002")).toBe(true);
  expect(isRight([0, 1, 2, 4])).toBe(false);
  // The number has passed on while he was away
  expect(comeAs(37, "13900000002")).toBe(false);
  expect(GestureLock.lock).toBeUndefined();
  expect(comeAs(35, "13900000002")).toBe(false);
});

test("the dots that earlier versions kept still count", () => {
  GestureLock.turnOn({ phoneNo: "13800010086", pattern: ["1", "4", "3", "4", "5"] });
  expect(isRight([1, 4, 3, 4, 5])).toBe(true);
  expect(isRight([1, 4, 3, 5])).toBe(false);
});
