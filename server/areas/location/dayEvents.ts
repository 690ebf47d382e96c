import { distance } from "../../../mobile/shared/SharedUtil";
import { TraffRemoteService } from "../../../mobile/shared/TraffRemoteService";
import { handlers } from "../../area";
import { toTimeText } from "../../cityTime";
import { eventsOfDay } from "./events";

const NEAR = 1000; // metres

export default handlers(TraffRemoteService, {
  getEventPointsAllTheDay({ world }, request) {
    const points = request?.points?.filter((point) => point !== null) ?? [];
    const day = toTimeText(points[0]?.collectTime ?? Date.now()).slice(0, 10);
    return eventsOfDay(world, day).filter((event) => {
      const { lng = Number.NaN, lat = Number.NaN } = event.getBMapPoint() ?? {};
      return points.some(({ longitude, latitude }) => distance(Number(longitude), Number(latitude), lng, lat) <= NEAR);
    });
  },
});
