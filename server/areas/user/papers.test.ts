import { randomUUID } from "node:crypto";
import { beforeEach, expect, test } from "vitest";
import { JszRequest } from "../../../mobile/shared/model/JszRequest";
import { QuerySurveilRequest } from "../../../mobile/shared/model/QuerySurveilRequest";
import type { Caller } from "../../Caller";
import { openPhone } from "../../openPhone";
import etcCalls from "../etc/calls";
import { end, isWaiting, orders } from "../pay/orders";
import records from "../pay/records";
import traffCalls from "../traff/calls";
import cards from "./cards";
import licences from "./licences";
import papers from "./papers";

const { queryTraffs } = traffCalls.methods as Required<typeof traffCalls.methods>;
const { addUserVeh, delUserVeh, queryJsz } = papers.methods as Required<typeof papers.methods>;
const { delJSZ, modifyJSZAndDABM, unbundlingJszhm } = licences.methods as Required<typeof licences.methods>;
const { saveUesrCardInfo } = cards.methods as Required<typeof cards.methods>;
const { queryWHEtcInfo } = etcCalls.methods as Required<typeof etcCalls.methods>;
const { getUserBusiness, delUserBusinessRecord } = records.methods as Required<typeof records.methods>;

let world: string;

const logIn = (phoneNo: string) => openPhone(world, phoneNo);

beforeEach(() => {
  world = randomUUID();
});

const car = (hphm: string, values = {}) => QuerySurveilRequest.of({ hphm, hpzl: "02", clsbdh: "000001", ...values });
const register = { mobileSource: "Varnholt交警" };

test("the registered car is replaced once a year, and corrected as often as needed", () => {
  const caller = logIn("13800010086");
  const plates = () => caller.user.vehicles?.map(({ hphm }) => hphm);
  addUserVeh(caller, car("特A8K356", { clsbdh: "012356", ...register }));
  addUserVeh(caller, car("特A00001", register));
  expect([caller.user.currentVehicle?.hphm, plates()]).toEqual(["特A00001", ["特A00001", "特A5R721"]]);
  expect(() => addUserVeh(caller, car("特A00002", register))).toThrow("每年只可更改一次");
  addUserVeh(caller, car("特A00001", register));
});

test("five other cars can be followed; a new one is registered on the day that was typed last", () => {
  const caller = logIn("13800010086");
  for (const digit of [2, 3, 4, 5]) addUserVeh(caller, car(`特A0000${digit}`, { ccdjrq: "2026-03-04" }));
  expect(caller.user.vehicles?.at(-1)?.registerDate).toBe("2026-03-04");
  expect(() => addUserVeh(caller, car("特A00006"))).toThrow("最多可收藏5辆车");
  addUserVeh(caller, car("特A00005", { ccdjrq: "2026-03-05" }));
  expect(caller.user.vehicles?.at(-1)?.registerDate).toBe("2026-03-05");
  delUserVeh(caller, caller.user.vehicles?.at(-1)?.id ?? null);
  addUserVeh(caller, car("特A00006"));
});

test("a registered car that was deleted from the list stays its owner's, and comes back as the same", () => {
  const caller = logIn("13800010086");
  const { id = null } = caller.user.currentVehicle ?? {};
  delUserVeh(caller, id);
  expect(caller.user.vehicles?.map(({ hphm }) => hphm)).toEqual(["特A5R721"]);
  expect(queryWHEtcInfo(caller, "特A8K356", "02", null)).not.toBeNull();
  addUserVeh(caller, car("特A8K356", { clsbdh: null }));
  expect(caller.user.vehicles?.at(-1)).toMatchObject({ id, clsbdh: "LVNHT8K35N8012356" });
});

test("a licence belongs to one account, and is unbound, once, when its owner's payments are confirmed", () => {
  const caller = logIn("13800010086");
  const { userId, jszh, dabh } = caller.user;
  const unbind = () => unbundlingJszhm(caller, String(userId), jszh);
  expect(unbind).toThrow(expect.objectContaining({ code: "L-W09" }));
  for (const order of orders.all(caller.world).filter(isWaiting)) end(caller.world, order, "Done");
  for (const _ of "12") expect(unbind()).toMatchObject({ jszh: null, dabh: null });
  expect(() => modifyJSZAndDABM(caller, null, "900101200302140035", "900100654321")).toThrow("其他账号");
  expect(modifyJSZAndDABM(caller, null, jszh, dabh)).toBe("0000");
  expect(unbind).toThrow(expect.objectContaining({ code: "L-W10" }));
  expect(() => unbundlingJszhm(caller, String(userId), "900101200302140035")).toThrow(
    expect.objectContaining({ code: "L-W11" }),
  );
});

test("who enters a new licence may correct it, is named by it, and binds nobody else", () => {
  const [first, second] = ["13800010001", "13800010002"].map(logIn) as [Caller, Caller];
  const jszh = "90010119990101000X";
  const enter = (caller: Caller, dabh: string) => modifyJSZAndDABM(caller, null, jszh.toLowerCase(), dabh);
  const read = (caller: Caller, dabh: string) => queryJsz(caller, JszRequest.of({ jszh, dabh }));
  expect(() => modifyJSZAndDABM(first, null, "900101199901010071", "900100111111")).toThrow("有误");
  const unknown = read(second, "900100111111");
  for (const dabh of ["900100111110", "900100111111"]) expect(enter(first, dabh)).toBe("0000");
  expect(read(first, "900100111111")).toMatchObject({ sfzmhm: jszh, xm: "周一鸣", dh: "13800010001" });
  expect(enter(second, "900100111112")).toBe("0000");
  expect(read(second, "900100111112")?.xm).toBe("苏青");
  expect(() => enter(second, "900100111111")).toThrow("其他账号");
  // A son takes over what his father has typed by mistake
  delJSZ(first, null);
  expect(read(second, "900100111111")).toMatchObject({ xm: unknown?.xm, dh: null });
  expect(enter(second, "900100111111")).toBe("0000");
  expect(read(second, "900100111111")).toMatchObject({ xm: "苏青", dh: "13800010002" });
});

test("the licence of a newcomer has a name and an address, which stay when he corrects it", () => {
  const caller = logIn("13800010002");
  caller.user.userName = "用户0002";
  const holders = ["900100111111", "900100111112"].map((dabh) => {
    modifyJSZAndDABM(caller, null, "900101199901010018", dabh);
    const { xm, zsxxdz } = queryJsz(caller, JszRequest.of({ jszh: "900101199901010018", dabh })) ?? {};
    return `${xm}，${zsxxdz}`;
  });
  expect(holders[0]).toMatch(/^\p{Script=Han}{3}，Varnholt市\p{Script=Han}+\d+号$/u);
  expect(holders[1]).toBe(holders[0]);
});

test("a car that only residents know is as each of them has typed it; a known one has one type", () => {
  const [first, second] = ["13800010001", "13800010002"].map(logIn) as [Caller, Caller];
  const add = (caller: Caller, clsbdh: string) => addUserVeh(caller, car("特A00001", { clsbdh }))?.vehicles?.at(-1);
  expect([add(first, "000001"), add(second, "00002")].map((saved) => saved?.clsbdh?.slice(-6))).toEqual([
    "000001",
    "000002",
  ]);
  expect(add(first, "000003")?.clsbdh).toMatch(/000003$/);
  expect(() => addUserVeh(first, car("特A3M914", { hpzl: "01", clsbdh: null }))).toThrow("车辆类型有误");
  expect(() => queryTraffs(first, car("特A3M914", { hpzl: "01", clsbdh: null }))).toThrow("车辆类型有误");
});

test("a card is of the bank that its number names, and whose number was typed", () => {
  const caller = logIn("13800010005");
  expect(saveUesrCardInfo(caller, "90010119751108001x", "6205500000000000004")).toMatchObject({
    bankName: "霁江银行",
    holderJszh: "90010119751108001X",
  });
  expect(() => saveUesrCardInfo(caller, "1", "6205500000000000004")).toThrow("该银行卡已存在!");
});

test("payments come newest first and page by page; a deleted one is off the list alone", () => {
  const caller = logIn("13800010086");
  const page = (offset: number) => getUserBusiness(caller, offset, 10) ?? [];
  const all = [0, 10, 20].flatMap(page);
  expect(all.length).toBeGreaterThan(20);
  expect(all.map(({ tradeTime }) => Number(tradeTime))).toEqual(
    all.map(({ tradeTime }) => Number(tradeTime)).sort((one, other) => other - one),
  );
  expect(new Set(all.map(({ tradeStatus }) => tradeStatus))).toEqual(new Set(["00", "90", "10", "13"]));
  const count = orders.all(caller.world).length;
  delUserBusinessRecord(caller, String(caller.user.userId), all[0]?.id ?? null);
  expect([page(0)[0], orders.all(caller.world).length]).toEqual([all[1], count]);
});
