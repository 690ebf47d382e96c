import { expect, test } from "vitest";
import { TraffRecord } from "../../shared/model/TraffRecord";
import { UserStatus } from "../../shared/model/UserStatus";
import { UUser } from "../../shared/model/UUser";
import * as MySession from "../core/MySession";
import { canHandle } from "./canHandle";

test.each([
  ["1", "0", true, true],
  ["2", "3", true, true],
  ["3", "0", false, false],
  ["4", "0", false, false],
  ["5", "0", true, true],
  ["5", "3", false, true],
  ["5", "", false, true],
])("kind %s with %s points: %s, for a verified user %s", (wflx, wfjfs, forAll, forVerified) => {
  const violation = TraffRecord.of({ wflx, wfjfs });
  const ask = (status: number) => {
    MySession.setUser(UUser.of({ userId: 1, status }));
    return canHandle(violation);
  };
  expect([ask(UserStatus.未激活), ask(UserStatus.实名)]).toEqual([forAll, forVerified]);
});
