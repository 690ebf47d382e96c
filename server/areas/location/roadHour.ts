import { desk } from "../../area";
import { toTimeText } from "../../cityTime";
import { keep, type World } from "../../World";

const hoursOf = keep("roadHour", () => new Map<"set", number>());

/** The hour of the day at a time, in steps of a quarter. */
export function hourAt(time: Date | number) {
  const [hours = 0, minutes = 0] = toTimeText(time).slice(11).split(":").map(Number);
  return hours + Math.floor(minutes / 15) / 4;
}

/** The same for the traffic on the roads: the city's own hour unless the desk has set one. */
export const roadHourOf = (world: World) => hoursOf(world).get("set") ?? hourAt(Date.now());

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
