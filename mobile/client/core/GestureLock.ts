// The gesture lock of whoever uses the app, as the phone remembers it.
import * as LocalRecordStore from "./LocalRecordStore";
import { GesturePasswordList } from "./local/GesturePasswordList";
import * as MyFactoryImpl from "./MyFactoryImpl";
import * as NativeBridge from "./NativeBridge";

interface Lock {
  phoneNo: string;
  /** In the form in which it is stored. */
  pattern: string[];
}

/** The lock that is on; none where the user has none or has turned it off. */
export let lock: Lock | undefined;

/** While the app waits for the pattern at its start, no address and no step through the history passes. */
export let isClosed = false;

/** Reads the lock of the user with this phone number. */
export function restore(phoneNo: string) {
  const list = LocalRecordStore.load(GesturePasswordList)?.gesturePasswordList;
  const found = list?.find((entry) => entry.phoneNo === phoneNo);
  const pattern = found?.showGesturePassword && found.gesturePassword;
  lock = pattern ? { phoneNo, pattern } : undefined;
  isClosed = false;
}

export function clear() {
  lock = undefined;
  isClosed = false;
}

export function close() {
  isClosed = true;
}

/** Whether the pad has to cover the screen after this many milliseconds in the background. */
export function isDue(away: number) {
  const place = MyFactoryImpl.currentPlace();
  return (
    lock !== undefined &&
    away > (NativeBridge.isProductPhone() ? 600_000 : 10_000) &&
    place?.area.name !== "LocationPlace" &&
    !["SetupGesturePasswordView", "SetupCheckLoginView", "SetupLoginView"].includes(place?.view ?? "")
  );
}

/** Covers the screen until the user has drawn the pattern. No screen lets him set one yet, so the pad is still to come. */
export function cover() {}
