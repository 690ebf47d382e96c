// The records that the phone keeps from one run of the app to the next. What a full phone refuses to keep is there until the
// app ends; no caller fails over it.
import { decode, encode, type JsonRecordFactory } from "./store/JsonRecordFactory";
import * as PlainTexts from "./store/PlainTexts";
import * as ProtectedTexts from "./store/ProtectedTexts";

/** A kind of record that has a place in the store. */
export interface MyJSONSerializable<T, Where extends unknown[]> extends JsonRecordFactory<T> {
  /** The record's name, "." and the JSON text of what it belongs to; `where` tells several records of a kind apart. */
  readonly storageKey: string | ((...where: Where) => string);
  /** For records that tell who somebody is: they lie encrypted in the storage. */
  readonly isProtected?: boolean;
}

const keyOf = <Where extends unknown[]>({ storageKey }: MyJSONSerializable<unknown, Where>, where: Where) =>
  typeof storageKey === "string" ? storageKey : storageKey(...where);

/** Start-up waits for this before it reads the first record. */
export const open = ProtectedTexts.open;

export const makeRoomWith = PlainTexts.makeRoomWith;

const textsOf = ({ isProtected }: { isProtected?: boolean }) => (isProtected ? ProtectedTexts.texts : PlainTexts.texts);

/** A new record as it was saved, or null. A damaged text is removed, and counts as none. */
export function load<T, Where extends unknown[]>(kind: MyJSONSerializable<T, Where>, ...where: Where): T | null {
  const key = keyOf(kind, where);
  let text: string | null = null;
  try {
    text = textsOf(kind).read(key);
    return text === null ? null : decode(kind, text);
  } catch {
    if (text !== null) remove(kind, ...where);
    return null;
  }
}

/** Gives the record its time if it has none, and answers whether it will outlive this run of the app. */
export function save<T, Where extends unknown[]>(
  kind: MyJSONSerializable<T, Where>,
  record: NoInfer<T>,
  ...where: Where
): boolean {
  const stamped = record as { lastModified?: Date | null };
  if ("lastModified" in kind.properties) stamped.lastModified ??= new Date();
  const key = keyOf(kind, where);
  try {
    return textsOf(kind).write(key, encode(kind, record));
  } catch {
    return false;
  }
}

export function remove<T, Where extends unknown[]>(kind: MyJSONSerializable<T, Where>, ...where: Where) {
  try {
    textsOf(kind).remove(keyOf(kind, where));
  } catch {
    // Then there is nothing to remove
  }
}

/** What lies under a phone number comes along to a new one, or goes. */
export function moveNumber(former: string, phoneNo = "") {
  try {
    for (const texts of [ProtectedTexts.texts, PlainTexts.texts])
      for (const key of texts.names()) {
        const next = key.replace(`:"${former}"`, `:"${phoneNo}"`);
        if (next === key) continue;
        const text = texts.read(key);
        texts.remove(key);
        if (phoneNo && text !== null) texts.write(next, text);
      }
  } catch {
    // Then there is nothing to move
  }
}

/** The keys that fit, each with the length of what lies there. */
export function findStored(pattern: RegExp): [key: string, length: number][] {
  try {
    const keys = Object.keys(localStorage).filter((key) => pattern.test(key));
    return keys.map((key) => [key, localStorage.getItem(key)?.length ?? 0]);
  } catch {
    return [];
  }
}

/** Forgets everything. */
export function clear() {
  ProtectedTexts.forget();
  PlainTexts.forget();
  try {
    localStorage.clear();
  } catch {
    // Then there is nothing to forget
  }
}
