// How a screen that needs a user gets one: for a guest it leaves what shall happen after the login, and goes to
// `SetupLoginView`. Without such an action the login leads back to the screen itself, also where it came `instead` of it.
import type { SimplePlace } from "../../../sdk/SimplePlace";
import { isScreenGone } from "../../../sdk/screenBound";
import type { UUser } from "../../shared/model/UUser";
import type { LoginHandler } from "./LoginEvent";
import * as MyFactoryImpl from "./MyFactoryImpl";
import * as MySession from "./MySession";
import * as PlaceHistory from "./PlaceHistory";
import { UserPlace } from "./places";
import * as SimpleActivityManager from "./SimpleActivityManager";

/** Runs once after the login and leads on to where the user wanted to go. Leaving the login drops it. */
export const afterLogin = MyFactoryImpl.slot<LoginHandler>("afterLogin", "untilHome");

/** Opens a screen that is not for guests. */
export function goToLoggedIn(place: SimplePlace) {
  if (MySession.user) return MyFactoryImpl.goTo(place);
  afterLogin.put((loggedIn) => loggedIn && MyFactoryImpl.goTo(place));
  MyFactoryImpl.goTo(new UserPlace("SetupLoginView"));
}

/**
 * The login was opened from the way to a new password, not from the screen before it. It then leads home, and back to the
 * page before the login.
 */
export const backPage = MyFactoryImpl.slot<true>("backPage", "untilHome");

/** The user has come through the page before the login. From then on a login leads home, not back. */
export const preLogin = MyFactoryImpl.slot<true>("preLogin");

/** Leaves the login for the screen before it, without showing that one, and lets the action lead on from there. */
export async function handOff(action: LoginHandler) {
  if (isScreenGone()) return;
  afterLogin.take();
  SimpleActivityManager.ignoreNextChange();
  await PlaceHistory.back();
  setTimeout(() => action(MySession.user !== undefined, MySession.user), 250);
}

/**
 * Where a user without a current vehicle gets one; a guest logs in first. Saved ones may be missing from his account and still
 * have to be fetched.
 */
export function vehicleStep(user: UUser | undefined) {
  if (!user) return new UserPlace("SetupLoginView");
  return new UserPlace(user.vehicles?.length === 0 ? "SetupRegisterCarView" : "SetupSelectRegisterCarView");
}
