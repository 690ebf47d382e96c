import { expect, test } from "vitest";
import { endStart, takeAnswer } from "./firstCall";

const call = { address: "http://127.0.0.1/remote/user", headers: { build: "1" }, payload: "current", phoneText: "" };

test("the start page's answer counts once, for the same call, and only for this start", () => {
  const answer = Promise.resolve(undefined);
  const ask = (build = "1") => takeAnswer({ ...call, headers: { build } }, new AbortController());
  const hear = () => {
    globalThis.startPageCall = { text: JSON.stringify(call), answer, end: new AbortController() };
  };
  hear();
  expect([ask(), ask()]).toEqual([answer, undefined]);
  hear();
  expect(ask("2")).toBeUndefined();
  hear();
  endStart(false);
  expect(ask()).toBeUndefined();
});
