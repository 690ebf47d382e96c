import { expect, test } from "vitest";
import { OrderStatus } from "../../../mobile/shared/model/OrderStatus";
import { MobilePayRequest } from "../../../mobile/shared/model/pay/MobilePayRequest";
import { ReadStatus } from "../../../mobile/shared/model/ReadStatus";
import { type Account, findAccount } from "../../accounts";
import { toDayText, yearsLater } from "../../cityTime";
import { settlePeople } from "../../firstPeople";
import { messagesOf } from "../../messages";
import { licencesOf } from "../../register";
import { World } from "../../World";
import { findTollAccount } from "../etc/accounts";
import { preOrdersOf } from "../preorder/preOrders";
import { violationsOf } from "../traff/violations";
import earlierPayments from "./earlierPayments";
import { end, isWaiting, type Order, open, orders, receive } from "./orders";

const jszh = "900101198805200124";

/** A city, and the order for the first violation that a camera has seen there. */
function begin() {
  const world = new World();
  settlePeople(world);
  const [fine] = violationsOf(world);
  const request = MobilePayRequest.of({
    businessCode: "TRAFF_QE_P_SURVEIL",
    amount: Number(fine?.fkje) + Number(fine?.znj),
    params: new Map([
      ["Xh", fine?.xh ?? ""],
      ["Jszh", jszh],
      ["Dabh", "900100123456"],
    ]),
  });
  const find = () => violationsOf(world).find(({ xh }) => xh === request.params?.get("Xh"));
  const points = () => licencesOf(world).get(jszh)?.[0]?.ljjf;
  return { world, request, find, points };
}

test("who pays for what somebody else has paid meanwhile gets his money back, and the points count once", () => {
  const { world, request, find, points } = begin();
  const [first, second] = [open(world, 1, request), open(world, 2, request)];
  receive(world, first, "Done");
  receive(world, second, "Done");
  expect([first.status, second.status]).toEqual([OrderStatus.STATUS_SUCCEED.code, OrderStatus.STATUS_REFUND.code]);
  expect([find(), points()]).toEqual([undefined, 6]);
});

test("the payer and whoever has the car hear what was paid, with the late fee, and only they", () => {
  const { world } = begin();
  const request = MobilePayRequest.of({
    businessCode: "TRAFF_QE_P_VIOLATION",
    amount: 13000,
    params: new Map([["Jdsbh", "900101190000417"]]),
  });
  const heardBy = (phoneNo: string) => {
    const { user } = findAccount(world, phoneNo) as Account;
    const messages = messagesOf(world, user, ReadStatus.全部消息, -1);
    return messages.find(({ pushTypeId }) => pushTypeId === "DZY_JKCG")?.previewTemplate;
  };
  const [payer, owner, other] = ["13800010086", "13800010005", "13800010001"] as const;
  receive(world, open(world, findAccount(world, payer)?.user.userId ?? 0, request), "Done");
  const text = "车辆特A9C535已缴款130元";
  expect([payer, owner, other].map(heardBy)).toEqual([text, `您的${text}`, undefined]);
});

test("a fine is out of reach until its payment is confirmed or returned", () => {
  const { world, request, find, points } = begin();
  const order = open(world, 1, request);
  receive(world, order, "Not confirmed yet");
  expect(() => open(world, 2, request)).toThrow("该笔违法正在处理中");
  end(world, order, "Money returned");
  expect([find()?.wflx, points()]).toEqual(["2", 3]);
  const next = open(world, 2, request);
  receive(world, next, "A state unknown to the app");
  end(world, next, "Done");
  expect([find(), points()]).toEqual([undefined, 6]);
});

test("an order for another sum is refused", () => {
  const { world, request } = begin();
  expect(() => open(world, 1, MobilePayRequest.of({ ...request, amount: 0 }))).toThrow("罚款金额有变化");
});

test("a mirror's deposit is taken once: a second one is refused, or comes back, while the first isn't confirmed", () => {
  const { world } = begin();
  const request = MobilePayRequest.of({
    businessCode: "MIRAV_P_PREORDERS",
    amount: 50000,
    params: new Map([
      ["PhoneNo", "13800010006"],
      ["Hphm", "特A2H619"],
    ]),
  });
  const [first, second] = [open(world, 6, request), open(world, 6, request)];
  receive(world, first, "Not confirmed yet");
  expect(() => open(world, 6, request)).toThrow("请勿重复缴纳");
  receive(world, second, "Done");
  expect([second.status, preOrdersOf(world)]).toEqual([OrderStatus.STATUS_REFUND.code, []]);
  end(world, first, "Done");
  expect(preOrdersOf(world)).toMatchObject([{ phone: "13800010006", hphm: "特A2H619" }]);
  expect(() => open(world, 6, request)).toThrow("已完成预购");
});

test("a toll payment of before reaches its account when it is confirmed, and blocks no other until then", () => {
  const { world } = begin();
  earlierPayments.firstDay[1](world);
  const order = orders.all(world).find(isWaiting);
  const account = findTollAccount(world, "特A8K356");
  if (!order || !account) throw new Error("Nothing to confirm");
  const { balance } = account;
  receive(world, open(world, order.userId, order.request), "Not confirmed yet");
  end(world, order, "Done");
  expect(account).toMatchObject({ balance: balance + 30000, isPaying: true });
});

test("what was paid in advance while the year's ticket waited for the bank stays in the account", () => {
  const { world } = begin();
  earlierPayments.firstDay[1](world);
  const earlier = orders.all(world).find(isWaiting) as Order;
  const params = new Map([...(earlier.request.params ?? []), ["Jflx", "2"]]);
  const ticket = open(world, earlier.userId, MobilePayRequest.of({ ...earlier.request, amount: 218810, params }));
  receive(world, ticket, "Not confirmed yet");
  for (const order of [earlier, ticket]) end(world, order, "Done");
  expect(findTollAccount(world, "特A8K356")).toMatchObject({ ticketUntil: yearsLater(toDayText(), 1), balance: 30000 });
});
