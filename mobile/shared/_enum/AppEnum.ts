import { edition } from "../../../settings.json";
import { constants } from "./constants";

/** Editions of the app. The region code holds two digits for the province and two for the city. */
export const AppEnum = constants(
  {
    Miravin: { regionCode: "-1", city: "全国" },
    Dremmick交警: { regionCode: edition.regionCodes.Dremmick交警, city: "Dremmick市" },
    Varnholt交警: { regionCode: edition.regionCodes.Varnholt交警, city: "Varnholt市" },
    Saldrecht交警: { regionCode: edition.regionCodes.Saldrecht交警, city: "Saldrecht市" },
    Ostrevin交警: { regionCode: edition.regionCodes.Ostrevin交警, city: "Ostrevin市" },
    Palvenne交警: { regionCode: edition.regionCodes.Palvenne交警, city: "Palvenne市" },
  },
  (editions) => ({ getByCity: (city: string | null) => editions.find((edition) => edition.city === city) }),
);
