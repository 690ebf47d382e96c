import { expect, test } from "vitest";
import { JszResponse } from "../../shared/model/JszResponse";
import { TraffRecord } from "../../shared/model/TraffRecord";
import { TraffPlace } from "../core/places";
import { amountOf, cameraParams, decisionParams } from "./fineOrder";

const violation = TraffRecord.of({
  hphm: "特A8K356",
  hpzl: "02",
  xh: "9001",
  jdsbh: "417",
  dsr: "何大勇",
  zjhm: "9001011975",
  wfjfs: "3",
  fkje: "20000",
  znj: "5000",
  fxjg: "900101",
  cljg: "900100",
  wfxw: "1208",
  custom: "c",
});
const taker = JszResponse.of({ sfzmhm: "9001011988", dabh: "900100123456", xm: "林小路", dh: "138", zjcx: "C1" });
const order = { violation, businessName: "驾驶证", cardNo: "6200000000000005", cllx: "K33" };
const namesOf = (params: Map<string, unknown>) => [...params.keys()].join(" ");

test("a decision's fine and a camera's fine tell the server what it wants to know of each", () => {
  const decision = decisionParams(order);
  expect(namesOf(decision)).toBe(
    "Cllx Amount Hphm Hpzl Jdsbh Dsr Zjhm Fkje Znj Fxjg Cljg Cljgmc Clsj Wfxw Wfxwmc Wfsj Wfdz Wfjfs Zqmj Cardno ClientVersion",
  );
  expect(decision.get("Amount")).toBe(25000);
  expect(decision.get("Dsr")).toBe("何大勇");
  const ofList = {
    ...order,
    violation: TraffRecord.of({ ...violation, wflx: "1" }),
    list: new TraffPlace("SetupSurveilListView"),
  };
  expect(namesOf(decisionParams(ofList))).toBe(
    "Amount Hphm Hpzl Jdsbh Dsr Zjhm Fkje Znj Fxjg Cljg Clsj Wfxw Wfxwmc Wfsj Wfdz Wfjfs Zqmj Cardno",
  );
  const camera =
    "Amount Hphm Hpzl Cllx Xh Jdsbh Fxjg Cljg Cljgmc Wfxw Wfjfs Wfxwmc Wfsj Wfdz IsVehicle Zqmj Cardno Custom";
  expect(namesOf(cameraParams(order))).toBe(`${camera} ClientVersion`);
  const taken = cameraParams({ ...order, taker });
  expect(namesOf(taken)).toBe(
    `${camera} Jszh Dabh Fzjg Zjcx Dsr Zsxzqh Zsxxdz Dh Lxfs UserName UJszh UDabh ClientVersion`,
  );
  expect([taken.get("Dsr"), taken.get("UserName"), taken.get("UJszh")]).toEqual(["林小路", "林小路", "9001011988"]);
});

test.each([
  ["20000", "500", 20500],
  ["20000", " ", 20000],
  ["0", null, 0],
  ["", "500", Number.NaN],
  [null, null, Number.NaN],
  ["200.5", "0", Number.NaN],
  ["20000", "late", Number.NaN],
])("a fine of %j with a late fee of %j comes to %j", (fkje, znj, amount) => {
  expect(amountOf(TraffRecord.of({ fkje, znj }))).toBe(amount);
});
