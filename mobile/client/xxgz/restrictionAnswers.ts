// The phone keeps what it has heard of a city's restrictions for the day on which it asked.
import * as LocalRecordStore from "../core/LocalRecordStore";
import { cityName } from "../core/MobileConstants";
import * as MyRPC from "../core/MyRPC";
import type { AsyncCallback } from "../core/rpc/RemoteServiceStub";
import * as DateUtil from "../core/util/DateUtil";
import { LimitInfo, LimitInfos } from "./LimitInfos";

function loadToday(city: string | null) {
  const known = LocalRecordStore.load(LimitInfos, { city });
  return known?.lastModified && DateUtil.isSameDay(known.lastModified, new Date()) ? known : undefined;
}

/** The answers that came today, each for the day that was asked about; undefined when the phone has not asked yet. */
export const loadAnswers = (city: string | null) => loadToday(city)?.infos;

/** The first answer of a day takes the place of those from before. */
function saveAnswer(city: string | null, queryDate: string, info: string[]) {
  const today = loadToday(city) ?? new LimitInfos();
  const others = today.infos.filter((known) => known.queryDate !== queryDate);
  today.infos = [...others, LimitInfo.of({ queryDate, info })];
  LocalRecordStore.save(LimitInfos, today, { city });
}

/**
 * Hands over what a city restricts on a day, and asks the server where the phone doesn't know. The answer is kept for the
 * city that was asked about, wherever the user is by then; null when there is none.
 */
export function needAnswer(city: string | null, day: string, callback: AsyncCallback<string[] | null>) {
  const known = loadAnswers(city)?.find(({ queryDate }) => queryDate === day)?.info;
  if (known) callback.onSuccess(known);
  else fetchAnswer(city, day, callback);
}

/** The same, but always from the server. */
export function fetchAnswer(city: string | null, day: string, callback: AsyncCallback<string[] | null>) {
  // Who comes by an address has no city yet
  MyRPC.getUserRemoteService().getVehicleLimitLine2(day, city ?? cityName, {
    onSuccess(answer) {
      if (answer) saveAnswer(city, day, answer);
      callback.onSuccess(answer);
    },
    onFailure: (failure) => callback.onFailure(failure),
  });
}
