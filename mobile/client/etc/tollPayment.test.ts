import { expect, test } from "vitest";
import { EtcSummary } from "../../shared/model/EtcSummary";
import { amountOf, readPrepayment, type TollOffer, toConfirm } from "./tollPayment";

test.each([
  ["", "请输入金额"],
  [" ", "请输入金额"],
  ["0200", "请输入正确的金额"],
  ["200.123", "请输入正确的金额"],
  ["-300", "请输入正确的金额"],
  ["199.99", "输入的金额小于200"],
  ["200", 20000],
  ["200.", 20000],
  ["200.5", 20050],
  ["256.03", 25603],
  ["1001.15", 100115],
  ["21474836.47", 2147483647],
  ["21474836.48", "请输入正确的金额"],
  ["99999999999", "请输入正确的金额"],
])("%j in advance is %j", (typed, expected) => {
  expect(readPrepayment(typed)).toBe(expected);
});

const summary = EtcSummary.of({ arrears: 1000, lateFee: 50, balance: 2000, annualTicketFee: 2100 });
const [first, second] = [
  { year: "2014", amountDue: 65000, ticketFee: 50000, lateFee: 15000 },
  { year: "2015", amountDue: 59750, ticketFee: 50000, lateFee: 9750 },
] as const;

test.each([
  ["in advance", 0, [], 25603, "256.03元"],
  ["the year's ticket", 2, [], 1150, "11.50元"],
  ["a taxi's first year", 3, [first], 65000, "650.00元"],
  ["all years of a taxi", 3, [first, second], 124750, "1247.50元"],
])("%s costs the same in the order and in what the user reads", (_, kind, years, amount, text) => {
  const offer: TollOffer = { kind, summary, years, vehicle: { hpzl: "02", clsbdh: "L" } };
  const { rows, request } = toConfirm(offer, amountOf(offer) ?? 25603, "6200000000000005");
  expect([request.amount, rows.at(-1)?.[1], request.params?.get("Jflx")]).toEqual([amount, text, String(kind)]);
});
