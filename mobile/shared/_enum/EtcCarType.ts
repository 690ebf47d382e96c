import { constants } from "./constants";

/**
 * Vehicle classes of the toll card with what they pay in yuan: for one passage, or for the year's ticket; class T has a fee
 * by the year.
 */
export const EtcCarType = constants(
  {
    二类车: { code: "2", toll: "8", yearTicket: "2100", yearFee: "" },
    三类车: { code: "3", toll: "12", yearTicket: "3150", yearFee: "" },
    四类车: { code: "4", toll: "24", yearTicket: "6300", yearFee: "" },
    五类车: { code: "5", toll: "32", yearTicket: "8400", yearFee: "" },
    六类车: { code: "6", toll: "40", yearTicket: "10500", yearFee: "" },
    T类车: { code: "7", toll: "", yearTicket: "", yearFee: "500" },
  },
  (types) => ({ getByCode: (code: string | null) => types.find((type) => type.code === code) }),
);
