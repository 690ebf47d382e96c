import { constants } from "../_enum/constants";

export type PayType = (typeof PayType.values)[number];

/** Channels of a payment. */
export const PayType = constants(
  {
    手机_银联: { code: "MGNET" },
    手机_Corvale银联: { code: "10" },
    手机_Treskan银联: { code: "11" },
    手机_Lundria银联: { code: "12" },
    手机_Ferrow银联: { code: "13" },
    手机_Talvenor银联: { code: "14" },
    手机_Welmora银联: { code: "15" },
    手机_Miravin银联: { code: "50" },
    手机_全国零元支付: { code: "52" },
  },
  (types) => ({
    getByCode: (code: string | null) => types.find((type) => type.code === code),
    /** The bank-card channels of the regions all pay like the general one. */
    normalize: (type: PayType) => (type.name === "手机_全国零元支付" ? type : PayType.手机_银联),
  }),
);
