import { randomUUID } from "node:crypto";
import { expect, test } from "vitest";
import { JszRequest } from "../../../mobile/shared/model/JszRequest";
import { QuerySurveilRequest } from "../../../mobile/shared/model/QuerySurveilRequest";
import { findAccount } from "../../accounts";
import type { Caller } from "../../Caller";
import { openPhone } from "../../openPhone";
import { findVehicle } from "../../register";
import calls from "./calls";
import history from "./history";
import checks from "./licenceChecks";
import { violationsOf } from "./violations";

const { queryTraffs } = calls.methods as Required<typeof calls.methods>;
const { queryWfxwDetailByJszh } = history.methods as Required<typeof history.methods>;
const { checkJszInfo, queryJszWithPayTransCode } = checks.methods as Required<typeof checks.methods>;

test("who has read a plate learns of the fines, and not who drove", () => {
  const guest = openPhone(randomUUID());
  const { hphm = null, hpzl = null, zjhm } = violationsOf(guest.world).find(({ zjhm }) => zjhm) ?? {};
  const drivers = (clsbdh: string | null) =>
    queryTraffs(guest, QuerySurveilRequest.of({ hphm, hpzl, clsbdh }))?.traffRecords?.map(({ zjhm }) => zjhm);
  expect(new Set(drivers(null))).toEqual(new Set([null]));
  expect(drivers(findVehicle(guest.world, { hphm, hpzl })?.clsbdh.slice(-6) ?? null)).toContain(zjhm);
});

test("a licence's phone, cards and past are for those who know both its numbers", () => {
  const world = randomUUID();
  const [guest, other] = ["a", "b"].map((browser) => openPhone(world, undefined, browser)) as [Caller, Caller];
  const { jszh = null, dabh = null } = findAccount(guest.world, "13800010086")?.user ?? {};
  const ask = (caller: Caller) => [checkJszInfo(caller, jszh), queryWfxwDetailByJszh(caller, null, jszh)?.size];
  expect(() => queryJszWithPayTransCode(guest, JszRequest.of({ jszh, dabh: "1" }), null)).toThrow("有误");
  expect(ask(guest)).toEqual([null, 0]);
  queryJszWithPayTransCode(guest, JszRequest.of({ jszh, dabh }), null);
  expect(ask(guest)).toEqual([expect.objectContaining({ phoneNo: "13800010086" }), expect.any(Number)]);
  expect(ask(guest)[1]).toBeGreaterThan(0);
  expect(ask(other)).toEqual([null, 0]);
});
