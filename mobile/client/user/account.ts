// What the account's screens leave for each other.
import * as MyFactoryImpl from "../core/MyFactoryImpl";
import { UserPlace } from "../core/places";
import type { Source } from "../core/ui/choosePhoto";

/** The photo out of which the user cuts his picture. */
export const avatarPhoto = MyFactoryImpl.slot<{ address: string; from: Source }>(UserPlace.KEY, "SetupUserPicView");

/** Whose password shall change. */
export const passwordPhoneNo = MyFactoryImpl.slot<string>(UserPlace.KEY, "SetupModifyPasswordView");
