// The lock over the page, when the app comes back after a while, or somebody is found only then.

import * as phone from "../../../platform/phone/phone";
import * as GestureLock from "./GestureLock";
import * as LoginEvent from "./LoginEvent";

/** While the pad covers the page: what the back key does. */
export let onBack: (() => void) | undefined;

const loadPad = () => import("./ui/GesturePasswordView");

// Without a network the pad must come, too
GestureLock.turnedOn.on(() => {
  loadPad().catch(() => {});
});

// However late an answer brings somebody: the phone can have changed hands since it was asked for
LoginEvent.on((loggedIn) => loggedIn && GestureLock.isDue() && cover());

/** Covers the page until the user has drawn the pattern, or has left for the login. */
export async function cover() {
  // The pad of the start asks by itself
  if (onBack || GestureLock.isClosed) return;
  onBack = () => {};
  // All that stands there or still comes is out of sight, and out of reach for keyboard and screen reader
  document.body.style.visibility = "hidden";
  let pad = await loadPad().catch(() => undefined);
  while (!pad) {
    phone.alert("网络不给力,稍后再试试吧!");
    await new Promise((resolve) => setTimeout(resolve, 3000));
    pad = await loadPad().catch(() => undefined);
  }
  onBack = pad.cover(() => {
    onBack = undefined;
    document.body.style.visibility = "";
  });
}
