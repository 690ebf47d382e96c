import { expect, test } from "vitest";
import { removeParams, slot } from "./MyFactoryImpl";
import { setPerson } from "./session/person";

const plate = slot<string>("form", "SetupJszView");

const guest = null;

test.each([
  ["the same user", [1], [], "特A8K356"],
  ["a user who logs out", [1], [guest], undefined],
  ["the next user", [1], [guest, 2], undefined],
  ["another user without a logout between", [1], [2], undefined],
  ["a user who comes back", [1], [guest, 1], "特A8K356"],
  ["a user who comes back after another one", [1], [guest, 2, guest, 1], "特A8K356"],
  ["a guest", [guest], [guest], "特A8K356"],
  ["a guest who logs in", [guest], [1], "特A8K356"],
  ["a guest who logs in and out", [guest], [1, guest], undefined],
  ["the user after a guest who logged in", [guest], [1, guest, 2], undefined],
])("what was left is there for %s: %j, then %j", (_, before, after, found) => {
  // Whoever used the phone in the case before
  for (const user of [99, guest, ...before]) setPerson(user);
  plate.put("特A8K356");
  for (const user of after) setPerson(user);
  expect([plate.get(), plate.take(), plate.get()]).toEqual([found, found, undefined]);
});

test("what the next user leaves and takes does not touch what the former one left", () => {
  const enter = (user: number) => [guest, user].forEach(setPerson);
  enter(1);
  plate.put("特A8K356");
  enter(2);
  plate.put("特A5R721");
  enter(1);
  expect(plate.get()).toBe("特A8K356");
  enter(2);
  expect([plate.take(), plate.take()]).toEqual(["特A5R721", undefined]);
  enter(1);
  expect(plate.take()).toBe("特A8K356");
});

test("values lie apart by key and view, and go with their key", () => {
  const other = slot<string>("form", "SetupJdcView");
  const elsewhere = slot<string>("other form", "SetupJszView");
  for (const one of [plate, other, elsewhere]) one.put("first");
  plate.put("second");
  expect([plate.get(), other.get(), elsewhere.get()]).toEqual(["second", "first", "first"]);
  removeParams("form");
  expect([plate.get(), other.get(), elsewhere.get()]).toEqual([undefined, undefined, "first"]);
});
