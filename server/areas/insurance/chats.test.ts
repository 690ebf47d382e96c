import { expect, test } from "vitest";
import { settlePeople } from "../../firstPeople";
import { World } from "../../World";
import { takeMessages, unreadMessages, withdraw, write } from "./chats";
import { answer, isLookedUp } from "./enquiries";
import { findManager, findPerson } from "./managers";
import { quotesOf } from "./quotes";

function begin(managerName: string) {
  const world = new World();
  settlePeople(world);
  const userId = findPerson(world, "林小路")?.userId ?? 0;
  const managerId = findManager(world, managerName)?.id ?? 0;
  const take = (since: string | null) => takeMessages(world, userId, managerId, since);
  return { world, userId, managerId, take };
}

test("a phone gets what is newer than a second, loses nothing, and hears of what is withdrawn", () => {
  const { world, userId, managerId, take } = begin("周明澜");
  expect(unreadMessages(world, userId)).toHaveLength(1);
  expect(take(null).length).toBeGreaterThan(45);
  expect(unreadMessages(world, userId)).toEqual([]);

  for (const text of ["one", "two", "three"]) write(world, "manager", userId, managerId, { text });
  const [first, second, third] = take(null).slice(-3);
  expect(take(first?.updateTime ?? null).map(({ contents }) => contents)).toEqual(["two", "three"]);
  withdraw(world, Number(second?.id));
  expect(take(third?.updateTime ?? null)).toMatchObject([{ id: second?.id, isValid: "0" }]);
});

test.each([
  ["周明澜", "特A8K356", "林小路", "3"],
  ["周明澜", "特A0X000", "林小路", "0"],
  ["沈佩兰", "特A8K356", "林小路", "0"],
])("%s answers who asks for %s", (name, plate, owner, type) => {
  const { world, userId, managerId, take } = begin(name);
  const before = take(null).length;
  answer(world, userId, managerId, { plate, owner, sex: "1" });
  const [first, ...others] = take(null).slice(before);
  expect(first?.chattype).toBe(type);
  for (const { contents } of others) expect(contents).not.toMatch(/[{}]|undefined|NaN/);
  if (type === "3") expect(first?.insurePriceResp).toEqual(quotesOf(world).at(-1));
});

test("an enquiry that comes again while the manager is at it is known, a later or a corrected one is new", () => {
  const { world, userId, managerId } = begin("罗景程");
  const enquiry = { plate: "特A8K356", owner: "林小路", sex: "1" };
  const isKnown = (values = {}) => isLookedUp(world, userId, managerId, { ...enquiry, ...values });
  expect(isKnown()).toBe(false); // he has asked last week, too
  write(world, "user", userId, managerId, { enquiry });
  expect([isKnown(), isKnown({ plate: "特A5R721" })]).toEqual([true, false]);
});

test("it pays to ask a second manager", () => {
  const totals = ["周明澜", "罗景程"].map((name) => {
    const { world, userId, managerId } = begin(name);
    answer(world, userId, managerId, { plate: "特A8K356", owner: "林小路", sex: "1" });
    return Number(quotesOf(world).at(-1)?.totalMoney);
  });
  expect(totals[1]).toBeLessThan(Number(totals[0]));
  expect(totals[1]).toBeGreaterThan(2000);
});

test("an insurance that ends in 30 days has 29 whole ones left, as its quote says, too", () => {
  const { world, userId, managerId, take } = begin("周明澜");
  answer(world, userId, managerId, { plate: "特A8K356", owner: "林小路", sex: "1" });
  expect(take(null).at(-1)?.contents).toContain("保险还有29天到期");
});
