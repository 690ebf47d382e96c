// How violations are paid for.
import type { MobilePayRequest } from "../../../mobile/shared/model/pay/MobilePayRequest";
import { WflxEnum } from "../../../mobile/shared/model/WflxEnum";
import { WebTransException } from "../../../mobile/shared/wire/WebTransException";
import { findUser } from "../../accounts";
import { send } from "../../messages";
import { findLicence, holdersOf } from "../../register";
import type { World } from "../../World";
import type { Business } from "../pay/business";
import { paymentNotice } from "./notices";
import { findViolation, settleViolation } from "./violations";

/**
 * An empty text counts as missing, so both become null.
 */
const paramOf = ({ params }: MobilePayRequest, name: string) => (params?.get(name) as string | undefined) || null;
const serialOf = (request: MobilePayRequest) => ({ jdsbh: paramOf(request, "Jdsbh"), xh: paramOf(request, "Xh") });
/** The licence that takes the points of what only a camera has seen. */
const takerOf = (request: MobilePayRequest) => ({ jszh: paramOf(request, "Jszh"), dabh: paramOf(request, "Dabh") });
const findFine = (world: World, request: MobilePayRequest) => findViolation(world, serialOf(request));

const refuse = (message: string) => new WebTransException(null, message);

/**
 * `hold` marks the fine as being processed, and `check` refuses a fine so marked: that keeps a
 * second payment out while the first is open. Either `release` takes the mark back or `settle`
 * closes the matter.
 */
export const fines: Business = {
  check(world, request) {
    const fine = findFine(world, request);
    if (!fine) throw refuse("该笔违法已办理，请勿重复缴纳");
    if (fine.wflx === WflxEnum.正在处理中.code) throw refuse("该笔违法正在处理中");
    if (fine.wflx === WflxEnum.本系统不支持确认解档.code) throw refuse("本系统不支持该笔违法的解档");
    // The sums are texts, so they are converted before adding: "10000" and "0" make 10000, where
    // joined texts would make "100000".
    if (Number(fine.fkje) + Number(fine.znj) !== request.amount) throw refuse("罚款金额有变化，请重新查询后办理");
    // Somebody takes the points, and nobody gives his to another one whose number he has read somewhere
    const taker = takerOf(request);
    // With a decision number no licence is needed. Without one, points demand a licence that can
    // be found, and a licence number that was given must be right even if there are no points. No
    // points and no number passes.
    if (!fine.jdsbh && (Number(fine.wfjfs) || taker.jszh) && !findLicence(world, taker))
      throw refuse("驾驶证号或档案编号有误，请核对后重新输入！");
  },

  hold(world, request) {
    const fine = findFine(world, request);
    if (fine) fine.wflx = WflxEnum.正在处理中.code;
  },

  release(world, request) {
    const fine = findFine(world, request);
    if (!fine) return;
    // The code from before `hold` isn't kept anywhere, so it is worked out again: a decision
    // number means already punished, otherwise the fine's amount, zero or not, picks one of the
    // two camera codes.
    const { 已处罚的违法事实, 非现场违法事实, 非现场违法事实_罚金为零 } = WflxEnum;
    const ofCamera = Number(fine.fkje) ? 非现场违法事实 : 非现场违法事实_罚金为零;
    fine.wflx = (fine.jdsbh ? 已处罚的违法事实 : ofCamera).code;
  },

  settle(world, { request, userId }) {
    // Looked up before settling, because the notices below need its details and it may not be
    // found afterwards.
    const fine = findFine(world, request);
    settleViolation(world, serialOf(request), findLicence(world, takerOf(request)));
    // Where nothing had to be paid, the violation is settled without a payment notice.
    if (!fine || !request.amount) return;
    const payer = findUser(world, userId);
    // Whoever was asked to pay hears that he needn't any more
    const holders = holdersOf(world, fine);
    for (const user of holders) send(world, user, paymentNotice(fine));
    // A payer who is also a holder has been told above, so only an outsider gets this other form
    // of the notice.
    if (payer && !holders.includes(payer)) send(world, payer, paymentNotice(fine, false));
  },
};
