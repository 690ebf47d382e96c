import { readdirSync, readFileSync } from "node:fs";
import { expect, test } from "vitest";
import { emptySlots, slot } from "./MyFactoryImpl";
import { setPerson } from "./session/person";

const plate = slot<string>("plate", "untilHome");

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

test("values lie apart by name, and go when their time is over", () => {
  const untilTile = slot<string>("untilTile", "untilTile");
  const lasting = slot<string>("lasting");
  const all = () => [plate.get(), untilTile.get(), lasting.get()];
  for (const one of [plate, untilTile, lasting]) one.put("first");
  plate.put("second");
  expect(all()).toEqual(["second", "first", "first"]);
  emptySlots("untilHome");
  expect(all()).toEqual([undefined, "first", "first"]);
  emptySlots("untilTile");
  expect(all()).toEqual([undefined, undefined, "first"]);
});

test("every slot has the name of its constant, and no two have the same", () => {
  const files = readdirSync("mobile/client", { recursive: true, encoding: "utf8" }).filter((file) =>
    /(?<!\.test)\.ts$/.test(file),
  );
  const code = files.map((file) => readFileSync(`mobile/client/${file}`, "utf8")).join("\n");
  const declared = [...code.matchAll(/const (\w+) = (?:\w+\.)?slot<[\s\S]*?>\(\s*"(\w+)"/g)];
  const names = declared.map(([, constant]) => constant);
  expect(declared.map(([, , name]) => name)).toEqual(names);
  expect(new Set(names).size).toBe(names.length);
});
