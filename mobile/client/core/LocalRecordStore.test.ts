import { beforeEach, describe, expect, test, vi } from "vitest";
import * as LocalRecordStore from "./LocalRecordStore";
import { LocalCitys } from "./local/LocalCitys";
import { sentAdvice } from "./local/LocalUserAdviseInfo";
import { LocalUserInfo } from "./local/LocalUserInfo";
import { MemoryStorage } from "./store/MemoryStorage";
import { loadSingle, saveSingle } from "./store/singles";

const key = 'LocalCitys.{"cityList":[]}';
let storage: MemoryStorage;
// Node breaks down when a test ends while it makes a key
vi.spyOn(crypto.subtle, "generateKey").mockRejectedValue(new Error("No key"));

beforeEach(() => {
  storage = new MemoryStorage();
  vi.stubGlobal("localStorage", storage);
});

test("a record keeps the time of its first save", () => {
  const citys = LocalCitys.of({ city: "Varnholt市" });
  vi.useFakeTimers({ now: 1000 });
  expect(LocalRecordStore.save(LocalCitys, citys)).toBe(true);
  vi.setSystemTime(2000);
  LocalRecordStore.save(LocalCitys, citys);
  vi.useRealTimers();

  expect(storage.getItem(key)).toBe('{"city":"Varnholt市","lastModified":"1000","cityList":[]}');
  expect(LocalRecordStore.load(LocalCitys)).toEqual(citys);
  expect(LocalRecordStore.load(LocalCitys)).not.toBe(LocalRecordStore.load(LocalCitys));
  LocalRecordStore.remove(LocalCitys);
  expect(LocalRecordStore.load(LocalCitys)).toBeNull();
});

test("a damaged text is removed and counts as none", () => {
  storage.setItem(key, '{"city":');
  expect(LocalRecordStore.load(LocalCitys)).toBeNull();
  expect(storage.getItem(key)).toBeNull();
});

test("what a full storage refuses is there until the app ends, and the earlier text after that", () => {
  storage = new MemoryStorage(key.length + 2);
  vi.stubGlobal("localStorage", storage);
  storage.setItem(key, "{}");
  const citys = LocalCitys.of({ city: "Varnholt市" });
  expect(LocalRecordStore.save(LocalCitys, citys)).toBe(false);
  expect(LocalRecordStore.load(LocalCitys)).toEqual(citys);
  expect(storage.getItem(key)).toBe("{}");
  LocalRecordStore.remove(LocalCitys);
  expect(LocalRecordStore.load(LocalCitys)).toBeNull();
});

test("without a storage nothing is found, and nothing fails", async () => {
  vi.stubGlobal("localStorage", undefined);
  await LocalRecordStore.open();
  expect(LocalRecordStore.save(LocalCitys, new LocalCitys())).toBe(false);
  expect(LocalRecordStore.save(LocalUserInfo, new LocalUserInfo())).toBe(false);
  expect(LocalRecordStore.load(LocalCitys)).toBeNull();
  expect(LocalRecordStore.load(LocalUserInfo)).toBeNull();
});

describe("records stored one by one", () => {
  const advice = (userId: number | null, adviseId: number | null, adviseText = "") =>
    Object.assign(new sentAdvice(), { userId, adviseId, adviseText });

  test("lie under their ids", () => {
    saveSingle(sentAdvice, advice(1, 23, "one"));
    saveSingle(sentAdvice, advice(12, 3, "other"));
    saveSingle(sentAdvice, advice(12, null, "lost"));
    expect(loadSingle(sentAdvice, advice(1, 23))?.adviseText).toBe("one");
    expect(loadSingle(sentAdvice, advice(12, 3))?.adviseText).toBe("other");
    expect(loadSingle(sentAdvice, advice(12, null))).toBeNull();
  });

  test("are found under the bare ids of earlier versions, if they are the right ones", () => {
    storage.setItem("123.{}", '{"adviseId":23,"userId":1,"adviseText":"old"}');
    expect(loadSingle(sentAdvice, advice(1, 23))?.adviseText).toBe("old");
    expect(loadSingle(sentAdvice, advice(12, 3))).toBeNull();
    expect(storage.getItem("123.{}")).not.toBeNull();
  });
});
