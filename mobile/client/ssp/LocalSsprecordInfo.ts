import { Ssprecord } from "../../shared/model/ssp/Ssprecord";
import { date, jsonForm, jsonRecord, longId, recordsOf, text } from "../core/store/JsonRecordFactory";

const report = jsonForm(Ssprecord, {
  id: longId,
  photoLoc1: longId,
  photoid1: longId,
  photoid2: longId,
  photoid3: longId,
  carNum: text,
  gatherTime: text,
  offer: text,
  rname: text,
  rparentid: text,
  type: text,
  typename: text,
  lastModified: date,
});

/** The reports of one user as the server listed them last, and when that was. */
export class LocalSsprecordInfo extends jsonRecord({ time: date, localSsprecord: recordsOf(report) }) {
  static readonly storageKey = (userId: number | null) => `LocalSsprecordInfo${userId}.{"localSsprecord":[]}`;
}
