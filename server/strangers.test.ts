// What nobody may do who knows of others only what he has read somewhere: a phone number, a plate, a licence's number.
import { afterEach, expect, test, vi } from "vitest";
import { ComponentRemoteService } from "../mobile/shared/ComponentRemoteService";
import { EtcRemoteService } from "../mobile/shared/EtcRemoteService";
import { HljsRemoteService } from "../mobile/shared/HljsRemoteService";
import { MobilePayRemoteService } from "../mobile/shared/MobilePayRemoteService";
import { MobilePayRequest } from "../mobile/shared/model/pay/MobilePayRequest";
import { QuerySurveilRequest } from "../mobile/shared/model/QuerySurveilRequest";
import type { QuerySurveilResponse } from "../mobile/shared/model/QuerySurveilResponse";
import type { UUser } from "../mobile/shared/model/UUser";
import { encodeForm } from "../mobile/shared/postForm";
import { TraffRemoteService } from "../mobile/shared/TraffRemoteService";
import { UserRemoteService } from "../mobile/shared/UserRemoteService";
import type { Browser } from "./Browser";
import { serveTests } from "./serveTests";

const openBrowser = serveTests();
/** "123456", as the app sends it. */
const password = "E10ADC3949BA59ABBE56E057F20F883E";
/** Of a resident: what can be read of him, and what only he knows. */
const [phoneNo, plate, jszh] = ["13800010086", "特A8K356", "900101198805200124"];
const [dabh, codeOfCar] = ["900100123456", "012356"];
const strangersPhone = "13800010002";

afterEach(() => {
  vi.useRealTimers();
});

let world = 0;

/** Somebody who is logged in, in a city of his own unless it is named. */
async function logIn(phone = strangersPhone, city = `strangers ${world++}`) {
  const browser = openBrowser(city);
  const user = (await browser.call(UserRemoteService, "login", phone, password, null)) as UUser;
  return { browser, user, city };
}

/** What becomes of an attempt: the server's words, or what it has given away. */
const outcomeOf = (attempt: Promise<unknown>) => attempt.catch((refusal: Error) => refusal.message);

const codeFor = async (browser: Browser, phone: string) => {
  const { codes } = (await (await browser.get("device/state")).json()) as { codes: [string, string][] };
  return new Map(codes).get(phone);
};

const car = (clsbdh: string | null) => QuerySurveilRequest.of({ hphm: plate, hpzl: "02", clsbdh });

async function fineOf(browser: Browser) {
  const { traffRecords } = (await browser.call(TraffRemoteService, "queryTraffs", car(null))) as QuerySurveilResponse;
  return traffRecords?.find(({ xh, wfjfs }) => xh && Number(wfjfs));
}

const payFor = async (browser: Browser, taker: Record<string, string>) => {
  const fine = await fineOf(browser);
  const request = MobilePayRequest.of({
    businessCode: "TRAFF_QE_P_SURVEIL",
    amount: Number(fine?.fkje) + Number(fine?.znj),
    params: new Map(Object.entries({ Xh: fine?.xh ?? "", ...taker })),
  });
  return browser.call(MobilePayRemoteService, "doPay", request);
};

const register = (browser: Browser, { userId, phoneNo }: UUser, licence: string, archive: string) => {
  const nothing = Array.from({ length: 8 }, () => null);
  const id = String(userId);
  const own = [licence, archive, phoneNo, null, null, null];
  return browser.call(HljsRemoteService, "registerMirav", null, id, "我", ...nothing.slice(0, 6), ...own);
};

const askForCode = (browser: Browser) => browser.call(TraffRemoteService, "getVerificationCode", phoneNo, "RETRIEVE");

async function guessCodes(browser: Browser) {
  for (let round = 0; round < 3; round++) {
    await askForCode(browser);
    const wrong = (await codeFor(browser, phoneNo)) === "0000" ? "1111" : "0000";
    for (let guess = 0; guess < 5; guess++)
      await outcomeOf(browser.call(UserRemoteService, "resetpw", phoneNo, "MINE", wrong));
  }
}

test.each<[string, () => Promise<unknown>, expected: unknown]>([
  [
    "finds the code that was sent to another phone",
    async () => {
      const { browser } = await logIn();
      await guessCodes(browser);
      return askForCode(browser);
    },
    expect.stringContaining("验证码输错次数过多，请60分钟后再试"),
  ],
  [
    "finds the end of a car's identification number",
    async () => {
      const { browser } = await logIn();
      for (let guess = 0; guess < 15; guess++)
        await outcomeOf(browser.call(TraffRemoteService, "addUserVeh", car(`00000${guess}`)));
      return browser.call(TraffRemoteService, "queryTraffs", car(codeOfCar));
    },
    expect.stringContaining("车辆识别代码输错次数过多"),
  ],
  [
    "gives his points to another one's licence",
    async () => payFor((await logIn()).browser, { Jszh: jszh, Dabh: "900100000000" }),
    expect.stringContaining("驾驶证号或档案编号有误"),
  ],
  [
    "gives them to him by the number alone",
    async () => payFor((await logIn()).browser, { Jszh: jszh }),
    expect.stringContaining("驾驶证号或档案编号有误"),
  ],
  [
    "settles a camera's fine without a licence that takes the points",
    async () => payFor((await logIn()).browser, {}),
    expect.stringContaining("驾驶证号或档案编号有误"),
  ],
  [
    "is verified by a card that he has made up",
    async () => {
      const { browser } = await logIn();
      await browser.call(UserRemoteService, "saveUesrCardInfo", jszh, "6200000000000088");
      return browser.call(UserRemoteService, "userAuthenticate", jszh, "6200000000000088", "我", dabh);
    },
    expect.stringContaining("信息不符"),
  ],
  [
    "takes another one's licence as a mirror's owner",
    async () => {
      const { browser, user } = await logIn();
      return register(browser, user, jszh, dabh);
    },
    expect.stringContaining("其他账号"),
  ],
  [
    "changes a verified licence as a mirror's owner",
    async () => {
      const { browser, user } = await logIn(phoneNo);
      return register(browser, user, "900101199901010018", "900100111111");
    },
    expect.stringContaining("不能更改"),
  ],
  [
    "sees what a car owes for toll roads, whose plate he has read",
    async () => {
      const { browser } = await logIn();
      await browser.call(TraffRemoteService, "addUserVeh", car(null));
      return browser.call(EtcRemoteService, "queryWHEtcInfo", plate, "02", null);
    },
    null,
  ],
  [
    "puts nonsense into the owner's fines as the time of a report",
    async () => {
      const { browser, user } = await logIn();
      const photos = { pic: "AAAA", pic2: "AAAA", pic3: "AAAA" };
      const report = { hphm: plate, hpzl: "02", road: "云桥路", policecode: String(user.userId), ...photos };
      const send = async (starttime: string) =>
        (await browser.post("ssp/uploadData", encodeForm({ ...report, starttime }))).json();
      return [await send("nonsense"), await send("2026-02-31 10:00:00"), await send("2999-01-01 10:00:00")];
    },
    [{ code: "01" }, { code: "01" }, { code: "01" }],
  ],
  [
    "holds up the server with a long list of cities",
    async () => {
      const names = Array.from({ length: 100_000 }, (_, i) => String.fromCodePoint(0x4e00 + (i % 20_000)) + i);
      const start = process.cpuUsage();
      await openBrowser(`strangers ${world++}`).call(ComponentRemoteService, "loadCityList", names);
      return process.cpuUsage(start).user / 1_000_000 < 20;
    },
    true,
  ],
])("nobody %s", async (_, attempt, expected) => {
  expect(await outcomeOf(attempt())).toEqual(expected);
});

test("who has mistyped a code too often gets a new one after an hour", async () => {
  const { browser } = await logIn();
  await guessCodes(browser);
  vi.useFakeTimers({ toFake: ["Date"], now: Date.now() + 3_600_001 });
  expect(await askForCode(browser)).toBe("0000");
});

test("the owner of a car whose number somebody guesses at still asks for its fines", async () => {
  const { browser, city } = await logIn();
  for (let guess = 0; guess < 15; guess++)
    await outcomeOf(browser.call(TraffRemoteService, "queryTraffs", car(`00000${guess}`)));
  const owner = await logIn(phoneNo, city);
  expect(await owner.browser.call(TraffRemoteService, "queryTraffs", car(codeOfCar))).toBeTruthy();
});
