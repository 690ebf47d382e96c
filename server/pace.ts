// What everybody sees, or an officer reads: nobody sends more of it than he could with his own hands.
import { WebTransException } from "../mobile/shared/wire/WebTransException";
import type { Caller } from "./Caller";
import { keep } from "./World";

/** So many an hour. */
const most = 30;
const hour = 3_600_000;

/** What came from whom, how often and since when, in milliseconds; whoever has begun last stands at the end. */
const sendersOf = keep<Map<string, { sent: number; since: number }>>("senders", () => new Map());

/** Counts a report, a comment or the like of a user, or of the guests of one network, and fails when there are too many. */
export function checkPace({ world, loggedIn, network }: Caller, what: string) {
  const senders = sendersOf(world);
  for (const [old, { since }] of senders) {
    if (Math.abs(Date.now() - since) < hour) break;
    senders.delete(old);
  }
  const key = `${what} ${loggedIn?.user.userId ?? network}`;
  const { sent, since } = senders.get(key) ?? { sent: 0, since: Date.now() };
  if (sent >= most) throw new WebTransException(null, "提交过于频繁，请稍后再试！");
  senders.set(key, { sent: sent + 1, since });
}
