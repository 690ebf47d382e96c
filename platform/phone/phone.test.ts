/*
 * Checks how `phone.ts` and `confirm.ts` cope with a shell that is late, tells little, answers in
 * texts or throws. Each test stubs `phoneBridge` and imports its module dynamically, so that it
 * gets a fresh one after the reset. Fake timers let the waiting pass at once.
 */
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
  // `start` asks once before it returns; only later answers need the timers.
  expect(heard).toEqual(readyAfter ? [] : ["ready"]);
  vi.advanceTimersByTime(20_000);
  expect(heard).toEqual(expected);
});

test("what a phone doesn't tell of itself, or tells in numbers, comes as text", async () => {
  vi.stubGlobal("phoneBridge", { device: () => ({ platform: "Android", version: 14 }) });
  const phone = await import("./phone");
  expect(phone.device()).toEqual({ platform: "Android", version: "14", model: "" });
});

test("a question gets its answer from a phone that gives it as text, and from the browser where the phone can't ask", async () => {
  vi.stubGlobal("confirm", () => false);
  const { confirm } = await import("./confirm");
  const ask = () => confirm("Is it?", "A question", ["Yes", "No"]);
  // The stub may come after the import, because `shellOr` looks up the bridge at each call.
  vi.stubGlobal("phoneBridge", { confirm: (...[, , , answer]: ((button: string) => void)[]) => answer?.("1") });
  expect(await ask()).toBe(true);
  vi.stubGlobal("phoneBridge", {
    confirm() {
      throw new Error("Not on this phone");
    },
  });
  // The browser's false becomes button 2, which `isYes` refuses.
  expect(await ask()).toBe(false);
});
