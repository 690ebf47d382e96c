import { expect, test } from "vitest";
import { MobilePayRequest } from "../../../mobile/shared/model/pay/MobilePayRequest";
import { toDayText, yearsLater } from "../../cityTime";
import { settlePeople } from "../../firstPeople";
import { World } from "../../World";
import { end, open, receive } from "../pay/orders";
import { findTollAccount, type TollAccount } from "./accounts";

const order = (hphm: string, kind: string, amount: number) =>
  MobilePayRequest.of({
    businessCode: "ETC_ZQTL_P_PAYMENT",
    amount,
    params: new Map([
      ["Hphm", hphm],
      ["Jflx", kind],
    ]),
  });

const yearsOf = ({ years }: TollAccount) => years.length;

test.each([
  ["in advance", "特A8K356", "0", 20000, ({ balance }: TollAccount) => balance, 25200],
  [
    "the year's ticket",
    "特A8K356",
    "2",
    218810,
    ({ ticketUntil }: TollAccount) => ticketUntil,
    yearsLater(toDayText(), 1),
  ],
  ["a taxi's earliest year", "特A3M914", "3", 65000, yearsOf, 2],
  ["all years of a taxi", "特A3M914", "3", 179250, yearsOf, 0],
])("who pays %s finds it in his account, once it is confirmed", (_, hphm, kind, amount, read, expected) => {
  const world = new World();
  settlePeople(world);
  const request = order(hphm, kind, amount);
  const payment = open(world, 1, request);
  receive(world, payment, "Not confirmed yet");
  expect(() => open(world, 1, request)).toThrow("请勿重复缴纳");
  end(world, payment, "Done");
  expect(read(findTollAccount(world, hphm) as TollAccount)).toBe(expected);
});

test.each([
  ["too little in advance", "特A8K356", "0", 19999],
  ["another sum than the ticket's", "特A8K356", "2", 210000],
  ["a ticket that the balance covers", "特A9C535", "2", -17600],
  ["a later year of a taxi alone", "特A3M914", "3", 54500],
  ["years of a taxi that owes nothing", "特A6T208", "3", 0],
  ["in advance beside the year's ticket", "特A5R721", "0", 20000],
])("nobody pays %s", (_, hphm, kind, amount) => {
  expect(() => open(new World(), 1, order(hphm, kind, amount))).toThrow("缴费金额有变化");
});
