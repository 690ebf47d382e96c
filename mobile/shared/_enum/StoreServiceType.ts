/** Kinds of item in the insurance service's list. */
export const StoreServiceType = {
  车险报价: "AutoInsurance",
  优惠活动: "Preferential",
  意见反馈: "UadviseComment",
  意见回复: "AdviseComment",
} as const;
