// The list of a city's self-service terminals, as the server sends it in one text.
import type { LngLat } from "./roadDrawing";

export interface Terminal {
  name: string;
  address: string;
  point: LngLat;
  /** When it is open on working days, Saturdays and Sundays; "" when it is closed. */
  hours: readonly [string, string, string];
}

/** "@" stands between the terminals, "~" between the parts of one. Those without a position have no place on a map. */
export const readTerminals = (list: string): Terminal[] =>
  list.split("@").flatMap((terminal) => {
    const [, address = "", name = "", position = "", ...days] = terminal.split("~");
    const [lng = Number.NaN, lat = Number.NaN] = position.split(",").map(Number.parseFloat);
    const hoursFrom = (start: number) =>
      days[start] === "true"
        ? days
            .slice(start + 1, start + 3)
            .filter(Boolean)
            .join(" , ")
        : "";
    const hours = [hoursFrom(0), hoursFrom(3), hoursFrom(6)] as const;
    return Number.isFinite(lng + lat) ? { name, address, point: { lng, lat }, hours } : [];
  });
