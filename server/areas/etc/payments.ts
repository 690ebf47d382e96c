// How tolls are paid.
import { EtcPayType } from "../../../mobile/shared/_enum/EtcPayType";
import type { MobilePayRequest } from "../../../mobile/shared/model/pay/MobilePayRequest";
import { formatFenAsYuan } from "../../../mobile/shared/money";
import { WebTransException } from "../../../mobile/shared/wire/WebTransException";
import { usersWith } from "../../accounts";
import { toDayText, yearsLater } from "../../cityTime";
import { send } from "../../messages";
import { isCarOf } from "../../register";
import type { World } from "../../World";
import type { Business } from "../pay/business";
import {
  findTollAccount,
  hasTicket,
  mayBuyTicket,
  sumOfYears,
  type TollAccount,
  ticketCost,
  ticketPrice,
} from "./accounts";

/** The least that can be paid in advance, in fen. */
const leastPrepayment = 20_000;

const find = (world: World, { params }: MobilePayRequest) =>
  findTollAccount(world, params?.get("Hphm") as string | undefined);

const kindOf = ({ params }: MobilePayRequest) => EtcPayType.getByCode(Number(params?.get("Jflx") ?? Number.NaN));

const earliest = ({ years }: TollAccount) => years.toSorted((one, other) => one.year - other.year)[0];

/** What can be paid for, and how much that costs now. */
function isRight(account: TollAccount, request: MobilePayRequest) {
  const amount = request.amount ?? 0;
  const { years } = account;
  switch (kindOf(request)) {
    case EtcPayType.按次缴纳预存:
      return !hasTicket(account) && amount >= leastPrepayment;
    case EtcPayType.购买年优惠票:
      return mayBuyTicket(account) && amount > 0 && amount === ticketCost(account);
    case EtcPayType.定额票缴纳:
      return years.length > 0 && [earliest(account)?.due, sumOfYears(account)].includes(amount);
    default:
      return false;
  }
}

export const tolls: Business = {
  check(world, request) {
    const account = find(world, request);
    if (!account) throw new WebTransException(null, "ETC系统未查询到该车辆的信息");
    if (account.isPaying) throw new WebTransException(null, "该车辆有一笔缴费正在确认中，请勿重复缴纳");
    if (!isRight(account, request)) throw new WebTransException(null, "缴费金额有变化，请重新查询后办理");
  },

  hold(world, request) {
    const account = find(world, request);
    if (account) account.isPaying = true;
  },

  release(world, request) {
    const account = find(world, request);
    if (account) account.isPaying = false;
  },

  settle(world, { request }) {
    const account = find(world, request);
    const amount = request.amount ?? 0;
    if (!account) return;
    const kind = kindOf(request);
    if (kind === EtcPayType.按次缴纳预存) account.balance += amount;
    else if (kind === EtcPayType.购买年优惠票) {
      // What has been paid in advance since the ticket was ordered stays there
      const balance = account.balance + amount - ticketPrice(account) - account.lateFee - account.arrears;
      // The next year's begins when the present one ends
      const ticketUntil = yearsLater(hasTicket(account) ? account.ticketUntil : toDayText(), 1);
      Object.assign(account, { ticketUntil, arrears: 0, lateFee: 0, balance });
    } else {
      const paid = earliest(account);
      account.years = amount === paid?.due ? account.years.filter(({ year }) => year !== paid.year) : [];
    }
    tell(world, account, amount);
  },
};

/** Its owners hear of it. */
function tell(world: World, { hphm }: TollAccount, amount: number) {
  const yuan = formatFenAsYuan(amount);
  for (const user of usersWith(world, `car ${hphm}`)) {
    if (!isCarOf(user, hphm)) continue;
    send(world, user, {
      service: "etc_close",
      type: "ETC_JFCG",
      title: "ETC缴费成功",
      line: `车辆${hphm}已缴费${yuan}元`,
      text: `车辆${hphm}的ETC账户已缴费${yuan}元，马上可以使用。`,
    });
  }
}
