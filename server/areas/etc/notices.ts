import { formatFenAsYuan } from "../../../mobile/shared/money";
import { daysBetween, inDays, toDayText } from "../../cityTime";
import type { Notice } from "../../messages";
import { isCarOf } from "../../register";
import type { World } from "../../World";
import { remind, whenDue } from "../../whenDue";
import { findTollAccount, hasTicket, summaryOf, type TollAccount, ticketCost, ticketsAhead } from "./accounts";

const service = "etc_close";

/** Below that, in fen, the owner is told. */
const lowBalance = 5000;

function ticketNotice(plate: string, days: number): Notice {
  const line = `车辆${plate}的年优惠票${days < 0 ? "已" : inDays(days)}到期`;
  const when = days > ticketsAhead ? `到期前${ticketsAhead}天起` : "现在";
  const text = `${line}。${when}可以在“查询缴纳”里购买下一年的。`;
  return { service, type: "ETC_NPTX", title: "年优惠票到期", line, text };
}

/** How an owner clears his arrears, if he can: both ways begin on the same page. */
function findWayOut(account: TollAccount) {
  if (account.years.length) return "办理定额票缴纳";
  if (ticketCost(account) > 0) return "购买年优惠票，一并缴清欠费";
  return undefined;
}

function balanceNotice(balance: number): Notice {
  const state = balance < lowBalance ? "不足50元，请及时充值" : `为${formatFenAsYuan(balance)}元`;
  return { service, type: "ETC_YETX", title: "ETC余额", line: `您的ETC账户余额${state}` };
}

/** What the toll office would tell the owner of this car now. */
export function createNotice(world: World, plate: string): Notice {
  const account = findTollAccount(world, plate);
  if (!account) return balanceNotice(0);
  const { arrears, lateFee, balance } = summaryOf(world, account);
  const wayOut = findWayOut(account);
  if (arrears && wayOut) {
    const line = `车辆${plate}欠费${formatFenAsYuan(arrears + lateFee)}元`;
    const text = `${line}。请在“查询缴纳”里${wayOut}，以免产生滞纳金。`;
    return { service, type: "ETC_QFTX", title: "ETC欠费", line: `${line}，请及时缴纳`, text };
  }
  if (hasTicket(account)) return ticketNotice(plate, daysBetween(toDayText(), account.ticketUntil));
  return balanceNotice(balance);
}

whenDue((world, user) => {
  for (const { hphm } of user.cars) {
    if (!hphm || !isCarOf(user, hphm)) continue;
    const lastDay = findTollAccount(world, hphm)?.ticketUntil;
    if (!lastDay) continue;
    const notice = (days: number) => ticketNotice(hphm, days);
    remind(world, user, { name: `ticket ${hphm}`, lastDay, ahead: ticketsAhead, notice });
  }
});
