import { expect, test } from "vitest";
import { MyEventPointInfo } from "../../../mobile/shared/model/cb/MyEventPointInfo";
import { MyRoadLineInfo } from "../../../mobile/shared/model/cb/MyRoadLineInfo";
import { LinePoint } from "../../../mobile/shared/model/LinePoint";
import { RoadRemoteService } from "../../../mobile/shared/RoadRemoteService";
import { UserRemoteService } from "../../../mobile/shared/UserRemoteService";
import { serveTests } from "../../serveTests";
import { worldOf } from "../../worlds";
import { drivesOf } from "./drives";

const openBrowser = serveTests();

/** A part of a drive, with a point for each second given. */
function part(lineId: string, seconds: number[], values: Partial<MyRoadLineInfo> = {}) {
  const drive = MyRoadLineInfo.of({ lineId, ...values });
  drive.setPointList(seconds.map((second) => LinePoint.of({ timestamp: new Date(second * 1000), latitude: second })));
  drive.setEventList([MyEventPointInfo.of({ type: 3, lat: 1, lng: 2 })]);
  drive.linePoints = drive.attachedEvents = null;
  return drive;
}

test("a drive comes in parts, the last one after the logout, and stands whole on the server", async () => {
  const phone = openBrowser("drives");
  const { userId } = await phone.logIn("13800010001");
  const key = `MyRoadLine_${userId}_20270101`;
  const lineId = `${userId}_20270101_0001`;
  expect(await phone.call(RoadRemoteService, "getRoadLineNum", key)).toBe(0);
  const send = (seconds: number[], values: Partial<MyRoadLineInfo>) =>
    phone.call(RoadRemoteService, "uploadMyRoadLine", part(lineId, seconds, values));
  await send([1, 2], { startStreet: "书院路", distance: "120", lastModified: new Date(2000) });
  await phone.call(UserRemoteService, "unLogin");
  await send([4, 5], { endStreet: "滨江东路", distance: "300", lastModified: new Date(5000) });
  // Overtaken by the last one
  await send([2, 3, 4], { distance: "240", lastModified: new Date(4000) });
  expect(await phone.call(RoadRemoteService, "getRoadLineNum", key)).toBe(1);

  await phone.logIn("13800010001");
  const drives = (await phone.call(RoadRemoteService, "getMyAllRoadLineInfo", String(userId))) as MyRoadLineInfo[];
  expect(drives).toHaveLength(1);
  expect(drives[0]).toMatchObject({ startStreet: "书院路", endStreet: "滨江东路", distance: "300" });
  expect(drives[0]?.linePoints?.map(({ latitude }) => latitude)).toEqual([1, 5]);
  drives[0]?.unpack();
  expect(drives[0]?.linePoints?.map(({ latitude }) => latitude)).toEqual([1, 2, 3, 4, 5]);
  expect(drives[0]?.attachedEvents).toHaveLength(1);
});

test("the first point of a trip stays the first, though the phone hasn't said when it was stored", async () => {
  const phone = openBrowser("first point");
  const user = await phone.logIn("13800010086");
  const lineId = `${user.userId}_20270101_0001`;
  const trip = MyRoadLineInfo.of({ lineId });
  trip.setPointList(
    [1, 2, 3].map((second) => {
      const timestamp = new Date(second * 1000);
      return LinePoint.of({ timestamp, latitude: second, longitude: 110, lastModified: second > 1 ? timestamp : null });
    }),
  );
  trip.linePoints = null;
  await phone.call(RoadRemoteService, "shareMyRoadLine", trip);
  const answer = await phone.get(`road/sharedynroadline?linename=${lineId}&from=singlemessage`);
  expect((await answer.text()).split("@")[2]).toBe("110|1,110|3");
  expect((await phone.get("road/sharedynroadline?linename=nobody")).status).toBe(404);
});

test("who lists his drives names, closes and deletes his own alone", async () => {
  const phone = openBrowser("own drives");
  const logIn = async (phoneNo: string) => String((await phone.logIn(phoneNo)).userId);
  const list = async (name: string, userId: string) =>
    (await phone.call(RoadRemoteService, name, userId)) as MyRoadLineInfo[];
  const userId = await logIn("13800010086");
  const drives = await list("getMyAllRoadLineInfo", userId);
  expect(await list("getMyRoadLineInfo", userId)).toEqual(drives.slice(0, 5));
  const starts = drives.map(({ startTime }) => Number(startTime));
  expect(starts).toEqual(starts.toSorted((a, b) => b - a));
  const { lineId, linePoints } = drives.find(({ endTime }) => !endTime) as MyRoadLineInfo;
  const change = async (name: string, ...args: unknown[]) => {
    await phone.call(RoadRemoteService, name, lineId, ...args);
  };
  const find = async () =>
    (await list("getMyAllRoadLineInfo", await logIn("13800010086"))).find((drive) => drive.lineId === lineId);

  const other = await logIn("13800010001");
  await change("modifyMyRoadLine", "东岭路", null);
  await change("DelRoadLineInfo", other);
  expect(await find()).toMatchObject({ startStreet: "南汀大道", endTime: null });
  await change("modifyMyRoadLine", null, "书院路");
  expect(await find()).toMatchObject({ startStreet: "南汀大道", endStreet: "书院路", endTime: null });
  await change("modifyMyRoadLine", null, null);
  expect((await find())?.endTime).toEqual(linePoints?.at(-1)?.timestamp);
  await change("DelRoadLineInfo", userId);
  expect(await find()).toBeUndefined();
});

test("a drive that can't be read is left out of the list, and hides no other", async () => {
  const phone = openBrowser("unreadable");
  const { userId } = await phone.logIn("13800010001");
  for (const number of [1, 2, 3]) {
    const drive = part(`${userId}_20270101_000${number}`, [1, 2]);
    if (number === 2) drive.packedPoints = "latitude:north";
    await phone.call(RoadRemoteService, "uploadMyRoadLine", drive);
  }
  const drives = (await phone.call(RoadRemoteService, "getMyRoadLineInfo", String(userId))) as MyRoadLineInfo[];
  expect(drives.map(({ lineId }) => lineId?.slice(-1))).toEqual(["3", "1"]);
});

test("a list of drives brings the newest, as many as the server can send and a phone can take", async () => {
  const phone = openBrowser("long drives");
  const { userId } = await phone.logIn("13800010001");
  const packedPoints = "latitude:30#".repeat(750_000);
  const world = worldOf("long drives");
  const lineIds = Array.from({ length: 7 }, (_, i) => `${userId}_20270101_000${i}`);
  world.change(() => {
    for (const lineId of lineIds)
      drivesOf(world, Number(userId)).set(lineId, MyRoadLineInfo.of({ lineId, packedPoints }));
  });
  const drives = (await phone.call(RoadRemoteService, "getMyAllRoadLineInfo", String(userId))) as MyRoadLineInfo[];
  expect(drives.map(({ lineId }) => lineId)).toEqual(lineIds.slice(2).reverse());
});

test("each phone of a user gets a number of its own for its drive, before anything of that has come", async () => {
  const ask = async (key: (userId: number | null) => string) => {
    const phone = openBrowser("two phones");
    const user = await phone.logIn("13800010001");
    return phone.call(RoadRemoteService, "getRoadLineNum", key(user.userId));
  };
  const today = (userId: number | null) => `MyRoadLine_${userId}_20270101`;
  expect([await ask(today), await ask(today)]).toEqual([0, 1]);
  expect(await ask((userId) => `MyRoadLine_${userId}_20270102`)).toBe(0);
  // Who isn't that user takes none of his, nor one that a drive of his may have
  await expect(ask((userId) => today(Number(userId) + 1))).rejects.toMatchObject({ code: "M-01" });
});

test("nobody adds to the drive of somebody else", async () => {
  const phone = openBrowser("drives");
  const { userId } = await phone.logIn("13800010086");
  const refused = expect.objectContaining({ code: "M-01" });
  const stranger = openBrowser("drives");
  for (const lineId of [`${userId}_20270101_0007`, "游客_20270101_0001", "0"]) {
    await expect(stranger.call(RoadRemoteService, "uploadMyRoadLine", part(lineId, [1]))).rejects.toEqual(refused);
  }
});

test("nobody guesses the name of the next trip, under which it can be followed", async () => {
  const phone = openBrowser("trip names");
  const { userId } = await phone.logIn("13800010001");
  const ask = () => phone.call(RoadRemoteService, "getRoadLineNum", `ShareMyRoadLineInfo_${userId}_20270101`);
  const [first, second] = [Number(await ask()), Number(await ask())];
  expect(first).not.toBe(second);
  expect(Math.min(first, second)).toBeGreaterThan(99_999_999);
  const lineId = `${userId}_20270101_${first + 1}`;
  await phone.call(RoadRemoteService, "shareMyRoadLine", part(lineId, [1, 2]));
  expect((await phone.get(`road/sharedynroadline?linename=${lineId}`)).status).toBe(200);
});

test("a part that is no list of points doesn't hold up the server", async () => {
  const phone = openBrowser("long part");
  const { userId } = await phone.logIn("13800010001");
  const drive = MyRoadLineInfo.of({ lineId: `${userId}_20270101_0001`, packedPoints: `${"a".repeat(500_000)}#b` });
  const start = performance.now();
  await phone.call(RoadRemoteService, "uploadMyRoadLine", drive);
  // It takes milliseconds. Searched anew from each letter, it would take minutes
  expect(performance.now() - start).toBeLessThan(10_000);
});
