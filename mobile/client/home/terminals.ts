// The self-service terminals of a city. The phone keeps the server's list for the day.
import * as LocalRecordStore from "../core/LocalRecordStore";
import { newPoint, type Point } from "../core/MapApi";
import { MyAsyncCallback } from "../core/MyAsyncCallback";
import * as MyRPC from "../core/MyRPC";
import * as DateUtil from "../core/util/DateUtil";
import { TerminalInfo } from "./TerminalInfo";

export interface Terminal {
  name: string;
  address: string;
  point: Point;
  /** When it is open on working days, Saturdays and Sundays; "" when it is closed. */
  hours: readonly [string, string, string];
}

export function loadTerminals(city: string, show: (terminals: Terminal[]) => void) {
  const stored = LocalRecordStore.load(TerminalInfo, { city });
  if (stored?.infos?.trim() && stored.lastModified && DateUtil.isSameDay(stored.lastModified, new Date())) {
    show(readTerminals(stored.infos));
    return;
  }
  MyRPC.getTraffRemoteService().getAddrssInfo(
    city,
    new MyAsyncCallback((infos) => {
      LocalRecordStore.save(TerminalInfo, TerminalInfo.of({ infos }), { city });
      show(readTerminals(infos ?? ""));
    }),
  );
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
    return Number.isFinite(lng + lat) ? { name, address, point: newPoint(lng, lat), hours } : [];
  });
