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
    const [, address = "", name = "", position = ""] = terminal.split("~");
    const [lng = Number.NaN, lat = Number.NaN] = position.split(",").map(Number.parseFloat);
    return Number.isFinite(lng + lat) ? { name, address, point: newPoint(lng, lat) } : [];
  });
