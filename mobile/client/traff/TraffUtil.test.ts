import { beforeEach, expect, test, vi } from "vitest";
import { QuerySurveilRequest } from "../../shared/model/QuerySurveilRequest";
import { QuerySurveilResponse } from "../../shared/model/QuerySurveilResponse";
import { TraffRecord } from "../../shared/model/TraffRecord";
import { UserStatus } from "../../shared/model/UserStatus";
import { UUser } from "../../shared/model/UUser";
import { UUserVehicleInfo } from "../../shared/model/UUserVehicleInfo";
import * as LocalRecordStore from "../core/LocalRecordStore";
import * as MySession from "../core/MySession";
import { MemoryStorage } from "../core/store/MemoryStorage";
import * as TraffUtil from "./TraffUtil";

beforeEach(async () => {
  vi.stubGlobal("localStorage", new MemoryStorage());
  await LocalRecordStore.open();
  MySession.setUser(undefined);
});

test("a plate keeps its place among those that were asked for", () => {
  const save = (hphm: string, ...records: Partial<TraffRecord>[]) =>
    TraffUtil.saveTraffSummary(
      QuerySurveilRequest.of({ hphm }),
      QuerySurveilResponse.of({ traffRecords: records.map((record) => TraffRecord.of(record)) }),
    );
  save("特A1");
  save("特A2", { xh: "1", fkje: "5000" });
  save("特A1", { xh: "1", wfjfs: "3", fkje: "20000", znj: "700" }, { wfjfs: "6", fkje: "5000", znj: "2000" });
  expect(TraffUtil.loadTraffSummary()?.summarys).toMatchObject([
    { hphm: "特A1", count: 2, score: 3, amount: 270 },
    { hphm: "特A2", count: 1, score: 0, amount: 50 },
  ]);
});

test("nobody finds the vehicle that another user has asked for last", () => {
  const request = QuerySurveilRequest.of({ hphm: "特A1" });
  MySession.setUser(UUser.of({ userId: 1, phoneNo: "13900000001" }));
  TraffUtil.saveLastQuery(request);
  TraffUtil.saveTraffSummary(request, QuerySurveilResponse.of({ traffRecords: [] }));
  expect(TraffUtil.loadLastQuery()?.hphm).toBe("特A1");
  MySession.setUser(UUser.of({ userId: 2, phoneNo: "13900000002" }));
  expect(TraffUtil.loadLastQuery()).toBeNull();
});

test("a blank card number leaves the one before", () => {
  expect(TraffUtil.saveCardno("6222")).toBeNull();
  MySession.setUser(UUser.of({ userId: 1, phoneNo: "13900000001" }));
  TraffUtil.saveCardno("6222");
  TraffUtil.saveCardno(" ");
  expect(TraffUtil.loadCardno()).toBe("6222");
});

test("only a verified user has vehicles of his own, which don't count", () => {
  const [b, a, nobodys] = ["b", "a", null].map((ownerJszh) => UUserVehicleInfo.of({ ownerJszh }));
  const vehicles = [b, a, nobodys] as UUserVehicleInfo[];
  MySession.setUser(UUser.of({ userId: 1, jszh: "a", vehicles }));
  expect(TraffUtil.groupVehicles(vehicles)).toEqual({ own: [], followed: [b, a, nobodys] });
  expect(TraffUtil.countSavedVehicles()).toBe(3);
  MySession.setUser(UUser.of({ userId: 1, jszh: "a", vehicles, status: UserStatus.实名 }));
  expect(TraffUtil.groupVehicles(vehicles)).toEqual({ own: [a], followed: [b, nobodys] });
  expect(TraffUtil.countSavedVehicles()).toBe(2);
});
