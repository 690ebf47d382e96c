import { AllRoadInfo } from "../../../mobile/shared/model/AllRoadInfo";
import { TraffRemoteService } from "../../../mobile/shared/TraffRemoteService";
import { handlers } from "../../area";
import { currentEvents } from "./events";
import { findRoads } from "./findRoads";
import { roadHourOf } from "./roadHour";

const KEPT = 1; // minutes

/** They are the same for all, and take a moment to be drawn. */
const known = new Map<number, ReturnType<typeof findRoads>>();

export default handlers(TraffRemoteService, {
  getAllRoadLineInfo({ world }, areas) {
    const hour = roadHourOf(world);
    const events = currentEvents(world);
    const roads = known.get(hour) ?? findRoads(hour);
    known.set(hour, roads);
    // Each district once, however often it is named
    return [...new Map(areas?.map((area) => [area?.district, area])).values()].flatMap((area) => {
      const roadlineinfos = roads.get(area?.district ?? null);
      if (!area || !roadlineinfos) return [];
      const { province, city, district } = area;
      return AllRoadInfo.of({
        province,
        city,
        district,
        roadlineinfos,
        events: events.filter((event) => event.district === district),
        linecount: roadlineinfos.length,
        clientRoadLineTime: KEPT,
      });
    });
  },
});
