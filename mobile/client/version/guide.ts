import { slot } from "../core/MyFactoryImpl";
import { VersionPlace } from "../core/places";

/** The guide was opened by the app's start. */
export const openedAtStart = slot<true>("changeSize", "SetupVersionView");

/** The guide was opened from a screen to which it leads back. */
export const leadsBack = slot<true>(VersionPlace.KEY, "SetupVersionView");
