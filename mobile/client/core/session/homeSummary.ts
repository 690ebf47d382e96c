// What the home page shows of the user's vehicle and licence. The phone keeps it until something has happened that may have
// changed it.
import { SimpleEvent } from "../../../../sdk/SimpleEvent";
import * as LocalRecordStore from "../LocalRecordStore";
import { CarAndJszInfo } from "../local/CarAndJszInfo";
import { sessionNo, user } from "./user";

/** The user's record, or a new one. */
export function loadCarAndJszInfo() {
  const phoneNo = user?.phoneNo ?? null;
  const stored = phoneNo === null ? null : LocalRecordStore.load(CarAndJszInfo, phoneNo);
  return Object.assign(stored ?? new CarAndJszInfo(), { phoneNo });
}

/** What is new in it, for the home page. */
export const homeSummaryChanged = new SimpleEvent<Partial<CarAndJszInfo>>();

/** The record stays as old as its older half, the vehicle's or the licence's: that may have changed since. */
function change(values: Partial<CarAndJszInfo>) {
  const info = Object.assign(loadCarAndJszInfo(), values);
  if ("hphm" in values && "jsz" in values) info.lastModified = new Date();
  if (info.phoneNo) LocalRecordStore.save(CarAndJszInfo, info, info.phoneNo);
  homeSummaryChanged.fire(values);
}

let timesForgotten = 0;

/** Violations and points both count as unknown, and the home page asks for them as soon as it is looked at. */
export function forgetHomeSummary() {
  timesForgotten++;
  change({ hphm: null, wfCount: null, jsz: null, ljjf: null });
}

const subjects = { vehicle: () => user?.currentVehicle?.hphm, licence: () => user?.jszh };

/**
 * For a question that begins now: keeps what its answer brings, unless all was forgotten since then, or the user has another
 * vehicle or licence, or is another one.
 */
export function homeSummaryKeeper(subject: keyof typeof subjects) {
  const situation = () => [timesForgotten, sessionNo, subjects[subject]()].join();
  const asked = situation();
  return (values: Partial<CarAndJszInfo>) => {
    if (asked === situation()) change(values);
  };
}
