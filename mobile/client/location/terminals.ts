// The self-service terminals of a city. The phone keeps the server's list for the day.
import { readTerminals, type Terminal } from "../../shared/terminals";
import * as LocalRecordStore from "../core/LocalRecordStore";
import * as MyRPC from "../core/MyRPC";
import type { AsyncCallback } from "../core/rpc/RemoteServiceStub";
import * as DateUtil from "../core/util/DateUtil";
import { TerminalInfo } from "./TerminalInfo";

export type { Terminal };

/** The server knows a city by its name and by its region code. */
export function loadTerminals(city: string, answer: AsyncCallback<Terminal[]>, code = city) {
  const stored = LocalRecordStore.load(TerminalInfo, { city });
  if (stored?.infos?.trim() && stored.lastModified && DateUtil.isSameDay(stored.lastModified, new Date())) {
    answer.onSuccess(readTerminals(stored.infos));
    return;
  }
  MyRPC.getTraffRemoteService().getAddrssInfo(code, {
    onSuccess(infos) {
      LocalRecordStore.save(TerminalInfo, TerminalInfo.of({ infos }), { city });
      answer.onSuccess(readTerminals(infos ?? ""));
    },
    onFailure: (failure) => answer.onFailure(failure),
  });
}
