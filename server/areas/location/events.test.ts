import { afterEach, expect, test, vi } from "vitest";
import type { AllRoadInfo } from "../../../mobile/shared/model/AllRoadInfo";
import { Address } from "../../../mobile/shared/model/baidu/Address";
import { EventPointComment } from "../../../mobile/shared/model/EventPointComment";
import { TraffRemoteService } from "../../../mobile/shared/TraffRemoteService";
import { UserRemoteService } from "../../../mobile/shared/UserRemoteService";
import { keepFile } from "../../files";
import { serveTests } from "../../serveTests";
import { World } from "../../World";
import { currentEvents, publish } from "./events";

const openBrowser = serveTests();
afterEach(() => void vi.useRealTimers());

test("the roads are never without events, and none stays longer than it lasts", () => {
  const world = new World();
  vi.useFakeTimers({ now: new Date("2027-03-01T12:00:00+08:00") });
  const names = () => world.change(() => currentEvents(world)).map(({ eventName }) => eventName);
  const first = names();
  expect(first).toContain("东岭路书院路口");
  expect(first).not.toContain("云台大道青屏路口"); // is over since the first day
  expect(first).not.toContain("滨江东路云桥路口"); // only in the rush hour
  world.change(() => {
    const picids = [keepFile(world, "AAAA").replace("files/", "")];
    publish(world, { eventName: "报告", endTime: new Date(Date.now() + 600_000), picids });
  });
  expect(names()).toContain("报告");
  vi.setSystemTime(new Date("2027-03-03T12:00:00+08:00"));
  // The street lights are repaired, the other works go on
  expect(names().sort()).toEqual(first.filter((name) => name !== "桂枝街路灯检修").sort());
  for (const { startTime, endTime } of currentEvents(world)) {
    expect(Number(startTime)).toBeLessThanOrEqual(Date.now());
    if (endTime) expect(Number(endTime)).toBeGreaterThan(Number(startTime) - 1);
  }
  vi.setSystemTime(new Date("2027-03-03T18:00:00+08:00"));
  expect(names()).toContain("滨江东路云桥路口");

  expect(world.files.size).toBe(1);
  vi.setSystemTime(new Date("2027-03-09T12:00:00+08:00"));
  names();
  expect(world.files.size).toBe(0);
});

test("a comment belongs to who is logged in, is kept once, and shows nobody's number", async () => {
  const phone = openBrowser("comments");
  const { userId } = await phone.logIn("13800010086");
  const area = Address.of({ district: "沙浦区" });
  const [roads] = (await phone.call(TraffRemoteService, "getAllRoadLineInfo", [area], null)) as AllRoadInfo[];
  const eventId = String(roads?.events?.[0]?.eventId);
  const comment = (content: string, time = 1) =>
    EventPointComment.of({ commentId: `${eventId}_7_${time}`, userId: "7", phoneNo: "13900000000", content });
  const save = (comment: EventPointComment) => phone.call(UserRemoteService, "saveXclkComment", comment);
  const before = Number(await phone.call(UserRemoteService, "getXclkCommentCount", eventId));
  const stored = await save(comment("<b>好</b>"));
  expect(stored).toMatchObject({ userId: String(userId), phoneNo: "138****0086", content: "<b>好</b>" });
  expect(await save(comment("<b>好</b>"))).toEqual(stored);
  expect(await save(comment("专业代扣分", 2))).toBeNull();
  expect(Number(await phone.call(UserRemoteService, "getXclkCommentCount", eventId))).toBe(before + 1);
  expect(((await phone.call(UserRemoteService, "getXclkComment", eventId, 0)) as unknown[])[0]).toEqual(stored);
});
