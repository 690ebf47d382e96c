import * as LocalRecordStore from "../../core/LocalRecordStore";
import * as MySession from "../../core/MySession";
import { CarAndJszInfo } from "../modal/CarAndJszInfo";

/** The user's record, or a new one. */
export function loadCarAndJszInfo() {
  const phoneNo = MySession.user?.phoneNo ?? null;
  const stored = phoneNo === null ? null : LocalRecordStore.load(CarAndJszInfo, phoneNo);
  return stored ?? Object.assign(new CarAndJszInfo(), { phoneNo });
}

export function saveCarAndJszInfo(info: CarAndJszInfo) {
  const phoneNo = MySession.user?.phoneNo;
  if (!phoneNo) return;
  info.lastModified = new Date();
  LocalRecordStore.save(CarAndJszInfo, info, phoneNo);
}
