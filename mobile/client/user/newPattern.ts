import * as MyFactoryImpl from "../core/MyFactoryImpl";
import { UserPlace } from "../core/places";

/** Whether a new pattern leads on to the account's settings; otherwise it leads home. */
export const leadsToSettings = MyFactoryImpl.slot<boolean>(UserPlace.KEY, "SetupModifyGesturePasswordView");
