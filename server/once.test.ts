import { randomUUID } from "node:crypto";
import { expect, test } from "vitest";
import { SspUploadDataRequest } from "../mobile/shared/model/ssp/SspUploadDataRequest";
import { latestReports } from "./areas/ssp/reports";
import uploads from "./areas/ssp/uploads";
import changes from "./areas/user/changes";
import licences, { bindLicence } from "./areas/user/licences";
import type { Caller } from "./Caller";
import { past } from "./cityTime";
import { openPhone } from "./openPhone";

const { modifyUserName } = changes.methods as Required<typeof changes.methods>;
const { delJSZ, modifyJSZAndDABM } = licences.methods as Required<typeof licences.methods>;

test("who corrects his report and goes back to his first word is believed, and what comes twice is one report", () => {
  const caller = openPhone(randomUUID(), "13800010086");
  const count = latestReports(caller.world).length;
  const times = {
    starttime: past(0, "00:01"),
    time1: past(0, "00:01"),
    time2: past(0, "00:02"),
    time3: past(0, "00:03"),
  };
  const form = { hpzl: "02", road: "会堂街", policecode: "13800010086", pic: "a", pic2: "b", pic3: "c", ...times };
  const report = uploads.forms[SspUploadDataRequest.path];
  for (const hphm of ["特A6C333", "特A7C222", "特A7C222", "特A6C333"]) {
    expect(report?.(caller, { ...form, hphm })).toEqual({ code: "0", status: 0 });
    expect(latestReports(caller.world)[0]?.plate).toBe(hphm);
  }
  expect(latestReports(caller.world)).toHaveLength(count + 1);
});

test.each([
  ["comes after a later one of its phone", "one", 5000, "later"],
  ["comes after one of another phone, whose clock is fast", "other", 5000, "late"],
  ["was sent after the phone's clock was put right", "one", 3_600_000, "late"],
])("a nickname that %s: what counts", (_, browser, ms, name) => {
  const world = randomUUID();
  const [slow, fast] = ["one", browser].map((name) => openPhone(world, "13800010086", name)) as [Caller, Caller];
  if (browser === "one") fast.session = slow.session;
  fast.sentAt = slow.sentAt + ms;
  const id = String(slow.user.userId);
  modifyUserName(fast, id, "later");
  modifyUserName(slow, id, "late");
  expect(slow.user.userName).toBe(name);
});

test("a change that was refused is nobody's last word", () => {
  const caller = openPhone(randomUUID(), "13800010086");
  const change = () => modifyJSZAndDABM(caller, caller.user.phoneNo, "900101199001010020", "900100111111");
  caller.sentAt += 5000;
  expect(change()).toBe("0001");
  caller.sentAt -= 5000;
  expect(change()).toBe("0001");
});

test("a licence that was saved after its deletion stays, and goes when it was deleted last, whichever call comes first", () => {
  const caller = openPhone(randomUUID(), "13800010002");
  const { user } = caller;
  const [jszh, dabh] = ["900101199001010020", "900100111111"];
  const save = () => modifyJSZAndDABM(caller, user.phoneNo, jszh, dabh);
  const saveOtherwise = () => bindLicence(caller, { jszh, dabh });
  const drop = () => delJSZ(caller, user.phoneNo);
  for (const [last, first] of [
    [save, drop],
    [drop, save],
    [saveOtherwise, drop],
  ] as const) {
    caller.sentAt += 5000;
    last();
    caller.sentAt -= 2500;
    first();
    expect(user.jszh).toBe(last === drop ? null : jszh);
    caller.sentAt += 5000;
  }
});
