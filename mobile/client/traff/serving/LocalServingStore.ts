import * as LocalRecordStore from "../../core/LocalRecordStore";
import * as MySession from "../../core/MySession";
import { date, jsonForm, jsonRecord, recordsOf, text } from "../../core/store/JsonRecordFactory";
import { loadSingle, saveSingle, single } from "../../core/store/singles";

const properties = { content: text, id: text, title: text, createTime: date, lastOpenAppTime: date };

/** A notice of the traffic police, as a channel keeps it. */
export class ServingMsgInfo extends jsonRecord(properties) {}

const kind = (recordName: string) => jsonForm(ServingMsgInfo, properties, single(recordName, "id"));

/** Every notice also lies in the store by itself; what is written there counts. */
export const kinds = {
  clwzList: kind("ClwzServingMsgInfo"),
  hljsList: kind("HljsServingMsgInfo"),
  jszList: kind("JszServingMsgInfo"),
  xxgzList: kind("XxgzServingMsgInfo"),
};

export type ServingList = keyof typeof kinds;

const lists = Object.keys(kinds) as ServingList[];

/** The notices that a user has found in his channels. */
export class LocalServingStore extends jsonRecord({
  lastModified: date,
  lastOpenAppTime: date,
  clwzList: recordsOf(kinds.clwzList),
  hljsList: recordsOf(kinds.hljsList),
  jszList: recordsOf(kinds.jszList),
  xxgzList: recordsOf(kinds.xxgzList),
}) {
  static readonly storageKey = (userId: string) =>
    `LocalServingStore${userId}.{"clwzList":[],"hljsList":[],"jszList":[],"xxgzList":[]}`;
}

const isWhole = ({ content, createTime, id }: ServingMsgInfo) => content !== null && createTime !== null && id !== null;

/** Those of the user who is logged in. */
export function loadServingStore() {
  const store = LocalRecordStore.load(LocalServingStore, String(MySession.getUserId()));
  if (!store) return store;
  for (const list of lists) {
    const found = store[list].filter(isWhole).flatMap((notice) => loadSingle(kinds[list], notice) ?? []);
    if (found.length) store[list] = found;
  }
  return store;
}

export function saveServingStore(store: LocalServingStore) {
  LocalRecordStore.save(LocalServingStore, store, String(MySession.getUserId()));
  for (const list of lists) for (const notice of store[list].filter(isWhole)) saveSingle(kinds[list], notice);
}
