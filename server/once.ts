// What residents have done once. When its answer gets lost on the way, in a tunnel or a lift, their phone sends it again; when
// the call itself is slow, they may have said something else before it comes.
import { createHash } from "node:crypto";
import type { Caller } from "./Caller";
import { keep, type World } from "./World";

const KEPT = 7 * 24 * 3_600_000; // milliseconds

interface Accepted {
  answer: unknown;
  /** Stands for what was said, where that can be corrected. */
  content?: string | undefined;
  time: number;
}

/** The oldest first. */
const acceptedOf = keep<Map<string, Accepted>>("accepted", () => new Map());

function note(world: World, key: string, values: Omit<Accepted, "time">) {
  const accepted = acceptedOf(world);
  const time = Date.now();
  for (const [old, { time: since }] of accepted) {
    if (since + KEPT >= time) break;
    accepted.delete(old);
  }
  accepted.delete(key);
  accepted.set(key, { ...values, time });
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
  take(world, identity, createHash("sha256").update(JSON.stringify(content)).digest("base64url"), work);

function take<T>(world: World, identity: readonly unknown[], content: string | undefined, work: Work<T>) {
  const key = JSON.stringify(identity);
  const known = acceptedOf(world).get(key);
  if (known && known.content === content) return known.answer as T;
  return work((answer) => {
    note(world, key, { answer, content });
    return answer;
  });
}

/** So long a call can be on its way, in ms. What seems older comes from a phone whose clock was put right. */
const longestWay = 60_000;

/**
 * Whether the phone has sent something later on the same subject, which was accepted: then the call comes too late, and what
 * it says was corrected meanwhile. Ask it right before such a change.
 */
export function isOvertaken({ world, session, sentAt }: Caller, ...subject: readonly unknown[]) {
  const key = JSON.stringify(["last word", session, ...subject]);
  const last = Number(acceptedOf(world).get(key)?.answer ?? 0);
  if (last > sentAt && last < sentAt + longestWay) return true;
  note(world, key, { answer: sentAt });
  return false;
}
