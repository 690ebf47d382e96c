// Who uses the app.
import type { UUser } from "../../shared/model/UUser";
import * as LoginEvent from "./LoginEvent";

/** The user who is logged in; none for a guest. Only setUser changes it. */
export let user: UUser | undefined;

export function setUser(next: UUser | undefined) {
  user = next;
  LoginEvent.fire();
}
