import { randomUUID } from "node:crypto";
import { expect, test } from "vitest";
import { QuerySurveilRequest } from "../../../mobile/shared/model/QuerySurveilRequest";
import { openPhone } from "../../openPhone";
import calls from "./calls";
import { addViolation } from "./notices";

const { queryTraffs } = calls.methods as Required<typeof calls.methods>;

test("what a camera sees of a lorry stands in the lorry's list, each under a number of its own", () => {
  const guest = openPhone(randomUUID());
  const car = (hpzl: string) => ({ hphm: "特A00009", hpzl });
  for (const _ of "12") addViolation(guest.world, car("01"));
  const seen = queryTraffs(guest, QuerySurveilRequest.of(car("01")))?.traffRecords ?? [];
  expect(new Set(seen.map(({ xh }) => xh)).size).toBe(2);
  expect(() => queryTraffs(guest, QuerySurveilRequest.of(car("02")))).toThrow("您的车辆没有违法");
});
