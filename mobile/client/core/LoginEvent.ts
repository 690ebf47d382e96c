import { SimpleEvent } from "../../../sdk/SimpleEvent";
import type { UUser } from "../../shared/model/UUser";

/** Hears of a login or logout; also the action that waits for a login. */
export type LoginHandler = (loggedIn: boolean, user: UUser | undefined) => void;

const event = new SimpleEvent<UUser | undefined>();

/** Adds a handler and answers how to remove it. */
export const on = (handler: LoginHandler) => event.on((user) => handler(user !== undefined, user));

/** Only the session fires it, after the user has changed. */
export const fire = (user: UUser | undefined) => event.fire(user);
