import { expect, test, vi } from "vitest";
import * as LocalRecordStore from "../LocalRecordStore";
import { CarAndJszInfo } from "../local/CarAndJszInfo";
import { MemoryStorage } from "../store/MemoryStorage";
import { leaveNumber, numberPassed, takeNumber } from "./phoneNumbers";

// Node breaks down when a test ends while it makes a key
vi.spyOn(crypto.subtle, "generateKey").mockRejectedValue(new Error("No key"));

test("what lies under a number follows its user to the next one, and is nothing to who gets the number", () => {
  const storage = new MemoryStorage();
  vi.stubGlobal("localStorage", storage);
  const [first, second] = ["13800010086", "13900000001"];
  const cars = (phoneNo: string) => `TraffSummary.{"phoneno":"${phoneNo}","summarys":[]}`;
  const found = (phoneNo: string) => [
    LocalRecordStore.load(CarAndJszInfo, phoneNo)?.hphm,
    storage.getItem(cars(phoneNo)),
  ];
  const gone: number[] = [];
  numberPassed.on((userId) => void gone.push(userId));

  takeNumber(35, first);
  LocalRecordStore.save(CarAndJszInfo, CarAndJszInfo.of({ hphm: "特A8K356" }), first);
  storage.setItem(cars(first), "{}");
  takeNumber(35, second);
  expect([found(first), found(second)]).toEqual([
    [undefined, null],
    ["特A8K356", "{}"],
  ]);

  takeNumber(36, second);
  expect([found(second), gone]).toEqual([[undefined, null], [35]]);
  storage.setItem(cars(second), "{}");
  leaveNumber(36, second);
  expect([found(second), gone]).toEqual([
    [undefined, null],
    [35, 36],
  ]);
});
