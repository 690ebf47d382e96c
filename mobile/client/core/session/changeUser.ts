// What answers change in the user's record. On a slow line they can come in another order than they were asked for: what a later
// call has changed by then, stays.
import type { UUser } from "../../../shared/model/UUser";
import { callNo } from "../callOrder";
import * as LoginEvent from "../LoginEvent";
import { setUser, user } from "./user";

/** Which call's answer has changed a field last. */
const changes = new Map<string, number>();

const isSame = (one: unknown, other: unknown) => JSON.stringify(one) === JSON.stringify(other);

function leaveOutOld<T extends Partial<UUser>>(values: T, present: UUser) {
  for (const name of Object.keys(values) as (keyof UUser)[]) {
    if (isSame(values[name], present[name])) continue;
    if ((changes.get(name) ?? 0) <= callNo()) changes.set(name, callNo());
    // Both calls may have added something. Who shows such a list asks for it when it is missing
    else Object.assign(values, { [name]: name === "vehicles" || name === "cardInfos" ? null : present[name] });
  }
  return values;
}

/**
 * Takes the account as an answer brings it after a change, and says whether it counts: by then its user may have logged
 * out, and must not come back by this.
 */
export function updateUser(answer: UUser) {
  const isHis = user !== undefined && answer.userId === user.userId;
  if (isHis) setUser(leaveOutOld(answer, user as UUser));
  return isHis;
}

/** Changes what an answer has confirmed of the user's record, also on the screen that he is on by then. */
export function changeUser(values: Partial<UUser>) {
  if (!user) return;
  Object.assign(user, leaveOutOld(values, user));
  LoginEvent.fire(user);
}
