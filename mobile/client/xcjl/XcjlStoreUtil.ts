// The films of a user's mirror, as the phone knows them. Each also lies in the store by itself: what belongs to its copy on
// the phone is found there under every nickname.
import type { DrivingRecordInfoNew } from "../../shared/model/DrivingRecordInfoNew";
import type { UUser } from "../../shared/model/UUser";
import * as LocalRecordStore from "../core/LocalRecordStore";
import * as LoginEvent from "../core/LoginEvent";
import * as MySession from "../core/MySession";
import { loadSingle, removeSingle, saveSingle } from "../core/store/singles";
import * as DateUtil from "../core/util/DateUtil";
import { drivingRecord, XcjlStoreDate } from "./XcjlStoreDate";

/** Whose films they are. */
export type Owner = Pick<UUser, "userId" | "userName">;

const nameOf = ({ userName }: Owner) => String(userName);

/** The films that were deleted since the login: a list that was on its way then still has them. */
const deleted = new Set<DrivingRecordInfoNew["id"]>();
// The sample city has them again on its first day, which logs everybody out
LoginEvent.on((loggedIn) => loggedIn || deleted.clear());

export function loadRecordStore(owner: Owner | undefined = MySession.user): XcjlStoreDate | null {
  if (!owner) return null;
  const store = LocalRecordStore.load(XcjlStoreDate, nameOf(owner));
  // Earlier versions didn't say whose films they are
  const isHis = store?.userId === owner.userId || store?.userId === null;
  if (!store || !isHis) return null;
  // For some the phone may have had no room
  store.videoListNew = store.videoListNew.map((film) => loadSingle(drivingRecord, film) ?? film);
  return store;
}

/** Forgets all films of a user, under each nickname that he has had, and answers them. */
export function removeRecordsOf(userId: number) {
  return LocalRecordStore.findStored(/^XcjlStoreDate/).flatMap(([key]) => {
    const userName = key.slice("XcjlStoreDate".length, key.lastIndexOf("."));
    if (LocalRecordStore.load(XcjlStoreDate, userName)?.userId !== userId) return [];
    const films = loadRecordStore({ userId, userName })?.videoListNew ?? [];
    LocalRecordStore.remove(XcjlStoreDate, userName);
    for (const film of films) removeSingle(drivingRecord, film);
    return films;
  });
}

/** Keeps the whole list, and by themselves the films that have changed. */
function saveRecordStore(store: XcjlStoreDate, owner: Owner, changed: readonly DrivingRecordInfoNew[]) {
  store.userId = owner.userId;
  LocalRecordStore.save(XcjlStoreDate, store, nameOf(owner));
  for (const film of changed) saveSingle(drivingRecord, film);
}

/** Changes a film that is still stored, and answers whether it is. */
export function changeRecord(
  { id }: DrivingRecordInfoNew,
  changes: Partial<DrivingRecordInfoNew>,
  owner: Owner | undefined = MySession.user,
) {
  const store = loadRecordStore(owner);
  const film = store?.videoListNew.find((film) => film.id === id);
  if (!store || !film || !owner) return false;
  store.videoListNew = [...store.videoListNew.filter((other) => other !== film), Object.assign(film, changes)];
  saveRecordStore(store, owner, [film]);
  return true;
}

export function removeRecord(film: DrivingRecordInfoNew) {
  deleted.add(film.id);
  const { user } = MySession;
  const store = loadRecordStore();
  if (!store || !user) return;
  store.videoListNew = store.videoListNew.filter(({ id }) => id !== film.id);
  saveRecordStore(store, user, []);
  removeSingle(drivingRecord, film);
}

/**
 * Takes up what the server has sent, and answers whether there are any films. Those that are stored stay as they are, and so
 * do those that the server no longer knows.
 */
export function mergeFetchedRecords(fetched: readonly DrivingRecordInfoNew[]) {
  const { user } = MySession;
  if (!user) return false;
  const store = loadRecordStore() ?? new XcjlStoreDate();
  const known = new Set(store.videoListNew.map(({ id }) => id));
  const added = fetched.filter(({ id }) => !known.has(id) && !deleted.has(id));
  if (!known.size && !added.length) return false;
  for (const film of added) {
    const { localSourcePath = null, ptc = null } = loadSingle(drivingRecord, film) ?? {};
    Object.assign(film, { localSourcePath, ptc, uploadTime: uploadTimeFromPath(film.sourcePath) });
  }
  store.videoListNew.push(...added);
  if (added.length || store.userId === null) saveRecordStore(store, user, added);
  return true;
}

/** The time in the name of a film's file: "mirror/20240517080512_1.mp4" is of "2024-05-17 08:05:12". */
export function uploadTimeFromPath(path: string | null) {
  if (!path) return "";
  const end = path.indexOf(path.includes("_") ? "_" : ".");
  let text = path.slice(path.lastIndexOf("/") + 1, Math.max(0, end));
  for (const [at, sign] of [
    [4, "-"],
    [7, "-"],
    [10, " "],
    [13, ":"],
    [16, ":"],
  ] as const)
    if (text.length >= at) text = text.slice(0, at) + sign + text.slice(at);
  return text;
}

/** Newest first. Not every file's name gives a whole time; the others come last. */
export function newestFirst(films: readonly DrivingRecordInfoNew[]) {
  const timeOf = ({ uploadTime }: DrivingRecordInfoNew) => {
    try {
      return +DateUtil.parseDateTime(uploadTime ?? "");
    } catch {
      return 0;
    }
  };
  const timed = films.map((film) => ({ film, time: timeOf(film) }));
  return timed.sort((a, b) => b.time - a.time).map(({ film }) => film);
}
