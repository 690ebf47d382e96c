/*
 * Follows parking reports from receipt to decision and checks what they leave behind: violations,
 * messages and whether the car may be reported again. Each test gets a world of its own from
 * `begin`, so none depends on another.
 */
import { expect, test } from "vitest";
import { PushType } from "../../../mobile/shared/model/PushType";
import { ReadStatus } from "../../../mobile/shared/model/ReadStatus";
import type { UUser } from "../../../mobile/shared/model/UUser";
import { findAccount } from "../../accounts";
import { past, toTimeText } from "../../cityTime";
import { settlePeople } from "../../firstPeople";
import { messagesOf } from "../../messages";
import { World } from "../../World";
import { violationsOf } from "../traff/violations";
import { decide, findWaiting, isReported, latestReports, newPhoto, receive } from "./reports";

function begin() {
  const world = new World();
  settlePeople(world);
  const userOf = (phoneNo: string) => {
    const user = findAccount(world, phoneNo)?.user;
    if (!user) throw new Error(`Nobody has ${phoneNo}`);
    return user;
  };
  // The second account is the one that hears of violations by the plate below.
  const [reporter, owner] = [userOf("13800010086"), userOf("13800010005")];
  const plate = "特A9C535";
  // Returns the new report's id: it is dated now, so it leads the list, which has the newest
  // first.
  const report = () => {
    receive(world, reporter, { plate, kind: "02", road: "会堂街东岭路至茶亭街", time: toTimeText(), photos: [] });
    return latestReports(world)[0]?.id ?? 0;
  };
  const heard = (user: UUser, type: string) =>
    messagesOf(world, user, ReadStatus.全部消息, -1).find(({ pushTypeId }) => pushTypeId === type);
  return { world, reporter, owner, plate, report, heard };
}

test("an accepted report is one violation of the car, however often the officer taps, and both sides hear of it", () => {
  const { world, reporter, owner, plate, report, heard } = begin();
  // The new world may have violations already, so only the difference counts.
  const before = violationsOf(world).length;
  const id = report();
  decide(world, id);
  // The report no longer waits, so this call returns before it adds or sends anything.
  decide(world, id);
  expect(violationsOf(world).length).toBe(before + 1);
  expect(violationsOf(world)[0]).toMatchObject({ hphm: plate, wfxw: "1041", fkje: "10000", wfjfs: "0" });
  expect(heard(reporter, "PWT_CNTX")?.contentTemplate).toContain("会堂街东岭路至茶亭街的举报已采纳");
  expect(heard(owner, PushType.电子警察.code)?.previewTemplate).toContain(`您的车辆${plate}有1笔新的违法记录`);
});

test("a corrected report takes the place of the first, until an officer has looked at that", () => {
  const { world, reporter, plate: wrong } = begin();
  const plate = "特A8K356";
  const time = toTimeText();
  // The photo needs a time, since findWaiting recognises a report by the times of its photos and
  // passes over those without one.
  const values = { plate: wrong, kind: "02", road: "会堂街东岭路至茶亭街", time, photos: [newPhoto(undefined, time)] };
  const count = latestReports(world).length;
  receive(world, reporter, values, findWaiting(world, reporter, [time]));
  // One common time is enough to find the first report, which then gets the right plate in place
  // of the wrong one.
  receive(world, reporter, { ...values, plate }, findWaiting(world, reporter, ["another time", time]));
  expect(latestReports(world)[0]?.plate).toBe(plate);
  decide(world, latestReports(world)[0]?.id ?? 0, "车牌不清楚");
  // The times are the same, but the report has been refused, so findWaiting finds nothing and this
  // becomes a second new one: hence `count + 2`.
  receive(world, reporter, values, findWaiting(world, reporter, [time]));
  expect(latestReports(world).length).toBe(count + 2);
});

test("a car is reported once for each day on which it stood there, unless the report was refused", () => {
  const { world, reporter, plate, report, heard } = begin();
  const isKnown = (time = toTimeText()) => isReported(world, { plate, kind: "02", time });
  expect(isKnown()).toBe(false);
  const id = report();
  // Only the date part of the time counts, so the same car on another day is a new case.
  expect([isKnown(), isKnown(past(50, "23:59"))]).toEqual([true, false]);
  // A refused report gives up its claim to that car and day.
  decide(world, id, "车牌不清楚");
  expect(isKnown()).toBe(false);
  expect(heard(reporter, "PWT_WCN")?.previewTemplate).toBe("您的举报没有采纳：车牌不清楚");
});
