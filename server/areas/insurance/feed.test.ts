import { expect, test } from "vitest";
import { settlePeople } from "../../firstPeople";
import { World } from "../../World";
import { missingItems, newItems } from "./feed";
import { bind, findManager, findPerson, type Manager, managerOf } from "./managers";

test("who binds another manager gets all his offers, though the phone holds a quote from him already", () => {
  const world = new World();
  settlePeople(world);
  const user = findPerson(world, "林小路");
  const next = findManager(world, "罗景程") as Manager;
  if (!user) throw new Error("He is missing");
  const former = managerOf(world, user) as Manager;
  const served = [former.served, next.served];
  const lastQuote = missingItems(world, user, null).findLast(({ insurePrice }) => insurePrice?.insureUid === next.id);

  bind(world, user, next);
  expect([former.served - Number(served[0]), next.served - Number(served[1])]).toEqual([-1, 1]);
  const titles = missingItems(world, user, lastQuote?.createTime ?? null).flatMap(
    ({ activityInfo }) => activityInfo?.title ?? [],
  );
  expect(titles).toEqual(["两天到账，晚一天赔20元"]);
  expect(newItems(world, user, lastQuote?.createTime ?? null)).toEqual([]);
});
