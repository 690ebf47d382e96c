import { edition } from "../../../settings.json";
import { constants } from "./constants";

/** Cities with an edition of their own, by the two characters that begin their plates. */
export const HphmCity = constants(
  {
    Dremmick: { platePrefix: edition.platePrefixes.Dremmick },
    Saldrecht: { platePrefix: edition.platePrefixes.Saldrecht },
    Varnholt: { platePrefix: edition.platePrefixes.Varnholt },
    Palvenne: { platePrefix: edition.platePrefixes.Palvenne },
  },
  (cities) => ({
    getCityByPlatePrefix: (prefix: string) => cities.find((city) => city.platePrefix === prefix)?.name,
  }),
);
