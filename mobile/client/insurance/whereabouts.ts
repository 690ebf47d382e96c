import { bindToScreen } from "../../../sdk/screenBound";
import { BaiduGeolocation, type BaiduPosition } from "../core/BaiduGeolocation";
import * as MapApi from "../core/MapApi";
import * as MyPhoneHandlerManager from "../core/MyPhoneHandlerManager";

/** Asks once where the user is. The reason why nobody knows is for him. */
export function askForPosition(onFound: (position: BaiduPosition) => void, onFailure: (reason: string) => void) {
  if (!MyPhoneHandlerManager.isOnline) return onFailure("网络连接不给力");
  const callback = { onSuccess: onFound, onFailure: () => onFailure("定位超时,请稍后重试") };
  new BaiduGeolocation().getCurrentPosition(callback, { enableHighAccuracy: false, timeout: 5000 });
}

/** The address of a position; empty where the map knows none. */
export function findAddress({ longitude, latitude }: BaiduPosition, onFound: (address: string) => void) {
  const take = bindToScreen(onFound);
  MapApi.getLocation(MapApi.newPoint(longitude, latitude)).then((found) => take(found?.address ?? ""));
}
