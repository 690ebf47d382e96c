// The self-service terminals of a city. The phone keeps the server's list for the day.
import { readTerminals, type Terminal } from "../../shared/terminals";
import * as LocalRecordStore from "../core/LocalRecordStore";
import { MyAsyncCallback } from "../core/MyAsyncCallback";
import * as MyRPC from "../core/MyRPC";
import * as DateUtil from "../core/util/DateUtil";
import { TerminalInfo } from "./TerminalInfo";

export type { Terminal };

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
