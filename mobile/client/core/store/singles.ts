// Records that also lie in the store one by one, each under its ids. Earlier versions joined the bare ids, so records
// with other ids, or of another kind, could get the same name.
import * as LocalRecordStore from "../LocalRecordStore";

interface SingleKind<T> extends LocalRecordStore.MyJSONSerializable<T, [name: string]> {
  readonly recordName: string;
  readonly ids: readonly (keyof T)[];
}

/** The place of such records in the store. */
/* @__NO_SIDE_EFFECTS__ */
export const single = <Id extends string>(recordName: string, ...ids: Id[]) => ({
  recordName,
  ids,
  storageKey: (name: string) => `${name}.{}`,
});

const idsOf = <T>({ ids }: SingleKind<T>, record: Partial<T>) => ids.map((id) => record[id] ?? null);

const nameOf = <T>(kind: SingleKind<T>, record: Partial<T>) => [kind.recordName, ...idsOf(kind, record)].join("_");

/** Stores a record that has all its ids. */
export function saveSingle<T>(kind: SingleKind<T>, record: T) {
  if (!idsOf(kind, record).includes(null)) LocalRecordStore.save(kind, record, nameOf(kind, record));
}

/** The stored record with the ids of this one, or null. */
export function loadSingle<T>(kind: SingleKind<T>, wanted: Partial<T>) {
  const ids = idsOf(kind, wanted);
  if (ids.includes(null)) return null;
  const name = nameOf(kind, wanted);
  const record = LocalRecordStore.load(kind, name);
  if (record) return record;
  const earlier = LocalRecordStore.load(kind, ids.join(""));
  return earlier && nameOf(kind, earlier) === name ? earlier : null;
}

export const removeSingle = <T>(kind: SingleKind<T>, record: Partial<T>) =>
  LocalRecordStore.remove(kind, nameOf(kind, record));
