import { expect, test, vi } from "vitest";
import { SimpleEvent } from "./SimpleEvent";

test("a failing handler is reported, and stops neither the others nor whoever fires", () => {
  vi.useFakeTimers();
  const event = new SimpleEvent<string>();
  const heard: string[] = [];
  event.on(() => {
    throw new Error("on purpose");
  });
  event.on((value) => heard.push(value));
  event.fire("login");
  expect(heard).toEqual(["login"]);
  expect(() => vi.runAllTimers()).toThrow("on purpose");
});
