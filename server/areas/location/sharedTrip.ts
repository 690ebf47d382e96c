// What friends see of a trip, in any browser and without a login: whoever has its name may follow it.
import { drawDrive } from "../../../mobile/shared/driveDrawing";
import { MyRoadLineInfo } from "../../../mobile/shared/model/cb/MyRoadLineInfo";
import type { LinePoint } from "../../../mobile/shared/model/LinePoint";
import { distance } from "../../../mobile/shared/SharedUtil";
import { packTrip, type SharedTrip } from "../../../mobile/shared/sharedTrip";
import { downloads } from "../../area";
import { toTimeText } from "../../cityTime";
import { tripsOf, tripTimesOf } from "./drives";

const MINUTE = 60_000;
const SILENCE = 10 * MINUTE; // after which a trip is over that has gone on for long enough
const LONGEST = 120 * MINUTE;
const LABEL_EVERY = 10 * MINUTE;
const LABEL_GAP = 150; // metres; closer labels would cover each other

const toPoint = ({ longitude, latitude }: LinePoint) => ({ lng: Number(longitude), lat: Number(latitude) });

export function describeTrip(stored: MyRoadLineInfo, { first, last }: { first: number; last: number }): SharedTrip {
  const trip = MyRoadLineInfo.of({ ...stored });
  trip.unpack();
  const points = trip.linePoints ?? [];
  const [start, end] = [points[0], points.at(-1)].map((point) => point && toPoint(point));
  return {
    ...drawDrive(points),
    ends: start && end && [start, end],
    events: (trip.attachedEvents ?? []).map(({ lng, lat, type }) => ({
      point: { lng: Number(lng), lat: Number(lat) },
      code: String(type),
    })),
    place: end,
    hasEnded: trip.endTime !== null || (Date.now() - last > SILENCE && Date.now() - first > LONGEST),
    times: findTimes(points),
    isOlder: Date.now() - first > MINUTE,
  };
}

/** When the trip began, and where it was every ten minutes. */
function findTimes(points: LinePoint[]) {
  const times: SharedTrip["times"] = [];
  let next = 0;
  for (const place of points) {
    const time = Number(place.timestamp);
    if (time < next) continue;
    next = (Math.floor(time / LABEL_EVERY) + 1) * LABEL_EVERY;
    const point = toPoint(place);
    const before = times.at(-1)?.point;
    if (!before || distance(before.lng, before.lat, point.lng, point.lat) >= LABEL_GAP)
      times.push({ point, text: toTimeText(time).slice(11, 16) });
  }
  return times;
}

export default downloads({
  "road/sharedynroadline"({ world }, query) {
    // Messengers hang more on a link than its name
    const name = query.get("linename") ?? "";
    const trip = tripsOf(world).get(name);
    const times = tripTimesOf(world).get(name);
    return trip && times && { type: "text/plain; charset=utf-8", content: packTrip(describeTrip(trip, times)) };
  },
});
