// Every call into the maker's native part, and the functions through which it calls back. Here is what the app needs at its
// start; the other calls come with the screens that make them.
import { askWhether, tell } from "../../../platform/phone/askNative";
import * as phone from "../../../platform/phone/phone";
import { SimpleEvent } from "../../../sdk/SimpleEvent";

export * from "./nativeFeatures";

declare global {
  /** The app's version, written into the start page. */
  var webApp: { versionCode: number; versionName: string } | undefined;
}

export const getKeyboardStatus = () => askWhether((native) => native.getKeyboardStatus(), false);
export const isProductPhone = () => askWhether((native) => native.isProductPhone(), true);

export const closeKeyboard = () => tell((native) => native.closeKeyboard());
export const setJPushAlias = (alias: string) => tell((native) => native.setJPushAlias(alias));

export const getVersionName = () => globalThis.webApp?.versionName ?? "";
export const getVersionCode = () => globalThis.webApp?.versionCode ?? "";

export const isMiDevice = () => phone.device()?.model.toUpperCase().startsWith("MI") ?? false;

export interface KeyboardListener {
  /** The offset counts only where the platform is "ios". */
  onKeyboardShow(platform: string, offset: number): void;
  onKeyboardHide(platform: string): void;
}

const payResult = new SimpleEvent<string>();
const keyboardMove = new SimpleEvent<(listener: KeyboardListener) => void>();

// Both answer how to stop listening
export const addPayCallback = (listener: (result: string) => void) => payResult.on(listener);
/** For a screen that moves with the keyboard by itself. So far the page does that for all. */
export const addKeyboardListener = (listener: KeyboardListener) => keyboardMove.on((tell) => tell(listener));

globalThis.firePayCallbackEvent = (result) => payResult.fire(`${result ?? ""}`);
globalThis.ketrelkeyboard = {
  onShow: (platform, offset) => keyboardMove.fire((listener) => listener.onKeyboardShow(platform, offset)),
  onHide: (platform) => keyboardMove.fire((listener) => listener.onKeyboardHide(platform)),
};

const ignore = () => {};
// The native part calls these too, with what reaches the app in other ways
Object.assign(globalThis, {
  ketrelRecordCallbacks: { backRecordPath: ignore },
  ketrelRecordDataCallbacks: { backRecordDataPath: ignore },
  ketrelVioceFileDownCallbacks: { VioceFilePath: ignore },
  ketrelPush: { pushMsg: ignore },
});
