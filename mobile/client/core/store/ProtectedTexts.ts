// Texts that tell who somebody is lie encrypted in the browser's storage. Encryption takes a moment and the store's
// callers don't wait: they read from memory, and what they save is written behind them. In a phone with a protected
// storage of its own, that one stands behind the same functions.
import { inTime } from "../../../../platform/inTime";
import { base64Encode, utf8Encode } from "../bytes";
import { writeText } from "./PlainTexts";

/** Begins every encrypted text, and no text of a record. */
const mark = "sealed:";

// Bytes before and behind the encrypted ones
const ivLength = 12;
const tagLength = 16;

interface Item {
  text: string | null;
  /** Whether the storage holds it by now. */
  stored: boolean;
}

/** By storage key. A newer item takes the place of the older, and of whatever is still under way for that one. */
const items = new Map<string, Item>();

/** Whether texts can be encrypted in this run. Once they can't, what the storage holds stays as it is. */
let canEncrypt = globalThis.crypto?.subtle !== undefined;

/** Makes the texts of earlier runs readable. The app reads none before: it would replace what it doesn't find. */
export async function open() {
  try {
    getKey();
    const names = Object.keys(localStorage).filter((name) => localStorage.getItem(name)?.startsWith(mark));
    const underway = names.map(restore);
    addEventListener("storage", ({ key }) => (key === null ? items.clear() : underway.push(restore(key))));
    // There can come more: after a quick reload, the page before it still writes
    for (const text of underway) await text;
  } catch {
    // The browser refuses its storage
    canEncrypt = false;
  }
}

const names = () => [...items.keys()];

function read(name: string) {
  const stored = localStorage.getItem(name);
  const item = items.get(name);
  if (item && (stored !== null || !item.stored)) return item.text;
  if (stored === null || stored.startsWith(mark)) return null;
  // Earlier versions left it in the clear
  write(name, stored);
  return stored;
}

/** Answers whether the text will outlive this run, as far as is known so soon. */
function write(name: string, text: string) {
  const item = { text, stored: false };
  items.set(name, item);
  put(name, item);
  return canEncrypt && hasRoom(name, text);
}

/** Tries with as many blanks as the encrypted text will need beyond what it replaces; a new one needs its name, too. */
function hasRoom(name: string, text: string) {
  const needed = mark.length + Math.ceil(((ivLength + utf8Encode(text).length + tagLength) * 4) / 3);
  const missing = needed - (localStorage.getItem(name)?.length ?? -name.length);
  if (missing <= 0) return true;
  const isFree = writeText("", " ".repeat(missing));
  localStorage.removeItem("");
  return isFree;
}

function remove(name: string) {
  items.delete(name);
  localStorage.removeItem(name);
}

/** An object of their own: a module that is used as one would bring another file to the start. */
export const texts = { names, read, write, remove };

/** Forgets what is in memory; the caller clears the storage. */
export const forget = () => items.clear();

/** Writes an item that is new in memory into the storage. */
async function put(name: string, item: { text: string; stored: boolean }) {
  const key = await getKey();
  if (!key) return;
  const iv = crypto.getRandomValues(new Uint8Array(ivLength));
  const sealed = await crypto.subtle.encrypt(cipher(name, iv), key, utf8Encode(item.text));
  if (items.get(name) !== item) return;
  try {
    localStorage.setItem(name, mark + base64Encode(new Uint8Array([...iv, ...new Uint8Array(sealed)])));
    item.stored = true;
  } catch {
    // Full: who saved it knows
  }
}

/** Takes an item that is new in the storage into memory. */
async function restore(name: string) {
  const sealed = localStorage.getItem(name);
  if (!sealed?.startsWith(mark)) {
    items.delete(name);
    return;
  }
  const item: Item = { text: items.get(name)?.text ?? null, stored: true };
  items.set(name, item);
  const key = await getKey();
  if (!key) return;
  try {
    const bytes = Uint8Array.from(atob(sealed.slice(mark.length)), (byte) => byte.charCodeAt(0));
    const text = await crypto.subtle.decrypt(cipher(name, bytes.slice(0, ivLength)), key, bytes.slice(ivLength));
    item.text = new TextDecoder().decode(text);
  } catch {
    // Damaged, or its key has been cleared away: it stays shut for good
    if (items.get(name) === item) remove(name);
  }
}

/** A text opens only under the name it was stored by. */
const cipher = (name: string, iv: Uint8Array<ArrayBuffer>) => ({
  name: "AES-GCM",
  iv,
  additionalData: utf8Encode(name),
});

/**
 * The key of this browser, which no script can read out, once it was found. It lies at hand, because a reload doesn't wait
 * for the browser's database.
 */
let foundKey: Promise<CryptoKey> | undefined;

/** None where the browser refuses to keep one, or doesn't answer. The start waits for it, so not for ever. */
async function getKey() {
  if (!canEncrypt) return;
  foundKey ??= inTime(findKey(), 10_000);
  try {
    return await foundKey;
  } catch {
    canEncrypt = false;
  }
}

async function findKey() {
  const fresh = await crypto.subtle.generateKey({ name: "AES-GCM", length: 256 }, false, ["encrypt", "decrypt"]);
  const database = await new Promise<IDBDatabase>((resolve, reject) => {
    const opening = indexedDB.open("keys");
    opening.onupgradeneeded = () => opening.result.createObjectStore("keys");
    opening.onsuccess = () => resolve(opening.result);
    opening.onerror = reject;
  });
  // One transaction looks and creates: two tabs that start for the first time must end up with one key
  const transaction = database.transaction("keys", "readwrite");
  // The database can be cleared away while the app is open, and the key with it
  database.onclose = database.onversionchange = () => {
    database.close();
    foundKey = undefined;
  };
  return new Promise<CryptoKey>((resolve, reject) => {
    const keys = transaction.objectStore("keys");
    const found = keys.get("texts");
    found.onsuccess = () => found.result ?? keys.put(fresh, "texts");
    transaction.oncomplete = () => resolve(found.result ?? fresh);
    transaction.onabort = reject;
  });
}
