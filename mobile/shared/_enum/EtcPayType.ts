import { constants } from "./constants";

/** What a toll card payment is for. */
export const EtcPayType = constants(
  { 定额票缴纳: { code: 3 }, 按次缴纳预存: { code: 0 }, 购买年优惠票: { code: 2 } },
  (types) => ({ getByCode: (code: number | null) => types.find((type) => type.code === code) }),
);
