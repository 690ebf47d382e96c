// What a user reads of one of his payments.
import { BusinessPicType } from "../../shared/_enum/BusinessPicType";
import { Hpzl } from "../../shared/model/Hpzl";
import type { VOlinePay } from "../../shared/model/VOlinePay";
import { formatFenBriefly, knownYuan } from "../../shared/money";
import * as DateUtil from "../core/util/DateUtil";
import * as FieldCheck from "../core/util/FieldCheck";

const states = {
  done: { codes: ["00"], text: "交易成功" },
  wait: { codes: ["90", "92"], text: "交易确认中" },
  fail: { codes: ["10", "13"], text: "交易失败" },
};
export type State = keyof typeof states;

/** What has become of a payment; none for a code that nobody knows. */
export const stateOf = ({ tradeStatus }: VOlinePay) =>
  (Object.keys(states) as State[]).find((state) => states[state].codes.includes(tradeStatus ?? ""));

export const stateText = (state: State | undefined) => (state ? states[state].text : "");

/** What the server has noted with a payment; nothing where that can't be read. */
function paramsOf({ params }: VOlinePay) {
  try {
    return FieldCheck.parseJsonMap(params ?? "", true);
  } catch {
    return new Map<string, string>();
  }
}

const toYuan = (fen: string) => knownYuan(fen, "");
const withUnit = (amount: string) => amount && `${amount}元`;

/** The sum in yuan; empty where nobody knows it. */
export const amountOf = (payment: VOlinePay) => toYuan(paramsOf(payment).get("Amount") ?? "");

export const timeOf = ({ tradeTime }: VOlinePay) =>
  tradeTime ? DateUtil.format("yyyy-MM-dd HH:mm:ss", tradeTime) : "";

/** The names and values that belong to what was paid for, and the sum. */
export function detailsOf(payment: VOlinePay) {
  const params = paramsOf(payment);
  const read = (name: string) => {
    const value = params.get(name);
    return value === undefined || value === "null" ? "" : value.trim();
  };
  const amount = read("Amount");
  const sum = toYuan(amount);
  const type = Hpzl.getLabelByCode(read("Hpzl"));
  const kind = payment.businessType ?? "";

  if (kind.startsWith("ETC")) {
    return {
      sum,
      rows: [
        ["车牌类型", type],
        ["缴纳金额", withUnit(sum)],
      ] as const,
    };
  }
  if (kind === BusinessPicType.预购Miravin后视镜.name) {
    return {
      sum: withUnit(sum && formatFenBriefly(amount)),
      rows: [
        ["姓名", read("Xm")],
        ["手机号码", read("PhoneNo")],
        ["车牌号码", read("Hphm")],
      ] as const,
    };
  }
  const car = [
    ["车牌号码", read("Hphm")],
    ["车牌类型", type],
  ] as const;
  // An insurance, say, is for no offence
  if (!read("Wfxw")) return { sum, rows: car };
  const lateFee = read("Znj");
  return {
    sum,
    rows: [
      ...car,
      ["违法行为", `(${read("Wfxw")})${read("Wfxwmc")}`],
      ["违法地点", read("Wfdz")],
      ["违法日期", read("Wfsj")],
      ["违法计分", read("Wfjfs")],
      ...(lateFee ? [["滞纳金", withUnit(toYuan(lateFee))] as const] : []),
      ["违法金额", withUnit(toYuan(amount && String(Number(amount) - Number(lateFee))))],
    ] as const,
  };
}
