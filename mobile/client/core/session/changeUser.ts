// What answers change in the user's record. On a slow line they can come in another order than they were asked for: what a later
// call has changed by then, stays.
import type { UUser } from "../../../shared/model/UUser";
import { callNo } from "../callOrder";
import * as LoginEvent from "../LoginEvent";
import { setUser, unreadReplyMsgs, user } from "./user";

/** Which call's answer has changed a field last. */
const changes = new Map<string, number>();

const isSame = (one: unknown, other: unknown) => JSON.stringify(one) === JSON.stringify(other);

/** Both of two calls may have added something to these. Who shows such a list asks for it when it is missing. */
const growing: readonly string[] = ["vehicles", "cardInfos"];

/** Puts what a later call has changed by now in the place of what an answer says. */
function keepLaterChanges(answer: Partial<UUser>, present: UUser) {
  for (const name of Object.keys(answer) as (keyof UUser)[]) {
    if (isSame(answer[name], present[name])) continue;
    const isLatest = callNo() >= (changes.get(name) ?? 0);
    if (isLatest) changes.set(name, callNo());
    else Object.assign(answer, { [name]: growing.includes(name) ? null : present[name] });
  }
}

/** Whatever these fields were before, the answer to an earlier call doesn't bring it back. */
export function noteChanges(names: readonly string[]) {
  for (const name of names) changes.set(name, Math.max(callNo(), changes.get(name) ?? 0));
}

/**
 * Takes the account as an answer brings it after a change, and says whether it counts: by then its user may have logged
 * out, and must not come back by this.
 */
export function updateUser(answer: UUser) {
  if (!user || answer.userId !== user.userId) return false;
  // An account has the replies among its messages: so must the present ones, in case they stay
  user.unreadPushMessages?.push(...unreadReplyMsgs);
  keepLaterChanges(answer, user);
  setUser(answer);
  return true;
}

/** Changes what an answer has confirmed of the user's record, also on the screen that he is on by then. */
export function changeUser(values: Partial<UUser>) {
  if (!user) return;
  keepLaterChanges(values, user);
  // Also what stays as it was: the answer to an earlier call may still say something else
  noteChanges(Object.keys(values));
  Object.assign(user, values);
  LoginEvent.fire(user);
}
