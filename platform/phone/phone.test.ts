import { afterEach, beforeEach, expect, test, vi } from "vitest";

beforeEach(() => {
  vi.resetModules();
  vi.useFakeTimers();
});
afterEach(() => vi.useRealTimers());

test.each([
  ["ready before the app", 0, ["ready"]],
  ["ready late", 9_000, ["ready"]],
  ["ready too late", 11_000, ["timeout"]],
])("a phone that is %s", async (_name, readyAfter, expected) => {
  const readyAt = Date.now() + readyAfter;
  vi.stubGlobal("phoneBridge", { isReady: () => Date.now() >= readyAt });
  const phone = await import("./phone");
  const heard: string[] = [];
  phone.start(
    () => heard.push("ready"),
    () => heard.push("timeout"),
  );
  expect(heard).toEqual(readyAfter ? [] : ["ready"]);
  vi.advanceTimersByTime(20_000);
  expect(heard).toEqual(expected);
});

test("a phone that doesn't tell its model has an empty one", async () => {
  vi.stubGlobal("phoneBridge", { device: () => ({ platform: "Android" }) });
  const phone = await import("./phone");
  expect(phone.device()).toEqual({ platform: "Android", model: "" });
});
