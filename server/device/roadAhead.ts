import { nearest, placeAt } from "../../platform/map/city/geometry";
import { speeds } from "../../platform/map/city/speeds";
import type roadHour from "../areas/location/roadHour";
import { shown } from "./server";
import type { StandIn } from "./standIn";

/** Turning off costs as much as some metres: at a crossing the car stays on its street. */
const METRES_PER_DEGREE = 0.5;

/** The road before the windscreen of a car where the phone is: the fewer km/h, the more cars. */
export function roadAhead({ settings: { longitude, latitude, heading } }: StandIn) {
  const { street, speed } = speeds(shown<typeof roadHour>().roadHour?.now ?? 12)
    .map((block) => {
      const { far, along } = nearest([longitude, latitude], block.line);
      const turn = Math.abs(((placeAt(block.line, along).heading - heading + 540) % 360) - 180);
      return { ...block, far: far + turn * METRES_PER_DEGREE };
    })
    .reduce((best, next) => (next.far < best.far ? next : best));
  return { street, speed, cars: Math.max(2, Math.min(17, Math.round(24 - speed / 2))) };
}
