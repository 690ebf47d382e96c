// The user's mirror, bound to him by its serial number.
import type { QoxMsg } from "../../shared/model/QoxMsg";
import { WebTransException } from "../../shared/wire/WebTransException";
import * as LocalRecordStore from "../core/LocalRecordStore";
import { reportFailure } from "../core/MyAsyncCallback";
import { slot } from "../core/MyFactoryImpl";
import * as MySession from "../core/MySession";
import { isNotBlank } from "../core/util/FieldCheck";
import { QoxImeiInfo } from "./QoxImeiInfo";

/** The serial number for which the registration opens. */
export const openedSerial = slot<string>("openedSerial", "untilHome");

export const noVehicle = "你还没登记车辆信息，请先登记车辆信息！";

export const unknownSerial = "登记失败，请检查序列号错还是其它";

/** Tells a failure in the server's own words, or else in these. */
export const tellFailure = (otherwise: string) => (failure: unknown) =>
  reportFailure(failure, (failure instanceof WebTransException && failure.message) || otherwise);

export const loadSerial = () => LocalRecordStore.load(QoxImeiInfo, `QoxImeiInfo_${MySession.getUserId()}`)?.imei ?? "";

/** Without a serial number the phone forgets the mirror. */
export function keepSerial(imei: string | null | undefined) {
  const name = `QoxImeiInfo_${MySession.getUserId()}` as const;
  if (isNotBlank(imei)) LocalRecordStore.save(QoxImeiInfo, QoxImeiInfo.of({ imei }), name);
  else LocalRecordStore.remove(QoxImeiInfo, name);
}

/** For a mirror that was found by itself: answers whether it is the first one of this user on this phone, and notes it. */
export function noteFirstMatch() {
  const name = `FristIntoThis_${MySession.getUserId()}` as const;
  if (LocalRecordStore.load(QoxImeiInfo, name)) return false;
  return LocalRecordStore.save(QoxImeiInfo, new QoxImeiInfo(), name);
}

/** What tells that a registered mirror isn't the user's, or was registered with other data; "" when nothing does. */
export function findMismatch({ phone, hphm }: QoxMsg) {
  const { phoneNo, currentVehicle } = MySession.user ?? {};
  const isOther = (known: string | null, own: string | null | undefined) => known === null || known !== own;
  return [
    ...(isOther(phone, phoneNo) ? ["手机号码"] : []),
    ...(isOther(hphm, currentVehicle?.hphm) ? ["车牌号码"] : []),
  ].join("、");
}
