import { afterEach, expect, test, vi } from "vitest";
import { MobilePayRequest } from "../mobile/shared/model/pay/MobilePayRequest";
import { ReadStatus } from "../mobile/shared/model/ReadStatus";
import { findAccount } from "./accounts";
import { findTollAccount, hasTicket, mayBuyTicket } from "./areas/etc/accounts";
import { isWaiting, open, orders, receive } from "./areas/pay/orders";
import { ownReports } from "./areas/ssp/reports";
import { toDayText } from "./cityTime";
import { messagesOf, setReadStatus } from "./messages";
import { openPhone } from "./openPhone";
import { catchUp } from "./whenDue";

afterEach(() => void vi.useRealTimers());

/** A resident who uses the app every day, and at first on the 3rd of January. */
function live(phoneNo: string) {
  vi.useFakeTimers({ toFake: ["Date"], now: new Date("2027-01-03T08:00:00+08:00") });
  const { world, user } = openPhone(crypto.randomUUID(), phoneNo);
  const pass = (days: number) => {
    for (let day = 0; day < days; day++) {
      vi.setSystemTime(Date.now() + 86_400_000);
      world.change(() => catchUp(world, user));
    }
  };
  world.change(() => catchUp(world, user));
  const lines = (word: string) =>
    messagesOf(world, user, ReadStatus.全部消息, -1).filter(({ pushMessage }) => pushMessage?.includes(word));
  return { world, user, pass, lines };
}

test("the bank and the officers answer in the time that they have promised", () => {
  const { world, user, pass } = live("13800010086");
  const open = () => [
    orders.of(world, user.userId).filter(isWaiting).length,
    ownReports(world, user).filter(({ state }) => state === "waiting").length,
  ];
  expect(open()).toEqual([1, 2]);
  pass(1);
  expect(open()[0]).toBe(0);
  pass(2);
  expect(open()).toEqual([0, 0]);
});

test("who has somebody else pay his fine finds it settled in time, also when the payer stays away", () => {
  const { world, user, pass } = live("13800010005");
  const payer = findAccount(world, "13800010086")?.user.userId ?? null;
  const params = new Map([["Jdsbh", "900101190000417"]]);
  const request = MobilePayRequest.of({ businessCode: "TRAFF_QE_P_VIOLATION", amount: 13000, params });
  receive(world, open(world, payer, request), "Not confirmed yet");
  const isPaid = () =>
    messagesOf(world, user, ReadStatus.未读, -1).some(({ pushMessage }) => pushMessage?.includes("已缴款130元"));
  expect(isPaid()).toBe(false);
  pass(1);
  expect(isPaid()).toBe(true);
});

test("a resident hears once, and in time, that a paper of his ends, also when he deletes that", () => {
  const { world, user, pass, lines } = live("13800010086");
  expect(lines("特A8K356将于")).toEqual([]);
  pass(66);
  const [notice] = lines("特A8K356将于60天后检验到期");
  expect(notice?.pushTime).toContain(toDayText());
  setReadStatus(world, user, [String(notice?.pushId)], ReadStatus.已删除);
  pass(60);
  expect(lines("特A8K356将于")).toEqual([]);
  expect(lines("驾驶证将于")).toHaveLength(1);
});

test("a year's toll ticket ends, its owner hears of that before, and the next one can be bought by then", () => {
  const { world, pass, lines } = live("13800010001");
  const account = findTollAccount(world, "特A5R721");
  const states = () => account && [hasTicket(account), mayBuyTicket(account)];
  pass(334);
  expect(states()).toEqual([true, false]);
  pass(1);
  expect(states()).toEqual([true, true]);
  expect(lines("年优惠票将于30天后到期")).toHaveLength(1);
  pass(31);
  expect(states()).toEqual([false, true]);
});
