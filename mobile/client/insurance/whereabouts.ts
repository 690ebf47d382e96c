import { inTime } from "../../../platform/inTime";
import { bindToScreen } from "../../../sdk/screenBound";
import type { BaiduPosition } from "../core/BaiduGeolocation";
import { findPosition, followExactPosition } from "../core/findPosition";
import * as MapApi from "../core/MapApi";
import * as MyPhoneHandlerManager from "../core/MyPhoneHandlerManager";

/** Asks once where the user is. The reason why nobody knows is for him. */
export function askForPosition(onFound: (position: BaiduPosition) => void, onFailure: (reason: string) => void) {
  if (!MyPhoneHandlerManager.isOnline) return onFailure("网络连接不给力");
  findPosition(onFound, { onFailure: () => onFailure("定位超时,请稍后重试") });
}

/** The address of a position; empty where the map knows none. */
export function findAddress(position: BaiduPosition, onFound: (address: string) => void) {
  const take = bindToScreen(onFound);
  MapApi.getLocation(MapApi.toPoint(position)).then((found) => take(found?.address ?? ""));
}

/**
 * The user's address for a message, which is his wherever he is by then: empty where the map knows none, undefined when
 * nobody knows where he is.
 */
export async function findCurrentAddress() {
  let stop = () => {};
  const asked = new Promise<BaiduPosition | undefined>((resolve) => {
    stop = followExactPosition((position, code) => (position || code) && resolve(position));
  });
  // While the phone asks him whether he allows it, its own patience doesn't count
  const position = await inTime(asked, 10_000).catch(() => undefined);
  stop();
  if (!position) return;
  const found = await MapApi.getLocation(MapApi.toPoint(position));
  return found?.address.trim() ?? "";
}
