/** Where a payment comes from; the app's own is 手机业务. */
export const PaymentMsgType = { 手机业务: "M", 网站业务: "W", 终端业务: "T", 支付机构: "P" } as const;
