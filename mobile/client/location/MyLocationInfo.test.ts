import { beforeEach, describe, expect, test, vi } from "vitest";
import type { MyRoadLineInfo } from "../../shared/model/cb/MyRoadLineInfo";
import { MyTransCode } from "../../shared/model/MyTransCode";
import { UUser } from "../../shared/model/UUser";
import { LocationPlace, RoadVideoPlace, SettingPlace } from "../core/places";
import type { AsyncCallback } from "../core/rpc/RemoteServiceStub";
import { MemoryStorage } from "../core/store/MemoryStorage";

const native = { isProduct: true };
vi.stubGlobal("JsProxy", { gpsCoorType: () => "bd09ll", isProductPhone: () => native.isProduct });

// Node breaks down when a test ends while it makes a key
vi.spyOn(crypto.subtle, "generateKey").mockRejectedValue(new Error("No key"));

let watcher: { success: PositionCallback; failure: PositionErrorCallback } | undefined;
/** Where the phone is when it is asked once. */
let here: Partial<GeolocationCoordinates> | undefined;
vi.stubGlobal("phoneBridge", {
  on() {},
  geolocation: () => ({
    watchPosition(success: PositionCallback, failure: PositionErrorCallback) {
      watcher = { success, failure };
      return 1;
    },
    clearWatch() {
      watcher = undefined;
    },
    getCurrentPosition(success: PositionCallback, failure: PositionErrorCallback) {
      if (here) success({ coords: here } as GeolocationPosition);
      else failure({ code: 3 } as GeolocationPositionError);
    },
  }),
});

/** The server's side: what it has got, and whether it answers. */
const server = {
  isThere: true,
  refusal: undefined as Error | undefined,
  parts: [] as MyRoadLineInfo[],
  trips: [] as MyRoadLineInfo[],
  exp: [] as string[],
};
const answer = <T>(callback: AsyncCallback<T>, act: () => T) =>
  setTimeout(() => (server.isThere ? callback.onSuccess(act()) : callback.onFailure(new Error("No answer"))), 100);
const countOf = (parts: MyRoadLineInfo[]) => new Set(parts.map(({ lineId }) => lineId)).size;
const roads = {
  getRoadLineNum: vi.fn((key: string, callback: AsyncCallback<number>) =>
    server.refusal
      ? callback.onFailure(server.refusal)
      : answer(callback, () => countOf(key.startsWith("My") ? server.parts : server.trips)),
  ),
  uploadMyRoadLine: (part: MyRoadLineInfo, callback: AsyncCallback<number>) =>
    server.refusal ? callback.onFailure(server.refusal) : answer(callback, () => server.parts.push(part)),
  shareMyRoadLine: (part: MyRoadLineInfo, callback: AsyncCallback<number>) =>
    answer(callback, () => server.trips.push(part)),
};
vi.doMock("../core/MyRPC", () => ({
  getRoadRemoteService: () => roads,
  getUserRemoteService: () => ({
    newExp: (kind: string, _: null, callback: AsyncCallback<number>) => answer(callback, () => server.exp.push(kind)),
  }),
}));

let street: string | undefined;
vi.doMock("../../../platform/map/geocoder", () => ({
  getLocation: async () =>
    street && { addressComponents: { city: "Varnholt市", province: "Treskan省", district: "", street } },
}));

let MyLocationInfo: typeof import("./MyLocationInfo");
let MyFactoryImpl: typeof import("../core/MyFactoryImpl");
let MySession: typeof import("../core/MySession");
let RoadLeftEvent: typeof import("../core/RoadLeftEvent");

const user = UUser.of({ userId: 7 });
let driven = 0;

beforeEach(async () => {
  vi.useFakeTimers({ now: new Date("2027-01-01T08:00:00+08:00") });
  vi.resetModules();
  vi.stubGlobal("localStorage", new MemoryStorage());
  MyLocationInfo = await import("./MyLocationInfo");
  MyFactoryImpl = await import("../core/MyFactoryImpl");
  MySession = await import("../core/MySession");
  RoadLeftEvent = await import("../core/RoadLeftEvent");
  Object.assign(server, { isThere: true, parts: [], trips: [], exp: [] });
  watcher = undefined;
  here = undefined;
  street = "滨江东路";
  driven = 0;
  MySession.setUser(user);
  MyFactoryImpl.goTo(new LocationPlace("SetupRoadSpeedView"));
});

const coordsAt = (metres: number, values: Partial<GeolocationCoordinates> = {}) => ({
  longitude: 110,
  latitude: 30 + metres / 111_195,
  accuracy: 20,
  altitude: null,
  altitudeAccuracy: null,
  heading: 0,
  speed: 0,
  ...values,
});

async function locate(values?: Partial<GeolocationCoordinates>) {
  watcher?.success({ coords: coordsAt(driven, values), timestamp: Date.now() } as GeolocationPosition);
  await vi.advanceTimersByTimeAsync(0);
}

/** Drives at 10 m/s, with a position every 2 s. */
async function drive(seconds: number) {
  for (let second = 0; second < seconds; second += 2) {
    await locate();
    driven += 20;
    await vi.advanceTimersByTimeAsync(2000);
  }
}

const pointsOf = (parts: MyRoadLineInfo[]) => parts.map(({ packedPoints }) => packedPoints?.split("#").length);
const idsOf = (parts: MyRoadLineInfo[]) => parts.map(({ lineId }) => lineId);

describe("which positions count", () => {
  const first = { accuracy: 20, heading: 90 };
  test.each([
    { name: "one that is exact enough", next: { accuracy: 100 }, after: 2000, points: 2 },
    { name: "not a coarse one", next: { accuracy: 100.5 }, after: 2000, points: 1 },
    { name: "not one right after the first", next: {}, after: 1400, points: 1 },
  ])("$name", async ({ next, after, points }) => {
    MyLocationInfo.startRouteRecording();
    await locate(first);
    driven = 20;
    await vi.advanceTimersByTimeAsync(after);
    await locate(next);
    expect(MyLocationInfo.recording?.points).toHaveLength(points);
    // A heading of 0 is none
    expect(MyLocationInfo.heading).toBe(90);
  });

  test("a coarse one where there is no other, but not for the drive", async () => {
    MyLocationInfo.startRouteRecording();
    const heard = vi.fn();
    MyLocationInfo.onFix(heard);
    await locate({ accuracy: 800 });
    expect(MyLocationInfo.recording?.points).toEqual([]);
    expect(heard).toHaveBeenCalledWith({ isFirst: true });
  });

  test("each only once, however long the phone is silent then", async () => {
    MyLocationInfo.startRouteRecording();
    await locate({ accuracy: 100 });
    await vi.advanceTimersByTimeAsync(60_000);
    expect(MyLocationInfo.recording?.points).toHaveLength(1);
  });

  test.each([
    { name: "position", next: () => locate() },
    { name: "time-out", next: () => watcher?.failure({ code: 3 } as GeolocationPositionError) },
  ])("none once nothing needs them: the next $name ends the watch", async ({ next }) => {
    MyLocationInfo.startWatch();
    await locate();
    MyFactoryImpl.goTo(new SettingPlace("SetupAboutView"));
    await next();
    expect(watcher).toBeUndefined();
  });

  test("they tell the city every ten minutes; without an answer it stays, and a test build is always in one place", async () => {
    MyLocationInfo.startWatch();
    await locate();
    expect([MyLocationInfo.city, MyLocationInfo.province]).toEqual(["Varnholt市", "Treskan省"]);
    const waitTenMinutes = async () => {
      await vi.advanceTimersByTimeAsync(590_000);
      await locate();
      await vi.advanceTimersByTimeAsync(10_000);
    };
    street = undefined;
    await waitTenMinutes();
    expect(MyLocationInfo.city).toBe("Varnholt市");
    street = "滨江东路";
    native.isProduct = false;
    await waitTenMinutes();
    expect([MyLocationInfo.city, MyLocationInfo.province]).toEqual(["Dremmick市", "Corvale省"]);
    native.isProduct = true;
  });

  test("after a refusal the phone is asked again, and a drive without any ends and makes room for the next", async () => {
    MyLocationInfo.startRouteRecording();
    const before = MyLocationInfo.recording;
    const refuse = () => watcher?.failure({ code: 1 } as GeolocationPositionError);
    refuse();
    expect(watcher).toBeUndefined();
    await vi.advanceTimersByTimeAsync(5000);
    expect(watcher).toBeDefined();
    expect(MyLocationInfo.recording).toBe(before);
    await vi.advanceTimersByTimeAsync(300_000);
    refuse();
    expect(MyLocationInfo.recording).not.toBe(before);
    expect(MyLocationInfo.recording).toBeDefined();
  });
});

describe("a drive", () => {
  const placeOf = (drive: typeof MyLocationInfo.recording) =>
    Math.round((Number(drive?.points.at(-1)?.latitude) - 30) * 111_195);

  test.each([
    { name: "a sleep of the phone on a fast road", metres: 12_000, minutes: 10 },
    { name: "a jump to another part of the city", metres: 5000, minutes: 0 },
  ])("begins anew half a minute after $name, and a shared trip goes on there", async ({ metres, minutes }) => {
    MyLocationInfo.startRouteRecording();
    await locate();
    MyLocationInfo.startTripSharing();
    await drive(20);
    const { recording, sharing } = MyLocationInfo;
    driven += metres;
    vi.setSystemTime(Date.now() + minutes * 60_000);
    await drive(30);
    expect(MyLocationInfo.recording).toBe(recording);
    await drive(4);
    const last = driven - 20;
    expect(MyLocationInfo.recording).not.toBe(recording);
    expect(placeOf(MyLocationInfo.recording)).toBe(last);
    expect(MyLocationInfo.sharing).toBe(sharing);
    // Those who follow the trip see the newest point
    const newest = sharing?.points.reduce((a, b) => (Number(b.timestamp) > Number(a.timestamp) ? b : a));
    expect(Math.abs(Math.round((Number(newest?.latitude) - 30) * 111_195) - last)).toBeLessThanOrEqual(20);
  });

  test.each([40, -40, 300, -300, 3600, -3600])(
    "doesn't notice that the phone's clock is moved by %i s",
    async (seconds) => {
      MyLocationInfo.startRouteRecording();
      await drive(60);
      vi.setSystemTime(Date.now() + seconds * 1000);
      await drive(60);
      const { recording } = MyLocationInfo;
      MyLocationInfo.endRouteRecording();
      await vi.advanceTimersByTimeAsync(1000);
      expect(countOf(server.parts)).toBe(1);
      expect(server.parts.at(-1)).toMatchObject({ totalTime: "118" });
      expect(Math.round(recording?.distance ?? 0)).toBe(1180);
      const ways = recording?.points.map(({ latitude }) => Number(latitude));
      expect(ways).toEqual(ways?.toSorted((a, b) => a - b));
    },
  );

  test("keeps its own time where another ends, though the phone's clock was put right in between", async () => {
    MyLocationInfo.startRouteRecording();
    await drive(60);
    const { recording } = MyLocationInfo;
    vi.setSystemTime(Date.now() + 3_600_000);
    await drive(20);
    here = coordsAt(driven);
    // Somewhere else, so that the next one begins
    driven += 20_000;
    await drive(36);
    expect(MyLocationInfo.recording).not.toBe(recording);
    expect(Number(recording?.endTime) - Number(recording?.startTime)).toBeLessThan(120_000);
    const [first] = MyLocationInfo.recording?.points ?? [];
    expect(Date.now() - Number(first?.timestamp)).toBeLessThan(10_000);
  });

  test("doesn't lead back when the phone wakes up with old positions", async () => {
    MyLocationInfo.startRouteRecording();
    await drive(20);
    const before = Date.now();
    await vi.advanceTimersByTimeAsync(300_000);
    driven += 3000;
    for (const timestamp of [before - 20_000, before + 500, before + 1000])
      watcher?.success({ coords: coordsAt(0), timestamp } as GeolocationPosition);
    await drive(4);
    expect(placeOf(MyLocationInfo.recording)).toBe(driven - 20);
    expect(Math.round(MyLocationInfo.recording?.distance ?? 0)).toBe(driven - 20);
  });

  test.each([2, 20])("ends in a garage, where the phone tells only roughly where it is, every %i s", async (pause) => {
    MyLocationInfo.startRouteRecording();
    await drive(20);
    const { recording } = MyLocationInfo;
    for (let seconds = 0; seconds < 320; seconds += pause) {
      await locate({ accuracy: 800 });
      await vi.advanceTimersByTimeAsync(pause * 1000);
    }
    expect(MyLocationInfo.recording).not.toBe(recording);
  });

  test("stays one when a single position is wrong", async () => {
    MyLocationInfo.startRouteRecording();
    await drive(20);
    const { recording } = MyLocationInfo;
    await locate({ latitude: 30.2 });
    await drive(40);
    await locate({ latitude: 30.2 });
    await drive(4);
    expect(MyLocationInfo.recording).toBe(recording);
  });

  test.each([
    { name: "in its place", drift: 0, point: -1 },
    { name: "nearly there", drift: 5, point: 180 },
  ])("leads where it did while the car stands at a red light, $name", async ({ drift, point }) => {
    MyLocationInfo.startRouteRecording();
    await drive(20);
    await locate();
    await vi.advanceTimersByTimeAsync(31_000);
    driven -= drift;
    await locate();
    expect(MyLocationInfo.recording?.points.at(-1)?.heading).toBe(point);
    expect(MyLocationInfo.recording?.heading).toBe(0);
  });

  test("goes to the server every minute; what fails goes with the next part, and the end has its street", async () => {
    MyLocationInfo.startRouteRecording();
    await drive(62);
    server.isThere = false;
    await drive(60);
    server.isThere = true;
    await drive(60);
    here = coordsAt(driven);
    MyFactoryImpl.goTo(new SettingPlace("SetupAboutView"));
    RoadLeftEvent.fire();
    await vi.advanceTimersByTimeAsync(1000);
    const points = pointsOf(server.parts);
    expect(points).toHaveLength(3);
    expect(points.reduce((sum = 0, count = 0) => sum + count)).toBe(92);
    expect(new Set(idsOf(server.parts))).toEqual(new Set(["7_20270101_0001"]));
    expect(server.parts[0]).toMatchObject({ startStreet: "滨江东路", endStreet: null });
    expect(server.parts.at(-1)).toMatchObject({ endStreet: "滨江东路", totalTime: "182" });
    expect(MyLocationInfo.recording).toBeUndefined();
  });

  test("goes without its street when nobody knows it", async () => {
    street = undefined;
    MyLocationInfo.startRouteRecording();
    await drive(122);
    expect(server.parts.map(({ startStreet }) => startStreet)).toEqual([null, null]);
  });

  test("that ends in a garage waits for the network and for its name, and the next one comes after it", async () => {
    server.isThere = false;
    MyLocationInfo.startRouteRecording();
    await drive(40);
    MyLocationInfo.endRouteRecording();
    MyLocationInfo.startRouteRecording();
    await drive(40);
    expect(server.parts).toEqual([]);
    server.isThere = true;
    await drive(80);
    expect(idsOf(server.parts)).toEqual(expect.arrayContaining(["7_20270101_0001", "7_20270101_0002"]));
    expect(MyLocationInfo.recording?.lineId).toBe("7_20270101_0002");
  });

  test.each([
    { name: "shorter than 100 m", seconds: 8, who: user },
    { name: "of a guest, even if he logs in on the way,", seconds: 130, who: undefined },
  ])("$name never goes there", async ({ seconds, who }) => {
    MySession.setUser(who);
    MyLocationInfo.startRouteRecording();
    await drive(seconds);
    expect(MyLocationInfo.recording?.lineId).toBe(`${who ? 7 : "游客"}_20270101_0001`);
    if (!who) MySession.setUser(user);
    // The map is still there, and without a recording it has no roads
    expect(MyLocationInfo.recording?.userId).toBe(7);
    MyLocationInfo.endRouteRecording();
    await vi.advanceTimersByTimeAsync(120_000);
    expect(server.parts).toEqual([]);
  });

  test("ends with its user's session, not with a change of his record", async () => {
    MyLocationInfo.startRouteRecording();
    await drive(20);
    MySession.setUser(UUser.of({ userId: 7, userName: "小路" }));
    expect(MyLocationInfo.recording).toBeDefined();
    MySession.setUser(undefined);
    expect(MyLocationInfo.recording).toBeUndefined();
    await vi.advanceTimersByTimeAsync(5000);
    expect(idsOf(server.parts)).toEqual(["7_20270101_0001"]);
  });

  test("lies on the phone after a minute, also when no answer comes and it has no name", async () => {
    server.isThere = false;
    MyLocationInfo.startRouteRecording();
    await drive(62);
    const [{ load }, { UnsentDrives }] = await Promise.all([
      import("../core/LocalRecordStore"),
      import("./UnsentDrives"),
    ]);
    expect(load(UnsentDrives)?.list).toMatchObject([{ userId: 7, lineId: null }]);
    server.isThere = true;
    await drive(58);
    // Named, and its first part is on the way: the app's next run must go on under that name
    await vi.advanceTimersByTimeAsync(150);
    expect(server.parts).toEqual([]);
    expect(load(UnsentDrives)?.list).toMatchObject([{ lineId: "7_20270101_0001" }]);
  });

  test.each([
    { name: "takes", isThere: true },
    { name: "names", isThere: false },
  ])("that the server $name only for its own user waits for his next login", async ({ isThere }) => {
    server.isThere = isThere;
    MyLocationInfo.startRouteRecording();
    await drive(20);
    server.isThere = true;
    roads.getRoadLineNum.mockClear();
    // That of the app's present run
    const { WebTransException } = await import("../../shared/wire/WebTransException");
    server.refusal = new WebTransException(MyTransCode.未登录.code, "");
    MySession.setUser(undefined);
    await vi.advanceTimersByTimeAsync(130_000);
    expect(server.parts).toEqual([]);
    expect(roads.getRoadLineNum).toHaveBeenCalledTimes(isThere ? 0 : 1);
    server.refusal = undefined;
    MySession.setUser(user);
    await vi.advanceTimersByTimeAsync(1000);
    expect(idsOf(server.parts)).toEqual(["7_20270101_0001"]);
  });

  test("goes out also when a refusal comes only after his next login", async () => {
    server.isThere = false;
    MyLocationInfo.startRouteRecording();
    await drive(20);
    let refuse = () => {};
    const { WebTransException } = await import("../../shared/wire/WebTransException");
    roads.getRoadLineNum.mockImplementationOnce((_, { onFailure }) => {
      refuse = () => onFailure(new WebTransException(MyTransCode.未登录.code, ""));
      return undefined as never;
    });
    MySession.setUser(undefined);
    await vi.advanceTimersByTimeAsync(5000);
    server.isThere = true;
    MySession.setUser(user);
    refuse();
    await vi.advanceTimersByTimeAsync(70_000);
    expect(idsOf(server.parts)).toEqual(["7_20270101_0001"]);
  });

  test("ends after two hours away from the map, and not on it", async () => {
    MyLocationInfo.startRouteRecording();
    await vi.advanceTimersByTimeAsync(7_300_000);
    expect(MyLocationInfo.recording).toBeDefined();
    MyFactoryImpl.goTo(new SettingPlace("SetupAboutView"));
    await vi.advanceTimersByTimeAsync(60_000);
    expect(MyLocationInfo.recording).toBeUndefined();
  });
});

describe("a shared trip", () => {
  const start = async () => {
    const started = MyLocationInfo.startTripSharing();
    await vi.advanceTimersByTimeAsync(500);
    return started;
  };

  test("begins where the phone was last, goes on every 10 s, later every minute, and earns its user points", async () => {
    MyLocationInfo.startWatch();
    await locate();
    driven = 20;
    expect(await start()).toBe(true);
    expect(server.trips[0]?.packedPoints).toMatch(/latitude:30,/);
    expect(MyLocationInfo.sharing?.lineId).toBe("7_20270101_0001");
    await drive(60);
    expect(server.trips).toHaveLength(7);
    await drive(130);
    expect(server.trips).toHaveLength(9);
    // Leaving the map ends neither the trip nor the drive
    MyLocationInfo.startRouteRecording();
    RoadLeftEvent.fire();
    expect([MyLocationInfo.sharing, MyLocationInfo.recording]).not.toContain(undefined);
    MyLocationInfo.endTripSharing();
    await vi.advanceTimersByTimeAsync(1000);
    expect(server.exp).toEqual(["ShareMyRoadLine"]);
  });

  test("keeps the drive going away from the map, and no longer than itself", async () => {
    MyLocationInfo.startWatch();
    await locate();
    await start();
    MyLocationInfo.takeLinkName();
    MyLocationInfo.startRouteRecording();
    MyFactoryImpl.goTo(new SettingPlace("SetupAboutView"));
    RoadLeftEvent.fire();
    expect(MyLocationInfo.recording).toBeDefined();
    MyLocationInfo.endTripSharing();
    await vi.advanceTimersByTimeAsync(0);
    expect([MyLocationInfo.recording, watcher]).toEqual([undefined, undefined]);
  });

  test("tells its end as soon as there is a way to the server", async () => {
    MyLocationInfo.startWatch();
    await locate();
    await start();
    await drive(30);
    server.isThere = false;
    MyLocationInfo.endTripSharing();
    await vi.advanceTimersByTimeAsync(600_000);
    expect(server.trips.at(-1)?.endTime).toBeNull();
    server.isThere = true;
    await vi.advanceTimersByTimeAsync(61_000);
    expect(server.trips.at(-1)?.endTime).not.toBeNull();
  });

  test.each([
    { name: "an exact position", prepare: () => {}, accuracy: 300 },
    { name: "a user", prepare: () => MySession.setUser(undefined), accuracy: 20 },
    { name: "an answer", prepare: () => Object.assign(server, { isThere: false }), accuracy: 20 },
  ])("does not begin without $name", async ({ prepare, accuracy }) => {
    prepare();
    MyLocationInfo.startWatch();
    await locate({ accuracy });
    expect(await start()).toBe(false);
    expect([MyLocationInfo.sharing, server.trips]).toEqual([undefined, []]);
  });

  test("is dropped when its user goes on without having sent the link", async () => {
    MyLocationInfo.startWatch();
    await locate();
    await start();
    MyFactoryImpl.goTo(new RoadVideoPlace("SetupShareRoadView"));
    expect(MyLocationInfo.sharing).toBeDefined();
    MyFactoryImpl.goTo(new LocationPlace("SetupRoadSpeedView"));
    expect(MyLocationInfo.sharing).toBeUndefined();
  });
});
