import { AnalyseRemoteService } from "../../../mobile/shared/AnalyseRemoteService";
import { city } from "../../../platform/map/city/city";
import { handlers } from "../../area";
import { isOwnCity } from "../../cities";
import { recentCases } from "./cases";

const ILLEGAL_PARKING = "1039";

export default handlers(AnalyseRemoteService, {
  queryGfwtAddress: ({ world }, name) =>
    (isOwnCity(name) ? recentCases(world) : [])
      .filter(({ code }) => code === ILLEGAL_PARKING)
      .map(({ at, times }) => new Map(Object.entries({ wfdz: at, counts: String(times), gpsCity: city.name }))),
});
