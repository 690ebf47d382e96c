// What counts as the same pattern, and how the phone remembers one without knowing it.
import { pbkdf2 } from "@noble/hashes/pbkdf2.js";
import { sha256 } from "@noble/hashes/sha2.js";
import { bytesToHex } from "@noble/hashes/utils.js";
import * as GestureLock from "./GestureLock";

/** The fewest dots that make a pattern. */
export const minLength = 4;

/** There are few patterns: only the time that each guess takes keeps them secret. On a slow phone it is a tenth of a second. */
const rounds = 20_000;

/**
 * Goes on to a dot, and through the one that lies between. Only where the pattern began there, it isn't counted again;
 * stored patterns were drawn by this rule.
 */
export function extend(path: readonly number[], dot: number): readonly number[] {
  const last = path.at(-1);
  if (last === undefined) return [dot];
  if (path.includes(dot)) return path;
  const skipsDot = [(dot % 3) - (last % 3), Math.floor(dot / 3) - Math.floor(last / 3)].every((way) => way % 2 === 0);
  const between = (last + dot) / 2;
  return skipsDot && between !== path[0] ? [...path, between, dot] : [...path, dot];
}

/**
 * The digest holds for one phone number. Where the lock has another one by now, the first stands behind the digest. The
 * browser's own function is missing where the page comes without encryption.
 */
const digest = (path: readonly number[], phoneNo: string) =>
  bytesToHex(pbkdf2(sha256, path.join(""), phoneNo, { c: rounds, dkLen: 32 }));

/** Whether this is the pattern of the lock that is on. */
export function isRight(path: readonly number[]) {
  if (!GestureLock.lock) return false;
  const { pattern, phoneNo } = GestureLock.lock;
  // Earlier versions kept the dots themselves
  if (pattern.length >= minLength) return String(pattern) === String(path);
  const [stored, firstPhoneNo = phoneNo] = pattern;
  return stored === digest(path, firstPhoneNo);
}

/** Turns the lock on with this pattern, and answers whether it will outlive this run of the app. */
export function save(path: readonly number[], phoneNo: string) {
  const pattern = [digest(path, phoneNo)];
  GestureLock.turnOn({ phoneNo, pattern });
  GestureLock.settle();
  return GestureLock.store(phoneNo, pattern);
}

/** Turns the lock off for good. */
export function forget() {
  if (GestureLock.lock) GestureLock.store(GestureLock.lock.phoneNo, null);
  GestureLock.clear();
}
