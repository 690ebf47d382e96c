import { slot } from "../core/MyFactoryImpl";

/** The login was opened from the page before it, so it leads home and not back. */
export const preLogin = slot<true>("preLogin", "SetupPreLoginView");
