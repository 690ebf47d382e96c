import { beforeEach, expect, test, vi } from "vitest";
import type { KeptFiles } from "../../../platform/phone/phone";
import { DrivingRecordInfoNew } from "../../shared/model/DrivingRecordInfoNew";
import { UUser } from "../../shared/model/UUser";
import { MemoryStorage } from "../core/store/MemoryStorage";

/** Ends the transfer that runs. */
let arrive = () => {};
const files = new Set<string>();
const keptFiles: KeptFiles = {
  async fetch(_, path, onProgress) {
    onProgress(42);
    await new Promise<void>((resolve) => {
      arrive = resolve;
    });
    files.add(path);
  },
  open: async (path) => (files.has(path) ? { address: path, close() {} } : undefined),
  delete: async (path) => void files.delete(path),
  clear: async () => files.clear(),
};
vi.stubGlobal("phoneBridge", { keptFiles });
const MySession = await import("../core/MySession");
const filmSaves = await import("./filmSaves");
const XcjlStoreUtil = await import("./XcjlStoreUtil");

const film = (id: number, values: Partial<DrivingRecordInfoNew> = {}) =>
  DrivingRecordInfoNew.of({ id, sourcePath: `9001/2024051708051${id}.mp4`, ...values });
const stored = () => XcjlStoreUtil.loadRecordStore()?.videoListNew ?? [];
const untilEnd = () =>
  new Promise<void>((resolve) => {
    const stop = filmSaves.onChange((hasEnded) => {
      if (!hasEnded) return;
      stop();
      resolve();
    });
  });

beforeEach(() => {
  vi.stubGlobal("localStorage", new MemoryStorage());
  files.clear();
  MySession.setUser(UUser.of({ userId: 7, userName: "林小路" }));
});

test.each([
  ["9001/20240517080512.mp4", "2024-05-17 08:05:12"],
  ["9001/20240517080512_1.mp4", "2024-05-17 08:05:12"],
  ["202405170805.mp4", "2024-05-17 08:05:"],
  ["20240517.mp4", "2024-05-17 "],
  ["mirror.1/20240517080512.mp4", ""],
  ["mirror_1/20240517080512.mp4", ""],
  ["20240517080512", ""],
  [null, ""],
])("the file %s is of %o", (path, time) => {
  expect(XcjlStoreUtil.uploadTimeFromPath(path)).toBe(time);
});

test("films stand newest first, those without a whole time last", () => {
  const times = ["2024-05-17 08:05:", "2024-05-16 10:00:00", "", "2024-05-17 08:05:12"];
  const films = times.map((uploadTime, id) => film(id, { uploadTime }));
  expect(XcjlStoreUtil.newestFirst(films).map(({ id }) => id)).toEqual([3, 1, 0, 2]);
});

test("what the phone knows of a film stays, also when the server has it no longer", () => {
  expect(XcjlStoreUtil.mergeFetchedRecords([])).toBe(false);
  expect(XcjlStoreUtil.loadRecordStore()).toBeNull();
  XcjlStoreUtil.mergeFetchedRecords([film(1), film(2)]);
  XcjlStoreUtil.changeRecord(film(1), { localSourcePath: "1a.mp4" });
  expect(XcjlStoreUtil.mergeFetchedRecords([film(3), film(1, { carNo: "other" })])).toBe(true);
  expect(stored().map(({ id, carNo, localSourcePath }) => [id, carNo, localSourcePath])).toEqual([
    [2, null, null],
    [1, null, "1a.mp4"],
    [3, null, null],
  ]);
});

test("a film is kept once it has come as a whole, and under another nickname, too", async () => {
  // One that the end of the app cut off
  XcjlStoreUtil.mergeFetchedRecords([film(1)]);
  XcjlStoreUtil.changeRecord(film(1), { ptc: "42%" });
  const states = () => stored().map((film) => filmSaves.stateOf(film));
  expect(states()).toEqual([{ is: "elsewhere" }]);

  // Seen from the server it is kept without a word, until the user asks for that himself
  const end = untilEnd();
  filmSaves.save(film(1), { address: "/files/1.mp4" });
  expect(states()).toEqual([{ is: "elsewhere" }]);
  filmSaves.save(film(1));
  expect(states()).toEqual([{ is: "saving", percent: 42 }]);
  arrive();
  await end;
  expect(states()).toEqual([{ is: "kept" }]);

  MySession.changeUser({ userName: "小路" });
  expect(stored()).toEqual([]);
  XcjlStoreUtil.mergeFetchedRecords([film(1)]);
  expect(states()).toEqual([{ is: "kept" }]);
});

test("a film that is deleted while it is saved doesn't come back, and leaves no file", async () => {
  XcjlStoreUtil.mergeFetchedRecords([film(8), film(9)]);
  const end = untilEnd();
  filmSaves.save(film(8), { address: "/files/8.mp4" });
  await filmSaves.remove(film(8));
  arrive();
  await end;
  // A list that was on its way
  XcjlStoreUtil.mergeFetchedRecords([film(8), film(9)]);
  expect(stored().map(({ id }) => id)).toEqual([9]);
  expect(files).toEqual(new Set());
  // A city that has begun anew
  const { user } = MySession;
  MySession.setUser(undefined);
  MySession.setUser(user);
  XcjlStoreUtil.mergeFetchedRecords([film(8), film(9)]);
  expect(stored().map(({ id }) => id)).toEqual([9, 8]);
});

test("a film that has come while the user was asked isn't fetched again", async () => {
  XcjlStoreUtil.mergeFetchedRecords([film(1)]);
  const fetch = vi.spyOn(keptFiles, "fetch");
  for (const address of ["/files/1.mp4", "/files/1.mp4"]) {
    const end = untilEnd();
    filmSaves.save(film(1), { address });
    arrive();
    await end;
  }
  expect(fetch).toHaveBeenCalledTimes(1);
});

test("the films of somebody who has left the phone go with their copies, those of a namesake stay", async () => {
  const end = untilEnd();
  XcjlStoreUtil.mergeFetchedRecords([film(1)]);
  filmSaves.save(film(1), { address: "/files/1.mp4" });
  arrive();
  await end;
  MySession.setUser(UUser.of({ userId: 8, userName: "林小路" }));
  expect(stored()).toEqual([]);
  MySession.changeUser({ userName: "小路" });
  XcjlStoreUtil.mergeFetchedRecords([film(2)]);
  await filmSaves.removeAllOf(7);
  expect([stored().map(({ id }) => id), files]).toEqual([[2], new Set()]);
  XcjlStoreUtil.mergeFetchedRecords([film(1)]);
  expect(stored().map(({ localSourcePath }) => localSourcePath)).toEqual([null, null]);
});
