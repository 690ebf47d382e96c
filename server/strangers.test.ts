// What nobody may do who knows of others only what he has read somewhere: a phone number, a plate, a licence's number.
import { afterEach, expect, test, vi } from "vitest";
import { ComponentRemoteService } from "../mobile/shared/ComponentRemoteService";
import { EtcRemoteService } from "../mobile/shared/EtcRemoteService";
import { HljsRemoteService } from "../mobile/shared/HljsRemoteService";
import { MobilePayRemoteService } from "../mobile/shared/MobilePayRemoteService";
import { Address } from "../mobile/shared/model/baidu/Address";
import { EventPointComment } from "../mobile/shared/model/EventPointComment";
import { JszRequest } from "../mobile/shared/model/JszRequest";
import { MobilePayRequest } from "../mobile/shared/model/pay/MobilePayRequest";
import { QuerySurveilRequest } from "../mobile/shared/model/QuerySurveilRequest";
import type { QuerySurveilResponse } from "../mobile/shared/model/QuerySurveilResponse";
import type { UUser } from "../mobile/shared/model/UUser";
import { UUserPushType } from "../mobile/shared/model/UUserPushType";
import { encodeForm } from "../mobile/shared/postForm";
import { TraffRemoteService } from "../mobile/shared/TraffRemoteService";
import { UserRemoteService } from "../mobile/shared/UserRemoteService";
import { VersionRemoteService } from "../mobile/shared/VersionRemoteService";
import type { Browser } from "./Browser";
import { toDayText, toTimeText } from "./cityTime";
import { password } from "./people";
import { serveTests } from "./serveTests";

const openBrowser = serveTests();
// What can be read of a resident
const phoneNo = "13800010086";
const plate = "特A8K356";
const jszh = "900101198805200124";
// What only he knows
const dabh = "900100123456";
const codeOfCar = "012356";
const registered = toDayText(-970);

const strangersPhone = "13800010002";

afterEach(() => {
  vi.useRealTimers();
});

let world = 0;

/** Somebody who is logged in, in a city of his own unless it is named. */
async function logIn(phone = strangersPhone, city = `strangers ${world++}`) {
  const browser = openBrowser(city);
  return { browser, user: await browser.logIn(phone), city };
}

/** What becomes of an attempt: the server's words, or what it has given away. */
const outcomeOf = (attempt: Promise<unknown>) => attempt.catch((refusal: Error) => refusal.message);

interface Shown {
  codes: [phoneNo: string, code: string][];
  captcha: string;
  waitingPayments: { no: string }[];
  parkingReports: { id: number }[];
}

/** What the desk shows. */
const stateOf = async (browser: Browser): Promise<Shown> => (await browser.get("device/state")).json();

const codeFor = async (browser: Browser, phone: string) => new Map((await stateOf(browser)).codes).get(phone);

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
    "finds the day on which a car was registered, nor with it the end of that number",
    async () => {
      const { browser } = await logIn();
      const ask = async (day: string) => {
        await browser.get("user/validatecode");
        const { captcha } = await stateOf(browser);
        return outcomeOf(browser.call(EtcRemoteService, "queryEtcInfo", plate, "02", day, captcha, true));
      };
      const told = JSON.stringify(await ask(registered));
      for (let day = 10; day < 25; day++) await ask(`2020-01-${day}`);
      return [told.includes(plate), told.includes(codeOfCar), await ask(registered)];
    },
    [true, false, expect.stringContaining("车辆注册日期输错次数过多")],
  ],
  [
    "finds the archive number of a licence",
    async () => {
      const { browser } = await logIn();
      await guessArchiveNumbers(browser);
      return browser.call(TraffRemoteService, "queryJsz", JszRequest.of({ jszh, dabh }));
    },
    expect.stringContaining("档案编号输错次数过多"),
  ],
  [
    "finds it by asking a bank, or by ordering",
    async () => {
      const { browser } = await logIn();
      for (let guess = 10; guess < 18; guess++) {
        await browser.call(TraffRemoteService, "doBankCheck", jszh, `9001001234${guess}`, "6200000000000005");
        await outcomeOf(payFor(browser, { Jszh: jszh, Dabh: `9001001234${guess}` }));
      }
      return payFor(browser, { Jszh: jszh, Dabh: dabh });
    },
    expect.stringContaining("档案编号输错次数过多"),
  ],
  [
    "finds whose a decision is",
    async () => {
      const browser = openBrowser(`strangers ${world++}`);
      const ask = (end: string) => browser.call(TraffRemoteService, "queryPunishBook", "900101190000417", end);
      for (let guess = 30; guess < 45; guess++) await ask(`00${guess}`);
      return ask("0011");
    },
    expect.stringContaining("输错次数过多"),
  ],
  [
    "finds a password",
    async () => {
      const browser = openBrowser(`strangers ${world++}`);
      const enter = (typed: string) => outcomeOf(browser.call(UserRemoteService, "login", phoneNo, typed, null));
      for (let guess = 0; guess < 15; guess++) await enter(`MINE${guess}`);
      return enter(password);
    },
    expect.stringContaining("密码输错次数过多"),
  ],
  [
    "tries one password on all phone numbers",
    async () => {
      const browser = openBrowser(`strangers ${world++}`);
      const enter = (phone: string) => outcomeOf(browser.call(UserRemoteService, "login", phone, password, null));
      for (let guess = 0; guess < 300; guess++) await enter(`139000${10_000 + guess}`);
      return enter(phoneNo);
    },
    expect.stringContaining("密码输错次数过多"),
  ],
  [
    "calculates the next code from others",
    async () => {
      const random = vi.spyOn(Math, "random").mockReturnValue(0.5);
      const { browser } = await logIn();
      const codes = new Set<string | undefined>();
      for (let number = 10; number < 20; number++) {
        await browser.call(TraffRemoteService, "getVerificationCode", `139000000${number}`, "REGISTER");
        codes.add(await codeFor(browser, `139000000${number}`));
      }
      random.mockRestore();
      return codes.size > 1;
    },
    true,
  ],
  [
    "reads a captcha out of its picture's text",
    async () => (await openBrowser(`strangers ${world++}`).get("user/validatecode")).text(),
    expect.not.stringContaining("text"),
  ],
  [
    "sees a licence that a user has opened, by naming his browser like him",
    async () => {
      const { browser, user, city } = await logIn();
      await browser.call(TraffRemoteService, "queryJsz", JszRequest.of({ jszh, dabh }));
      const guest = openBrowser(city, { "traffic-browser": String(user.userId) });
      return guest.call(TraffRemoteService, "checkJszInfo", jszh);
    },
    null,
  ],
  [
    "is verified by an order that costs nothing",
    async () => {
      const { browser } = await logIn();
      const [licence, card] = ["900101199901010018", "6200000000000088"];
      await browser.call(UserRemoteService, "saveUesrCardInfo", licence, card);
      const params = new Map(Object.entries({ Jszh: licence, Cardno: card }));
      const request = MobilePayRequest.of({ businessCode: "MINE", amount: 0, params });
      const order = await browser.call(MobilePayRemoteService, "doPay", request);
      await browser.call(MobilePayRemoteService, "withoutPayAnddoBusiness", request, order);
      return browser.call(UserRemoteService, "userAuthenticate", licence, card, "我", "900100111111");
    },
    expect.stringContaining("信息不符"),
  ],
  [
    "changes a verified licence again and again by deleting it",
    async () => {
      const { browser } = await logIn(phoneNo);
      for (const { no } of (await stateOf(browser)).waitingPayments)
        await browser.post("device/settlePayment", JSON.stringify({ no, name: "Done" }));
      for (let round = 0; round < 2; round++) {
        await browser.call(UserRemoteService, "delJSZ", phoneNo);
        await browser.call(UserRemoteService, "modifyJSZAndDABM", phoneNo, jszh, dabh);
      }
    },
    expect.stringContaining("超过解绑次数"),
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
    "puts a link into the owner's notice as the road of a report",
    async () => {
      const { browser, user, city } = await logIn();
      const photos = { pic: "AAAA", pic2: "AAAA", pic3: "AAAA" };
      const road = "<a href='https://example.com'>点此立即缴款</a>";
      const report = { hphm: plate, hpzl: "02", road, policecode: String(user.userId), ...photos };
      await browser.post("ssp/uploadData", encodeForm({ ...report, starttime: toTimeText() }));
      const [waiting] = (await stateOf(browser)).parkingReports;
      await browser.post("device/acceptReport", JSON.stringify(waiting));
      const owner = await logIn(phoneNo, city);
      const notices = [owner.user, (await logIn(strangersPhone, city)).user].flatMap((user) => user.unreadPushMessages);
      const texts = notices.map((notice) => `${notice?.contentTemplate}${notice?.previewTemplate}`).join();
      return [texts.includes("点此立即缴款"), texts.includes("<")];
    },
    [true, false],
  ],
  [
    "commands the terminal in which the server runs",
    async () => {
      const log = vi.spyOn(console, "log").mockImplementation(() => {});
      const error = vi.spyOn(console, "error").mockImplementation(() => {});
      const browser = openBrowser(`strangers ${world++}`);
      await browser.call(TraffRemoteService, "getVerificationCode", "139\u001b[2J\nText", "REGISTER");
      await browser.call(VersionRemoteService, "logError", "{}", "\u001b[2J\nat here");
      const said = [...log.mock.calls, ...error.mock.calls].join();
      for (const spy of [log, error]) spy.mockRestore();
      return [said.includes("\u001b"), said.includes("139�[2J�Text"), said.includes("\nat here")];
    },
    [false, true, true],
  ],
  [
    "asks for a picture in a size that is none",
    async () =>
      (await openBrowser(`strangers ${world++}`).get("road/geteventpointimage?src=accident-1&size=constructor")).status,
    200,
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
    "sends what would keep the server busy or fill everybody's map",
    async () => {
      const { browser } = await logIn();
      const long = (count: number, one: unknown) => Array.from({ length: count }, () => one);
      const event = EventPointComment.of({ commentId: "1_1_1", content: "x".repeat(5_000_000) });
      const reminder = UUserPushType.of({ PushTypeId: "QEJJ" });
      const shared = Array.from({ length: 5000 }, () => UUserPushType.of({ PushTypeId: "x".repeat(2000) }));
      return Promise.all([
        outcomeOf(browser.call(TraffRemoteService, "getAllRoadLineInfo", long(1_500_000, Address.of({})), "")),
        outcomeOf(browser.call(UserRemoteService, "modifyUserPush", long(300_000, reminder), "")),
        outcomeOf(browser.call(UserRemoteService, "modifyUserPush", shared, "")),
        outcomeOf(browser.call(UserRemoteService, "saveXclkComment", event)),
      ]);
    },
    Array.from({ length: 4 }, () => expect.stringContaining("内容过长")),
  ],
  [
    "fills everybody's map with events",
    async () => {
      const guest = openBrowser(`strangers ${world++}`);
      const report = { type: 3, lng: 110, lat: 30 };
      const send = async (minute: number) =>
        (await guest.post("qorvmobile/uploaddata", encodeForm({ ...report, eventtime: `${minute}` }))).json();
      const answers = await Promise.all(Array.from({ length: 200 }, (_, minute) => send(minute)));
      return answers.filter(({ code }) => code === "0").length;
    },
    30,
  ],
  [
    "keeps others waiting with cities that he makes up",
    async () => {
      const ask = async (city: string) => (await openBrowser(city).get("device/state")).text();
      const known = `strangers ${world++}`;
      // Once the connections are there, all calls arrive together
      await Promise.all(Array.from({ length: 61 }, () => ask(known)));
      let begun = 0;
      const cities = Array.from({ length: 60 }, async () => {
        await ask(`strangers ${world++}`);
        begun++;
      });
      await ask(known);
      const before = begun;
      await Promise.all(cities);
      return before < cities.length / 2;
    },
    true,
  ],
  [
    "holds up the server with a long list of cities",
    async () => {
      const names = Array.from({ length: 100_000 }, (_, i) => String.fromCodePoint(0x4e00 + (i % 20_000)) + i);
      const start = process.cpuUsage();
      await outcomeOf(openBrowser(`strangers ${world++}`).call(ComponentRemoteService, "loadCityList", names));
      return process.cpuUsage(start).user / 1_000_000 < 20;
    },
    true,
  ],
])("nobody %s", async (_, attempt, expected) => {
  expect(await outcomeOf(attempt())).toEqual(expected);
});

const guessArchiveNumbers = async (browser: Browser) => {
  for (let guess = 10; guess < 25; guess++)
    await outcomeOf(browser.call(TraffRemoteService, "queryJsz", JszRequest.of({ jszh, dabh: `9001001234${guess}` })));
};

test("who has mistyped a code too often gets a new one after an hour", async () => {
  const { browser } = await logIn();
  await guessCodes(browser);
  vi.useFakeTimers({ toFake: ["Date"], now: Date.now() + 3_600_001 });
  expect(await askForCode(browser)).toBe("0000");
});

test("who was locked out while the clock was wrong is let in once it is right", async () => {
  const { browser } = await logIn();
  vi.useFakeTimers({ toFake: ["Date"], now: Date.now() + 365 * 24 * 3_600_000 });
  await guessCodes(browser);
  vi.useRealTimers();
  expect(await askForCode(browser)).toBe("0000");
});

test("somebody whose password is guessed at still logs in on his own phone", async () => {
  const { browser, city } = await logIn(phoneNo);
  await browser.call(UserRemoteService, "unLogin");
  const stranger = openBrowser(city);
  for (let guess = 0; guess < 15; guess++)
    await outcomeOf(stranger.call(UserRemoteService, "login", phoneNo, `MINE${guess}`, null));
  expect(await browser.call(UserRemoteService, "login", phoneNo, password, null)).toBeTruthy();
});

test("the owner of a car whose number somebody guesses at still asks for its fines", async () => {
  const { browser, city } = await logIn();
  for (let guess = 0; guess < 15; guess++)
    await outcomeOf(browser.call(TraffRemoteService, "queryTraffs", car(`00000${guess}`)));
  const owner = await logIn(phoneNo, city);
  expect(await owner.browser.call(TraffRemoteService, "queryTraffs", car(codeOfCar))).toBeTruthy();
});

test("neither its owner nor who has opened it is held up by somebody who guesses at a licence", async () => {
  const { browser, city } = await logIn();
  const friend = await logIn("13800010004", city);
  const ask = (by: Browser) => by.call(TraffRemoteService, "queryJsz", JszRequest.of({ jszh, dabh }));
  await ask(friend.browser);
  await guessArchiveNumbers(browser);
  for (const by of [friend.browser, (await logIn(phoneNo, city)).browser]) expect(await ask(by)).toBeTruthy();
});

test("the driver on whom an officer has decided reads it while somebody guesses whose it is", async () => {
  const { browser, city } = await logIn();
  const ask = (by: Browser, end: string) => by.call(TraffRemoteService, "queryPunishBook", "900101190000417", end);
  for (let guess = 30; guess < 45; guess++) await ask(browser, `00${guess}`);
  const driver = await logIn("13800010005", city);
  expect(await ask(driver.browser, "0011")).toMatchObject({ traffRecords: [{ jdsbh: "900101190000417" }] });
});

test("whoever has forgotten his password gets in with a new one, also where he has tried the old ones", async () => {
  const { browser } = await logIn(phoneNo);
  await browser.call(UserRemoteService, "unLogin");
  const enter = (typed: string) => outcomeOf(browser.call(UserRemoteService, "login", phoneNo, typed, null));
  for (let guess = 0; guess < 15; guess++) await enter(`OLD${guess}`);
  expect(await enter(password)).toContain("密码输错次数过多");
  await askForCode(browser);
  await browser.call(UserRemoteService, "resetpw", phoneNo, "NEW", await codeFor(browser, phoneNo));
  expect(await enter("NEW")).toMatchObject({ phoneNo });
});

test("nobody is taken for a guesser who asks for what only residents have entered, or nobody", async () => {
  const { browser } = await logIn();
  const licence = "900101199901010018";
  for (let guess = 10; guess < 30; guess++) {
    const request = JszRequest.of({ jszh: licence, dabh: `9001001234${guess}` });
    expect(await browser.call(TraffRemoteService, "queryJsz", request)).toMatchObject({ sfzmhm: licence });
    await browser.call(UserRemoteService, "modifyJSZAndDABM", strangersPhone, licence, request.dabh);
    await browser.get("user/validatecode");
    const { captcha } = await stateOf(browser);
    const car = browser.call(EtcRemoteService, "queryEtcInfo", `特B000${guess}`, "02", registered, captcha, true);
    expect(await outcomeOf(car)).toBe("车辆信息与登记不符");
  }
});
