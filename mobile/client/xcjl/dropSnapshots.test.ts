import { expect, test, vi } from "vitest";
import * as LocalRecordStore from "../core/LocalRecordStore";
import { LocalCitys } from "../core/local/LocalCitys";
import { LocalUserInfo } from "../core/local/LocalUserInfo";
import { MemoryStorage } from "../core/store/MemoryStorage";
import { dropSnapshots } from "./dropSnapshots";

// Node breaks down when a test ends while it makes a key
vi.spyOn(crypto.subtle, "generateKey").mockRejectedValue(new Error("No key"));

test("the oldest snapshots make room, whoever's they are, also for a login, and for what was refused before", () => {
  const storage = new MemoryStorage(51_000);
  vi.stubGlobal("localStorage", storage);
  const keys = ['3MiravEventPointInfo1.{"events":[]}', '4MiravEventPointInfo2.{"events":[]}'] as const;
  for (const [i, key] of keys.entries()) {
    const events = Array.from({ length: 24 }, (_, age) => ({
      smallPic: "p".repeat(1000),
      eventtime: `${24 - age + 6 * i}`,
    }));
    storage.setItem(key, JSON.stringify({ events }));
  }
  const counts = () => keys.map((key) => JSON.parse(String(storage.getItem(key))).events.length);
  expect(LocalRecordStore.save(LocalCitys, LocalCitys.of({ city: "x".repeat(10_000) }))).toBe(false);
  LocalRecordStore.makeRoomWith(dropSnapshots);
  expect(storage.getItem('LocalCitys.{"cityList":[]}')).toContain("x");
  expect(counts()).toEqual([12, 24]);
  expect(LocalRecordStore.save(LocalUserInfo, LocalUserInfo.of({ phoneno: "1".repeat(9000) }))).toBe(true);
  expect(counts()).toEqual([12, 12]);
});
