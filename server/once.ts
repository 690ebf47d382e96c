// What residents have done once. When its answer gets lost on the way, in a tunnel or a lift, their phone sends it again; when
// the call itself is slow, they may have said something else before it comes.
import { createHash } from "node:crypto";
import type { Caller } from "./Caller";
import { toDayText } from "./cityTime";
import { keep, type World } from "./World";

const KEPT = 7 * 24 * 3_600_000; // milliseconds

interface Accepted {
  answer: unknown;
  /** Stands for what was said, where that can be corrected. */
  content?: string | undefined;
  time: number;
}

/** Stands for something of any length. */
const digest = (value: unknown) => createHash("sha256").update(JSON.stringify(value)).digest("base64url");

/** By the digests of their identities, the oldest first. */
const acceptedOf = keep<Map<string, Accepted>>("accepted", () => new Map());

/** The day on which each world has forgotten what is too old. It looks through all then, which takes a moment. */
const tidiedOn = new WeakMap<World, string>();

function forgetOld(world: World) {
  const today = toDayText();
  if (tidiedOn.get(world) === today) return;
  tidiedOn.set(world, today);
  const accepted = acceptedOf(world);
  for (const [key, { time }] of accepted) {
    if (time + KEPT > Date.now()) break;
    accepted.delete(key);
  }
}

function note(world: World, key: string, values: Omit<Accepted, "time">) {
  forgetOld(world);
  const accepted = acceptedOf(world);
  accepted.delete(key);
  accepted.set(key, { ...values, time: Date.now() });
}

type Work<T> = (accept: (answer: T) => T) => T;

/**
 * Does something once, and answers like the first time when it comes again. The identity tells it from all else: what it is,
 * whose, and the time that the phone has given it. Only what was accepted counts; what was refused may be mended.
 *
 *     return once(world, ["comment", user.userId, time], (accept) => {
 *       if (…) return null;
 *       commentsOf(world).push(comment);
 *       return accept(comment);
 *     });
 */
export const once = <T>(world: World, identity: readonly unknown[], work: Work<T>) =>
  take(world, identity, undefined, work);

/** The same for what can be corrected: only its last content is done. Who goes back to the first has corrected it once more. */
export const onceAsLast = <T>(world: World, identity: readonly unknown[], content: object, work: Work<T>) =>
  take(world, identity, digest(content), work);

function take<T>(world: World, identity: readonly unknown[], content: string | undefined, work: Work<T>) {
  const key = digest(identity);
  const known = acceptedOf(world).get(key);
  if (known && known.content === content) return known.answer as T;
  return work((answer) => {
    note(world, key, { answer, content });
    return answer;
  });
}

/** So long a call can be on its way, in ms. What seems older comes from a phone whose clock was put right. */
const longestWay = 60_000;

const lastWord = (session: unknown, subject: readonly unknown[]) => digest(["last word", session, ...subject]);

/**
 * Whether the phone has sent something later on the same subject, which was accepted: then the call comes too late, and what
 * it says was corrected meanwhile.
 */
export function isOvertaken({ world, session, sentAt }: Caller, ...subject: readonly unknown[]) {
  const last = Number(acceptedOf(world).get(lastWord(session, subject))?.answer ?? 0);
  return last > sentAt && last < sentAt + longestWay;
}

/** Takes a call that was accepted for the phone's last word on its subject. */
export function noteLastWord({ world, session, sentAt }: Caller, ...subject: readonly unknown[]) {
  note(world, lastWord(session, subject), { answer: sentAt });
}

/** Both in one, for what nobody refuses: answers whether the call counts. `if (!takeLastWord(…)) return` */
export function takeLastWord(caller: Caller, ...subject: readonly unknown[]) {
  if (isOvertaken(caller, ...subject)) return false;
  noteLastWord(caller, ...subject);
  return true;
}
