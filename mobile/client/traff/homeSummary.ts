import * as LocalRecordStore from "../core/LocalRecordStore";
import * as MySession from "../core/MySession";
import { CarAndJszInfo } from "./CarAndJszInfo";

/** The user's record, or a new one. */
export function loadCarAndJszInfo() {
  const phoneNo = MySession.user?.phoneNo ?? null;
  const stored = phoneNo === null ? null : LocalRecordStore.load(CarAndJszInfo, phoneNo);
  return Object.assign(stored ?? new CarAndJszInfo(), { phoneNo });
}

/** Keeps the record for whom it was loaded; somebody else may be logged in by now. */
export function saveCarAndJszInfo(info: CarAndJszInfo) {
  if (!info.phoneNo) return;
  info.lastModified = new Date();
  LocalRecordStore.save(CarAndJszInfo, info, info.phoneNo);
}
