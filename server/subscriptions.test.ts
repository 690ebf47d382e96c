import { expect, test } from "vitest";
import { UUser } from "../mobile/shared/model/UUser";
import { UUserPushType } from "../mobile/shared/model/UUserPushType";
import { UUserVehicleInfo } from "../mobile/shared/model/UUserVehicleInfo";
import { isWanted } from "./subscriptions";

const vehicles = [UUserVehicleInfo.of({ id: 7, hphm: "特A8K356" }), UUserVehicleInfo.of({ id: 8, hphm: "特A5R721" })];
const [on, off] = [0, 1];
const violation = { type: "DZY_WFTX_QEJJ", hphm: "特A8K356" };
const renewal = { type: "JSZ_HZTX_QEJJ" };

test.each([
  ["nothing was ever switched", violation, null, true],
  ["another car's are off", violation, ["DZY_WFTX_QEJJ", 8, off], true],
  ["this car's are off", violation, ["DZY_WFTX_QEJJ", 7, off], false],
  ["this car's are on", violation, ["DZY_WFTX_QEJJ", 7, on], true],
  ["another kind is off", violation, ["JDC_BFTX_QEJJ", 7, off], true],
  ["the licence's are off", renewal, ["JSZ_HZTX_QEJJ", 0, off], false],
  ["the older switch is off", renewal, ["JSZ_HZTX", 0, off], false],
] as const)("whether a reminder goes out when %s", (_, notice, choice, isSent) => {
  const [PushTypeId, InfoId, Status] = choice ?? [];
  const pushTypes = PushTypeId ? [UUserPushType.of({ PushTypeId, InfoId, Status })] : null;
  expect(isWanted(UUser.of({ vehicles, pushTypes }), notice)).toBe(isSent);
});
