import { expect, test } from "vitest";
import { handlingOf } from "./handlingOf";

test.each([
  ["200", "11", "简易处理程序"],
  ["200.01", "0", "一般处理程序"],
  ["0", "12", "一般处理程序"],
  [null, "-", "简易处理程序"],
])("a fine of %s yuan with %s points: %s", (fkje, wfjfs, procedure) => {
  expect(handlingOf({ fkje, wfjfs }).procedure).toBe(procedure);
});
