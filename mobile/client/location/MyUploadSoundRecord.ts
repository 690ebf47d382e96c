import { date, jsonRecord, recordsOf } from "../core/store/JsonRecordFactory";
import { ownReport } from "./MyUploadList";

/** What the users of this phone have said about the roads. The sounds are files of the phone. */
export class MyUploadSoundRecord extends jsonRecord({ lastModified: date, list: recordsOf(ownReport) }) {
  static readonly storageKey = 'MyUploadSoundRecord.{"list":[]}';
}
