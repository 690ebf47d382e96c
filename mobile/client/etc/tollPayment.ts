// How tolls are paid: what a bill offers, what that costs, and the order for it.
import { EtcPayType } from "../../shared/_enum/EtcPayType";
import type { EtcSummary } from "../../shared/model/EtcSummary";
import type { EtcYearArrears } from "../../shared/model/EtcYearArrears";
import { PaymentMsgType } from "../../shared/model/PaymentMsgType";
import { PayType } from "../../shared/model/PayType";
import { MobilePayRequest } from "../../shared/model/pay/MobilePayRequest";
import type { UUserVehicleInfo } from "../../shared/model/UUserVehicleInfo";
import { formatFenAsYuan, isAmount } from "../../shared/money";
import * as MobileConstants from "../core/MobileConstants";
import * as MyFactoryImpl from "../core/MyFactoryImpl";
import { EtcPlace } from "../core/places";
import { clientVersion, type PayConfirmRequest, pay } from "../pay/payment";

export interface TollOffer {
  /** The code of an `EtcPayType`. */
  kind: number;
  /** The account, and the vehicle for which it was asked. */
  summary: EtcSummary;
  vehicle: Pick<UUserVehicleInfo, "hpzl" | "clsbdh">;
  /** Those that a taxi pays for; otherwise none. */
  years: readonly EtcYearArrears[];
}

/** What the user has chosen on his bill. */
export const tollOffer = MyFactoryImpl.slot<TollOffer>("tollOffer");

/** What is to be paid, in fen. For a payment in advance the user says it himself. */
export function amountOf({ kind, summary, years }: TollOffer) {
  if (kind === EtcPayType.定额票缴纳.code) return years.reduce((sum, { amountDue }) => sum + amountDue, 0);
  if (kind !== EtcPayType.购买年优惠票.code) return undefined;
  const { annualTicketFee, balance, lateFee, arrears } = summary;
  return annualTicketFee - balance + lateFee + arrears;
}

/** The greatest amount that an order can carry, in fen. */
const maxAmount = 2 ** 31 - 1;

/** What was typed in yuan as fen, or what is wrong with it. */
export function readPrepayment(typed: string): number | string {
  const text = typed.trim();
  if (!text) return "请输入金额";
  const [whole = "", cents = ""] = text.split(".");
  const fen = Number(whole + cents.padEnd(2, "0"));
  if (!isAmount(text) || fen > maxAmount) return "请输入正确的金额";
  return fen < 20_000 ? "输入的金额小于200" : fen;
}

/** The order, and what the user reads of it. */
export function toConfirm({ kind, summary, vehicle }: TollOffer, amount: number, cardNo: string): PayConfirmRequest {
  const { userNo, obu, hphm, czxm, cx } = summary;
  const params = {
    UserNo: userNo,
    Obu: obu,
    Hphm: hphm,
    Hpzl: vehicle.hpzl,
    Czxm: czxm,
    Jkzl: "1",
    Jflx: String(kind),
    Zffs: "6",
    Cx: cx,
    Clsbdh: vehicle.clsbdh,
    Cardno: cardNo,
    ClientVersion: clientVersion(),
  };
  return {
    rows: [
      ["车牌号码", hphm ?? ""],
      ["车主姓名", czxm ?? ""],
      ["缴款金额", `${formatFenAsYuan(amount)}元`],
    ],
    request: MobilePayRequest.of({
      amount,
      businessCode: MobileConstants.etcPayCode,
      businessName: "ETC",
      paymentMsgType: PaymentMsgType.手机业务,
      typeno: "00",
      paytype: PayType.手机_Corvale银联.code,
      params: new Map(Object.entries(params).map(([name, value]) => [name, value ?? ""])),
    }),
  };
}

export const orderToll = (offer: TollOffer, amount: number, cardNo: string) =>
  pay(toConfirm(offer, amount, cardNo), new EtcPlace("SetupEtcPaySuccessdView"));
