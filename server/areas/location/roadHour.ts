import { desk } from "../../area";
import { toTimeText } from "../../cityTime";
import { keep, type World } from "../../World";

const hoursOf = keep("roadHour", () => new Map<"set", number>());

/** The hour of the day for the traffic on the roads, in steps of a quarter: the city's own unless the desk has set one. */
export function roadHourOf(world: World) {
  const [hours = 0, minutes = 0] = toTimeText().slice(11).split(":").map(Number);
  return hoursOf(world).get("set") ?? hours + Math.floor(minutes / 15) / 4;
}

export default desk({
  switches: {
    /** Without an hour the roads follow the city's clock. */
    setRoadHour({ world }, { hour }: { hour?: number }) {
      if (hour === undefined) hoursOf(world).delete("set");
      else hoursOf(world).set("set", hour);
    },
  },
  state: { roadHour: ({ world }) => ({ set: hoursOf(world).get("set"), now: roadHourOf(world) }) },
});
