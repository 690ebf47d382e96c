/** A browser that doesn't know may be on a mobile network. */
export const isOnWifi = (): boolean =>
  globalThis.phoneBridge?.isOnWifi?.() ?? (navigator as { connection?: { type?: string } }).connection?.type === "wifi";
