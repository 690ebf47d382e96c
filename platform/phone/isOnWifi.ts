import { isYes, shellOr } from "./phone";

const ask = shellOr("isOnWifi", () => (navigator as { connection?: { type?: string } }).connection?.type === "wifi");

/** A browser that doesn't know may be on a mobile network. */
export const isOnWifi = () => isYes(ask());
