import { beforeEach, expect, test, vi } from "vitest";
import { MyEventPointReleaseInfo } from "../../shared/model/cb/MyEventPointReleaseInfo";

const HOUR = 3_600_000;
const room = 1000; // characters
const texts = new Map<string, string>();

vi.useFakeTimers({ now: 10 * HOUR });
vi.stubGlobal("localStorage", {
  getItem: (key: string) => texts.get(key) ?? null,
  setItem(key: string, text: string) {
    if (text.length > room) throw new Error("Full");
    texts.set(key, text);
  },
});
const phone = { delFile: vi.fn(), delAllMediaFile: vi.fn() };
vi.stubGlobal("JsProxy", phone);
const { findOwnReports, keepOwnReport, newRecordings } = await import("./ownReports");
const { MyUploadList } = await import("./MyUploadList");
const { MyUploadSoundRecord } = await import("./MyUploadSoundRecord");

const report = (values: Partial<MyEventPointReleaseInfo>) =>
  MyEventPointReleaseInfo.of({ type: 0, userId: "游客", lastModified: new Date(), ...values });
const ago = (ms: number) => new Date(Date.now() - ms);

beforeEach(() => {
  texts.clear();
  vi.clearAllMocks();
});

test.each([
  { name: "a guest's", values: {}, shows: true },
  { name: "another user's", values: { userId: "7" }, shows: false },
  { name: "one that is nearly an hour old", values: { lastModified: ago(HOUR - 1) }, shows: true },
  { name: "one that is an hour old", values: { lastModified: ago(HOUR) }, shows: false },
  { name: "one of no kind", values: { type: null }, shows: false },
])("$name shows: $shows", ({ values, shows }) => {
  keepOwnReport(MyUploadList, report(values));
  expect(findOwnReports()).toHaveLength(Number(shows));
});

test("an old voice goes with its file, and lost files go unless somebody speaks", () => {
  keepOwnReport(MyUploadSoundRecord, report({ type: 7, picture: "old", lastModified: ago(HOUR) }));
  keepOwnReport(MyUploadSoundRecord, report({ type: 7, picture: "new" }));
  expect(findOwnReports().map(({ picture }) => picture)).toEqual(["new"]);
  expect(phone.delFile.mock.calls).toEqual([["old"]]);
  expect(phone.delAllMediaFile).not.toHaveBeenCalled();

  texts.clear();
  newRecordings.add("spoken");
  findOwnReports();
  expect(phone.delAllMediaFile).not.toHaveBeenCalled();
  newRecordings.clear();
  findOwnReports();
  expect(phone.delAllMediaFile).toHaveBeenCalledOnce();
});

test("where the phone is full, the oldest photos make room for a new report", () => {
  for (const name of ["a", "b", "c"]) keepOwnReport(MyUploadList, report({ picture: name.repeat(300) }));
  expect(findOwnReports().map(({ picture }) => picture?.[0])).toEqual([undefined, "b", "c"]);
  keepOwnReport(MyUploadList, report({ picture: "d".repeat(2000) }));
  expect(findOwnReports().map(({ picture }) => picture?.[0])).toEqual([undefined, undefined, undefined, undefined]);
});
