import { EtcPayType } from "../../../mobile/shared/_enum/EtcPayType";
import { MobilePayRequest } from "../../../mobile/shared/model/pay/MobilePayRequest";
import type { TraffRecord } from "../../../mobile/shared/model/TraffRecord";
import { edition } from "../../../settings.json";
import { findAccount } from "../../accounts";
import { firstDay } from "../../area";
import { fromTimeText, past, toTimeText } from "../../cityTime";
import { pastViolationsOf } from "../traff/violations";
import { newOrderNo, type OutcomeName, orders, outcomes } from "./orders";

interface Payment {
  time: string;
  name: string;
  /** For what the bank may still have to confirm. */
  businessCode?: string;
  /** In fen. */
  amount: number;
  params: Record<string, string | null>;
  outcome?: OutcomeName;
}

const phoneNo = "13800010086";
const car = { Hphm: "特A8K356", Hpzl: "02" };
const toll = (time: string, amount: number): Payment => ({
  time,
  name: "ETC",
  businessCode: edition.etcPayCode,
  amount,
  params: { ...car, Jflx: String(EtcPayType.按次缴纳预存.code) },
});

/** What he has paid for beside his fines. One payment is still with the bank. */
const others = (): Payment[] => [
  { ...toll(toTimeText(Date.now() - 3 * 3_600_000), 30000), outcome: "Not confirmed yet" },
  toll(past(9, "08:15"), 30000),
  toll(past(103, "12:46"), 20000),
  toll(past(287, "21:20"), 30000),
  { time: past(78, "16:33"), name: "车辆保险", amount: 218000, params: car, outcome: "Money returned" },
  {
    time: past(214, "10:26"),
    name: "预购Miravin后视镜",
    amount: 50000,
    params: { ...car, Xm: "林小路", PhoneNo: phoneNo },
  },
];

/** A fine that he has paid. */
const toPayment = (fine: TraffRecord): Payment => ({
  time: fine.clsj ?? "",
  name: fine.jdsbh ? "驾驶证" : "车辆违法",
  amount: Number(fine.fkje) + Number(fine.znj),
  params: {
    Hphm: fine.hphm,
    Hpzl: fine.hpzl,
    Wfxw: fine.wfxw,
    Wfxwmc: fine.wfxwmc,
    Wfdz: fine.wfdz,
    Wfsj: fine.wfsj,
    Wfjfs: fine.wfjfs,
    Znj: Number(fine.znj) ? fine.znj : "",
  },
});

/** 林小路 has paid for all violations of his own car, and for his own with another. Twice his card was empty at first. */
export default firstDay("earlier payments", (world) => {
  const user = findAccount(world, phoneNo)?.user;
  if (!user) return;
  const fines = pastViolationsOf(world)
    .filter(({ hphm, zjhm }) => hphm === car.Hphm || zjhm === user.jszh)
    .map(toPayment);
  const refused = fines
    .slice(0, 2)
    .map((fine): Payment => ({ ...fine, time: earlier(fine.time), outcome: "No money" }));
  for (const { time: text, name, businessCode, amount, params, outcome = "Done" } of [
    ...others(),
    ...fines,
    ...refused,
  ]) {
    const time = fromTimeText(text);
    const no = newOrderNo(world, time);
    const request = MobilePayRequest.of({
      businessName: name,
      businessCode: businessCode ?? null,
      amount,
      params: new Map(Object.entries(params).map(([name, value]) => [name, value ?? ""])),
    });
    const order = { no, userId: user.userId, request, time, reason: null, refNo: no, ...outcomes[outcome] };
    // Who tries out the tolls does it as him
    orders.add(world, { ...order, blocksNothing: true });
  }
});

const earlier = (time: string) => toTimeText(+fromTimeText(time) - 3 * 60_000);
