// What the user has reported himself shows on his own map at once, for an hour.
import { SimpleEvent } from "../../../sdk/SimpleEvent";
import type { MyEventPointReleaseInfo } from "../../shared/model/cb/MyEventPointReleaseInfo";
import * as LocalRecordStore from "../core/LocalRecordStore";
import * as MySession from "../core/MySession";
import * as NativeBridge from "../core/NativeBridge";
import { MyUploadList } from "./MyUploadList";
import { MyUploadSoundRecord } from "./MyUploadSoundRecord";

const HOUR = 3_600_000; // milliseconds
const GUEST = "游客";

type Store = typeof MyUploadList | typeof MyUploadSoundRecord;

/** One more is there. */
export const ownReportsChange = new SimpleEvent();

/** Files that are being spoken or sent, so that they are in no list yet. */
export const newRecordings = new Set<string>();

/** Who reports now; a guest's reports show to everybody on this phone. */
export const reporter = () => (MySession.user ? String(MySession.getUserId()) : GUEST);

/** The user's reports of the last hour, and those of guests. What is older goes, with its sound. */
export function findOwnReports() {
  const sounds = takeValid(MyUploadSoundRecord, ({ picture }) => {
    if (picture) NativeBridge.delFile(picture);
  });
  if (!sounds && !newRecordings.size) NativeBridge.delAllMediaFile();
  const reports = [...(takeValid(MyUploadList) ?? []), ...(sounds ?? [])];
  return reports.filter(({ userId }) => userId === GUEST || userId === reporter());
}

/** Nothing when the list was empty before. */
function takeValid(store: Store, onDrop: (report: MyEventPointReleaseInfo) => void = () => {}) {
  const record = LocalRecordStore.load(store);
  if (!record?.list.length) return;
  const isValid = ({ lastModified, type, picture }: MyEventPointReleaseInfo) =>
    lastModified && type !== null && Date.now() - Number(lastModified) < HOUR && (picture || store === MyUploadList);
  const dropped = record.list.filter((report) => !isValid(report));
  if (!dropped.length) return record.list;
  dropped.forEach(onDrop);
  record.list = record.list.filter(isValid);
  LocalRecordStore.save(store, record);
  return record.list;
}

/** Where the phone has no room left, the oldest photos make some. */
export function keepOwnReport(store: Store, report: MyEventPointReleaseInfo) {
  const record = LocalRecordStore.load(store) ?? new store();
  record.list.push(report);
  const photos = store === MyUploadList ? record : LocalRecordStore.load(MyUploadList);
  while (!LocalRecordStore.save(store, record)) {
    const oldest = photos?.list.find(({ picture }) => picture);
    if (!photos || !oldest) break;
    oldest.picture = null;
    if (photos !== record) LocalRecordStore.save(MyUploadList, photos);
  }
  newRecordings.delete(report.picture ?? "");
  ownReportsChange.fire();
}
