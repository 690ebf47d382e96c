import { expect, test } from "vitest";
import { MobilePayResultResponse } from "../../shared/model/pay/MobilePayResultResponse";
import { outcomeOf, splitHeading } from "./outcome";

const apology = "(抱歉！您的交易失败，本次交易失败的费用将在当天内返还到当前银行账户，请留意查看！)";

test.each([
  [-1, null, "SUCCESS", "wait", "该笔交易状态确认中，请勿重复缴纳。"],
  [-1, null, "Cancel", "fail", "您取消了交易，交易取消成功!"],
  [-1, null, "", "fail", "您未进行银联支付!"],
  [-1, null, undefined, "wait", "尚未收到支付结果。"],
  [0, null, undefined, "done", "交易成功"],
  [0, "ignored", "success", "done", "交易成功"],
  [1, null, "success", "fail", "扣款失败"],
  [2, " ", "success", "fail", "业务失败"],
  [2, "该笔违法已处理", "success", "fail", "该笔违法已处理"],
  [11, null, "success", "fail", "业务办理失败，支付款已经返回交易银行卡！"],
  [7, null, "success", "wait", "支付结果查询中..."],
  [null, null, "success", "wait", "支付结果查询中..."],
])(
  "order state %j with the text %j, after the control's word %j: %s, %s",
  (orderStatus, resultText, control, state, heading) => {
    const outcome = outcomeOf(MobilePayResultResponse.of({ orderStatus, resultText }), control);
    expect(outcome.state).toBe(state);
    expect(splitHeading(outcome.text).heading).toBe(heading);
    expect(outcome.text.endsWith(apology)).toBe(orderStatus === 2);
  },
);
