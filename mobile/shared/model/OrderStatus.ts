import { constants } from "../_enum/constants";

/** States of a payment order with the text that users read. */
export const OrderStatus = constants(
  {
    STATUS_INITIAL: { code: -1, text: "初始交易" },
    STATUS_SUCCEED: { code: 0, text: "交易成功" },
    STATUS_FAILED: { code: 1, text: "扣款失败" },
    REVERSAL_NEED: { code: 2, text: "业务失败" },
    STATUS_REFUND: { code: 11, text: "业务办理失败，支付款已经返回交易银行卡！" },
  },
  (states) => ({ getByCode: (code: number | null) => states.find((state) => state.code === code) }),
);
