import { expect, test, vi } from "vitest";
import { AllRoadInfo } from "../../shared/model/AllRoadInfo";
import { Address } from "../../shared/model/baidu/Address";
import * as LocalRecordStore from "../core/LocalRecordStore";
import { MemoryStorage } from "../core/store/MemoryStorage";
import { areaRoads } from "./areaRoads";

vi.stubGlobal("localStorage", new MemoryStorage());
vi.mock("../core/rpc/answerOf", () => ({ answerOf: async () => [AllRoadInfo.of({ clientRoadLineTime: 2 })] }));
vi.mock("./MyLocationInfo", () => ({ needRouteId: async () => {}, recording: { lineId: "1_20270101_0001" } }));
const RoadSpeedDB = await import("./RoadSpeedDB");

test("stored roads hold as long as the server said with them, until it says something else", async () => {
  const isKnown = (district: string, clientRoadLineTime: number, age: number) => {
    const area = { province: null, city: null, district };
    const lastModified = new Date(Date.now() - age * 60_000);
    LocalRecordStore.save(areaRoads, AllRoadInfo.of({ ...area, clientRoadLineTime, lastModified }), area);
    return RoadSpeedDB.get(Address.of(area)) !== undefined;
  };
  expect([isKnown("东岭区", 60, 40), isKnown("云桥区", 1, 5), isKnown("北原区", 0, 5)]).toEqual([true, false, true]);
  await RoadSpeedDB.load([new Address()]);
  expect([isKnown("滨江区", 60, 40), isKnown("望岳区", 1, 1.5)]).toEqual([false, true]);
});
