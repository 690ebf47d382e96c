import { Activityinfo } from "../../shared/model/insurance/Activityinfo";
import { Insureuser } from "../../shared/model/insurance/Insureuser";
import { Org } from "../../shared/model/insurance/Org";
import { date, jsonRecord, long, number, recordsOf, text } from "../core/store/JsonRecordFactory";

/** What the phone keeps of an insurance manager. */
class LocalInsureuser extends jsonRecord({
  latitude: number,
  longitude: number,
  id: number,
  /** Metres from where the user was. */
  distance: long,
  address: text,
  displayName: text,
  headMedia: text,
  serviceCustomerNum: text,
  /** Of the manager's offer. */
  title: text,
  lastModified: date,
  lastOpenAppTime: date,
}) {}

/** The managers who were last found near by, whoever looked for them. */
export class LocalInsureusers extends jsonRecord({
  lastModified: date,
  lastOpenAppTime: date,
  list: recordsOf(LocalInsureuser),
}) {
  static readonly storageKey = 'myLocalInsureusers.{"list":[]}';

  static from(managers: readonly Insureuser[]) {
    const list = managers.map((manager) =>
      LocalInsureuser.of({
        latitude: manager.org?.latitude ?? null,
        longitude: manager.org?.longitude ?? null,
        id: manager.id,
        distance: manager.distance,
        address: manager.org?.address ?? null,
        displayName: manager.displyName,
        headMedia: manager.headMediapath,
        serviceCustomerNum: manager.serviceCustomernum,
        title: manager.activityInfo?.title ?? null,
      }),
    );
    return LocalInsureusers.of({ list });
  }

  /** They look as they did, but nobody knows whether they chat. */
  toManagers() {
    return this.list.map(({ latitude, longitude, address, title, ...manager }) =>
      Insureuser.of({
        id: manager.id,
        displyName: manager.displayName,
        headMediapath: manager.headMedia,
        serviceCustomernum: manager.serviceCustomerNum,
        distance: manager.distance,
        org: Org.of({ address, latitude, longitude }),
        activityInfo: Activityinfo.of({ title }),
      }),
    );
  }
}
