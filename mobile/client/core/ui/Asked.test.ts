import { expect, test, vi } from "vitest";
import { WebTransException } from "../../../shared/wire/WebTransException";
import type { AsyncCallback } from "../rpc/RemoteServiceStub";
import { Asked } from "./Asked";
import type { PhoneView } from "./PhoneView";

const { online } = vi.hoisted(() => ({ online: [] as (() => void)[] }));
vi.mock("../MyPhoneHandlerManager", () => ({
  isOnline: true,
  addOnlineHandler: (ask: () => void) => online.push(ask),
}));

function ask(takesRefusal = false) {
  const calls: AsyncCallback<string>[] = [];
  const screen = { own() {}, update() {} } as unknown as PhoneView;
  const asked = new Asked<string>(screen, (answer) => calls.push(answer), { takesRefusal });
  asked.ask();
  return { asked, calls, returnOnline: () => online.at(-1)?.() };
}

test("only the answer to the newest question counts", () => {
  const { asked, calls } = ask();
  asked.ask();
  calls[1]?.onSuccess("new");
  calls[0]?.onFailure(new Error("late"));
  calls[0]?.onSuccess("old");
  expect([asked.value, asked.failure]).toEqual(["new", undefined]);
});

const refusal = new WebTransException("X-01", "今天没有数据");

test.each<[string, number, (answer: AsyncCallback<string>) => void, boolean?]>([
  ["waits", 2, () => {}],
  ["has failed", 2, (answer) => answer.onFailure(new Error("no network"))],
  ["was refused", 2, (answer) => answer.onFailure(refusal)],
  ["was refused, which is an answer", 1, (answer) => answer.onFailure(refusal), true],
  ["has its answer", 1, (answer) => answer.onSuccess("42")],
])("what %s has been asked for %i times when the network is back", (_, times, end, takesRefusal) => {
  const { calls, returnOnline } = ask(takesRefusal);
  if (calls[0]) end(calls[0]);
  returnOnline();
  expect(calls).toHaveLength(times);
});
