import { MiravInstallPoint } from "../../shared/model/hljs/MiravInstallPoint";
import { date, jsonForm, jsonRecord, recordsOf, text } from "../core/store/JsonRecordFactory";

const installPoint = jsonForm(MiravInstallPoint, {
  cityId: text,
  code: text,
  latitude: text,
  locationName: text,
  longitude: text,
  name: text,
  optUser: text,
  phone: text,
  provinceId: text,
  workTime: text,
  lastModified: date,
  updateTime: date,
});

/** The workshops of one city that install the mirror. */
export class LocalMiravInstallPointInfo extends jsonRecord({
  lastModified: date,
  list: recordsOf(installPoint),
}) {
  static readonly storageKey = (city: string) => `LocalMiravInstallPointInfo${city}.{"list":[]}`;
}
