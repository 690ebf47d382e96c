import { constants } from "./constants";

/** Vehicle classes of the toll card with the toll for one passage in yuan; class T has tolls by the year. */
export const EtcCarType = constants(
  {
    二类车: { code: "2", toll: "8" },
    三类车: { code: "3", toll: "12" },
    四类车: { code: "4", toll: "24" },
    五类车: { code: "5", toll: "32" },
    六类车: { code: "6", toll: "40" },
    T类车: { code: "7", toll: "" },
  },
  (types) => ({ getByCode: (code: string | null) => types.find((type) => type.code === code) }),
);
