import { expect, test } from "vitest";
import { VOlinePay } from "../../shared/model/VOlinePay";
import { amountOf, detailsOf, stateOf } from "./paymentDetails";

const fine = {
  Hphm: "特A8K356",
  Hpzl: "02",
  Wfxw: "1208",
  Wfxwmc: "不按信号灯通行",
  Wfdz: "书院路",
  Wfsj: "2024-01-07 08:17:00",
  Wfjfs: 3,
};
const fineRows = [
  ["车牌号码", "特A8K356"],
  ["车牌类型", "小型汽车(蓝牌)"],
  ["违法行为", "(1208)不按信号灯通行"],
  ["违法地点", "书院路"],
  ["违法日期", "2024-01-07 08:17:00"],
  ["违法计分", "3"],
];
const buyer = { Xm: "林小路", PhoneNo: "13800010086", Hphm: "特A8K356" };
const buyerRows = [
  ["姓名", "林小路"],
  ["手机号码", "13800010086"],
  ["车牌号码", "特A8K356"],
];

test.each([
  [
    "车辆违法",
    { ...fine, Amount: 20000, Znj: "2000" },
    "200.00",
    [...fineRows, ["滞纳金", "20.00元"], ["违法金额", "180.00元"]],
  ],
  ["车辆保险", { Hphm: "特A8K356", Hpzl: "02", Amount: 218000 }, "2180.00", fineRows.slice(0, 2)],
  ["驾驶证", { ...fine, Amount: "20000", Znj: "" }, "200.00", [...fineRows, ["违法金额", "200.00元"]]],
  [
    "ETC",
    { Hpzl: "01", Amount: 30000 },
    "300.00",
    [
      ["车牌类型", "大型汽车(黄牌)"],
      ["缴纳金额", "300.00元"],
    ],
  ],
  ["预购Miravin后视镜", { ...buyer, Amount: 9900 }, "99元", buyerRows],
  ["预购Miravin后视镜", { ...buyer, Amount: 1550 }, "15.5元", buyerRows],
])("what a payment for %s says, with %o", (businessType, params, sum, rows) => {
  expect(detailsOf(VOlinePay.of({ businessType, params: JSON.stringify(params) }))).toEqual({ sum, rows });
});

test.each(["", "[1]", "{", '{"Amount":"much"}', '{"Amount":null}'])(
  "a payment whose notes are %j shows no sum",
  (params) => {
    const payment = VOlinePay.of({ businessType: "ETC", params });
    expect([amountOf(payment), detailsOf(payment).sum]).toEqual(["", ""]);
  },
);

test("a state that nobody knows is none", () => {
  const states = ["00", "90", "92", "10", "13", "91", "0", null].map((tradeStatus) =>
    stateOf(VOlinePay.of({ tradeStatus })),
  );
  expect(states).toEqual(["done", "wait", "wait", "fail", "fail", undefined, undefined, undefined]);
});
