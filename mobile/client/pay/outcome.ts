import { OrderStatus } from "../../shared/model/OrderStatus";
import type { MobilePayResultResponse } from "../../shared/model/pay/MobilePayResultResponse";
import { isBlank } from "../core/util/FieldCheck";

interface Outcome {
  state: "done" | "wait" | "fail";
  text: string;
}

const { STATUS_INITIAL, STATUS_SUCCEED, REVERSAL_NEED } = OrderStatus;

/** While nobody can say what has become of a payment. */
export const asking: Outcome = { state: "wait", text: "支付结果查询中..." };

/** Some phones close their control without a word: the user knows whether he has paid, but nobody else does. */
const silent: Outcome = {
  state: "wait",
  text: "尚未收到支付结果。如已支付，请稍后刷新；如未支付，可返回重新办理。",
};

/** Whether the server has said how a payment has ended. Until then it may still hear from the bank. */
export function isFinal({ orderStatus }: MobilePayResultResponse) {
  const status = OrderStatus.getByCode(orderStatus);
  return status !== undefined && status !== STATUS_INITIAL;
}

/** What the user reads of a payment: by the server's word, and by the phone's where the server has heard of none. */
export function outcomeOf(result: MobilePayResultResponse, word: string | undefined): Outcome {
  const { orderStatus, resultText } = result;
  const status = OrderStatus.getByCode(orderStatus);
  if (!status) return asking;
  if (status === STATUS_INITIAL) return unconfirmed(result, word?.toLowerCase());
  if (status === REVERSAL_NEED) {
    const reason = isBlank(resultText) ? status.text : resultText;
    return {
      state: "fail",
      text: `${reason}(抱歉！您的交易失败，本次交易失败的费用将在当天内返还到当前银行账户，请留意查看！)`,
    };
  }
  return { state: status === STATUS_SUCCEED ? "done" : "fail", text: status.text };
}

function unconfirmed({ refNo }: MobilePayResultResponse, word: string | undefined): Outcome {
  if (word === undefined && isBlank(refNo)) return silent;
  if (word === undefined || word === "success")
    return {
      state: "wait",
      text: "该笔交易状态确认中，请勿重复缴纳。请20分钟后查询结果。如办理成功系统将自动进行处理。如办理失败，支付款当天自动返回银行卡。",
    };
  const text = word === "cancel" ? "您取消了交易，交易取消成功!" : "您未进行银联支付!";
  return { state: "fail", text };
}

/** The first sentence is the heading; what stands in brackets never is. */
export function splitHeading(text: string) {
  const [, heading = "", rest = ""] = /^([^。！!(]*[。！!]?)(.*)$/s.exec(text) ?? [];
  return { heading, rest };
}
