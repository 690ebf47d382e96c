// What residents have done once. When its answer gets lost on the way, in a tunnel or a lift, their phone sends it again.
import { createHash } from "node:crypto";
import { keep, type World } from "./World";

const KEPT = 7 * 24 * 3_600_000; // milliseconds

/** Stands for long values in an identity, such as photos: what has been corrected since then isn't the same. */
export const digest = (values: object) => createHash("sha256").update(JSON.stringify(values)).digest("base64url");

/** The oldest first. */
const acceptedOf = keep<Map<string, { answer: unknown; time: number }>>("accepted", () => new Map());

/**
 * Does something once, and answers like the first time when it comes again. The identity tells it from all else: what it is,
 * whose, and the time that the phone has given it. Only what was accepted counts; what was refused may be mended.
 *
 *     return once(world, ["parking", user.userId, time], (accept) => {
 *       if (…) return { code: "0", status: -700 };
 *       reportsOf(world).push({ … });
 *       return accept({ code: "0" });
 *     });
 */
export function once<T>(world: World, identity: readonly unknown[], work: (accept: (answer: T) => T) => T): T {
  const accepted = acceptedOf(world);
  const key = JSON.stringify(identity);
  const known = accepted.get(key);
  if (known) return known.answer as T;
  return work((answer) => {
    const time = Date.now();
    for (const [old, { time: since }] of accepted) {
      if (since + KEPT >= time) break;
      accepted.delete(old);
    }
    accepted.set(key, { answer, time });
    return answer;
  });
}
