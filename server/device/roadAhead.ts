import { nearest } from "../../platform/map/city/geometry";
import { speeds } from "../../platform/map/city/speeds";
import type roadHour from "../areas/location/roadHour";
import { shown } from "./server";
import type { StandIn } from "./standIn";

/** The road before the windscreen of a car where the phone is: the fewer km/h, the more cars. */
export function roadAhead({ settings: { longitude, latitude } }: StandIn) {
  const { street, speed } = speeds(shown<typeof roadHour>().roadHour?.now ?? 12)
    .map((block) => ({ ...block, far: nearest([longitude, latitude], block.line).far }))
    .reduce((best, next) => (next.far < best.far ? next : best));
  return { street, speed, cars: Math.max(2, Math.min(17, Math.round(24 - speed / 2))) };
}
