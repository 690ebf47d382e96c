import { slot } from "../core/MyFactoryImpl";

/** The guide was opened by the app's start. */
export const openedAtStart = slot<true>("openedAtStart", "untilHome");

/** The guide was opened from a screen to which it leads back. */
export const leadsBack = slot<true>("leadsBack", "untilHome");

/** The guide leads to the page for guests, whether or not a user is logged in. */
export const leavesForGuests = slot<true>("leavesForGuests", "untilHome");
