import { randomUUID } from "node:crypto";
import { beforeEach, expect, test } from "vitest";
import { HljsType } from "../../../mobile/shared/_enum/HljsType";
import { MobilePayRequest } from "../../../mobile/shared/model/pay/MobilePayRequest";
import { QuerySurveilRequest } from "../../../mobile/shared/model/QuerySurveilRequest";
import { addAccount, changeHoldings, changePhoneNo, closeAccount } from "../../accounts";
import type { Caller } from "../../Caller";
import { openPhone } from "../../openPhone";
import { password } from "../../people";
import { end, open, receive } from "../pay/orders";
import { checkPreOrder, preOrdersOf } from "../preorder/preOrders";
import { addVehicle } from "../user/papers";
import desk from "./desk";
import mirrors from "./mirrors";
import orderCalls from "./orderCalls";
import { activate, ordersOf, ownOrders } from "./orders";
import owners from "./owners";

const { listHljsOrder, HljsCheckUnbunding, HljsUnbunding, getActiveCode, sumitAzdInfo, getHljsComment } =
  orderCalls.methods as Required<typeof orderCalls.methods>;
const { checkQoxMsgByImei, loadQoxMsg, loadQoxMsgByImei, registerQox } = mirrors.methods as Required<
  typeof mirrors.methods
>;
const { registerMirav, getHljsRegisterData } = owners.methods as Required<typeof owners.methods>;

let world: string;
beforeEach(() => {
  world = randomUUID();
});

const logIn = (phoneNo: string) => openPhone(world, phoneNo);

const [lin, zhou, du] = ["13800010086", "13800010001", "13800010008"];
const serialOf = ({ world }: Caller, name: string) =>
  ordersOf(world).find(({ detail }) => detail.userName === name)?.serial ?? "";

test("an order that others have for the user's car shows, but its code is out of his reach", () => {
  const [owner, other] = [logIn(zhou), logIn(lin)];
  const { userId } = owner.user;
  const id = listHljsOrder(owner, userId, zhou)?.[0]?.id ?? null;
  expect(() => getActiveCode(owner, String(userId), id)).toThrow("请先确认安装完成");
  sumitAzdInfo(owner, "01", userId, id, null, null, " 1201 ");
  const code = getActiveCode(owner, String(userId), id) ?? "";
  expect(activate(owner, serialOf(owner, "周一鸣"), code)).toBe(true);

  const seen = listHljsOrder(other, other.user.userId, lin)?.find((order) => order.id === id);
  expect(seen).toMatchObject({ phone: zhou, activeState: "02", activeCode: null, userId: null });
  const ask = (caller: Caller) => HljsCheckUnbunding(caller, new Map([[code, 1]]), HljsType.查询)?.resultMap;
  expect([ask(owner)?.size, ask(other)?.size]).toEqual([1, 0]);
  expect(HljsUnbunding(other, String(other.user.userId), code, HljsType.解绑)?.retCode).toBe(-1);
  expect(() => getHljsComment(other, id)).toThrow("没有找到该订单");
});

test("a mirror that was ordered in advance is delivered once", () => {
  const caller = logIn(lin);
  const { userId } = caller.user;
  preOrdersOf(caller.world).push({ phone: lin, hphm: "特A6T208", name: "林小路", time: new Date(), userId });
  for (const _ of "12") desk.desk.news?.hljs_close?.(caller);
  const waiting = ownOrders(caller).filter(({ detail }) => detail.installState === "00");
  // The second one is for his current car
  expect(waiting.map(({ detail }) => detail.hphm)).toEqual(["特A6T208", "特A8K356"]);
  expect(preOrdersOf(caller.world)).toHaveLength(0);
});

test("a mirror paid under his own number stays the payer's when that changes; under another's, he only sees it", () => {
  const payer = logIn(du);
  const { world, user } = payer;
  const pay = (phone: string, plate: string) => {
    const params = new Map(Object.entries({ PhoneNo: phone, Hphm: plate, Xm: "杜清" }));
    const request = MobilePayRequest.of({ businessCode: "MIRAV_P_PREORDERS", amount: 50000, params });
    const payment = open(world, user.userId, request);
    receive(world, payment, "Not confirmed yet");
    return payment;
  };
  const payments = [pay(du, "特A6T208"), pay("13900000001", "特A4F037")];
  changePhoneNo(world, user, "13900000002");
  for (const payment of payments) {
    end(world, payment, "Done");
    desk.desk.news?.hljs_close?.(payer);
  }
  const seen = listHljsOrder(payer, user.userId, user.phoneNo)?.filter(({ userName }) => userName === "杜清");
  expect(seen).toMatchObject([
    { hphm: "特A6T208", userId: user.userId, phone: "13900000002" },
    { hphm: "特A4F037", userId: null, phone: "13900000001" },
  ]);
  expect(ownOrders(payer)).toHaveLength(1);
});

/** The arguments of `registerQox` for a mirror, in the name of the user who is logged in. */
const register = (caller: Caller, serial: string, hphm: string, name: string | null = "姓名") => {
  const { userId, phoneNo } = caller.user;
  const nobody = [null, null, null, null] as const;
  return registerQox(caller, null, userId, phoneNo, serial, null, null, name, hphm, null, "02", ...nobody, null);
};

test("a phone number and a plate have one mirror each, and of another one's mirror nobody learns whose it is", () => {
  const [owner, other, third] = [logIn(zhou), logIn(lin), logIn(du)];
  const [own, free] = [serialOf(owner, "周一鸣"), serialOf(owner, "何大勇")];
  expect(checkQoxMsgByImei(owner, own)).toMatchObject({ imei: own, id: null });
  expect(checkQoxMsgByImei(owner, "1")).toMatchObject({ imei: null });
  expect(register(owner, own, "特A5R721")).toBe(0);
  expect(register(owner, own, "特A5R721", null)).toBe(0);
  expect(loadQoxMsgByImei(owner, own)).toMatchObject({ name: "姓名", phone: zhou });

  expect(loadQoxMsgByImei(third, own)).toMatchObject({ name: null, phone: "138***0001", hphm: "特A5R721" });
  expect(() => register(third, own, "特A5R721")).toThrow("已被其他用户绑定");
  expect(() => register(third, free, "特A9C535")).toThrow("请先登记车辆信息");
  expect([register(third, free, "特A5R721"), register(other, free, "特A5R721")]).toEqual([-202, -200]);
});

test("whoever gets the number of a closed account finds nothing of its mirrors, and can have his own", () => {
  const former = logIn(lin);
  const { world: city } = former;
  const serial = serialOf(former, "林小路");
  const { userId } = former.user;
  preOrdersOf(city).push({ phone: lin, hphm: "特A8K356", name: "林小路", time: new Date(), userId });
  closeAccount(city, former.user);
  addAccount(city, lin, password);
  const next = logIn(lin);
  desk.desk.news?.hljs_close?.(next);
  expect(listHljsOrder(next, next.user.userId, lin)).toEqual([]);
  expect(JSON.stringify([...ordersOf(city), ...preOrdersOf(city)])).not.toMatch(/林小路|8K356|48261937|师傅/);
  expect(checkQoxMsgByImei(next, serial)).toMatchObject({ imei: serial, id: null });
  expect(() => checkPreOrder(city, lin, "特A8K356")).not.toThrow();
});

test("a mirror stays its owner's when he gives up his number or sells the car, and stands in nobody's way", () => {
  const [owner, other] = [logIn(lin), logIn("13800010002")];
  const { world: city } = owner;
  const serial = serialOf(owner, "林小路");
  changePhoneNo(city, owner.user, "13900000001");
  expect(loadQoxMsg(owner, owner.user.userId, "13900000001", "特A8K356")).toMatchObject({
    imei: serial,
    phone: "13900000001",
  });

  changePhoneNo(city, other.user, lin);
  const plate = { hphm: "特A8K356", hpzl: "02" };
  const sell = () => {
    owner.user.vehicles = [];
    owner.user.currentVehicle = null;
  };
  addVehicle(other, QuerySurveilRequest.of({ ...plate, clsbdh: "012356" }));
  expect(listHljsOrder(other, other.user.userId, lin)).toMatchObject([{ userName: "林小路" }]);
  expect(register(other, serialOf(other, "何大勇"), plate.hphm)).toBe(-202);
  changeHoldings(city, owner.user, sell);
  expect(listHljsOrder(other, other.user.userId, lin)).toEqual([]);
  expect(() => checkPreOrder(city, lin, plate.hphm)).not.toThrow();
  expect(register(other, serialOf(other, "何大勇"), plate.hphm)).toBe(0);
  expect(ownOrders(owner).map((order) => order.serial)).toEqual([serial]);
});

test("what an owner leaves out stays as it was, and what doesn't fit the registers is refused", () => {
  const caller = logIn(zhou);
  const id = String(caller.user.userId);
  const save = (name: string | null, jszh: string | null, dabh: string | null) => {
    const nobody = [null, null, null, null] as const;
    registerMirav(caller, null, id, name, ...nobody, null, null, jszh, dabh, zhou, null, null, null);
  };
  expect(() => getHljsRegisterData(caller, id)).toThrow(expect.objectContaining({ code: "L-C14" }));
  expect(() => save("周一鸣", "900101198805200124", "900100000000")).toThrow("驾驶证号或档案编号有误");
  save("周一鸣", null, null);
  save(null, "900101199001010012", "900100222333");
  expect(getHljsRegisterData(caller, id)).toMatchObject({ name: "周一鸣", jszh: "900101199001010012" });
  expect(caller.user.jszh).toBe("900101199001010012");
});
