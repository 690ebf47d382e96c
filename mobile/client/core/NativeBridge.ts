// Every call into the maker's native part, and the functions through which it calls back. No call ever fails: where the
// native part or one of its operations is missing, the default stands for it.
import type { NativePart } from "../../../platform/phone/NativePart";
import * as phone from "../../../platform/phone/phone";
import { SimpleEvent } from "../../../sdk/SimpleEvent";

declare global {
  /** The app's version, written into the start page. */
  var webApp: { versionCode: number; versionName: string } | undefined;
}

/** Asks the native part for something; the default also stands for an empty answer. */
function ask<T, D>(question: (native: NativePart) => T, otherwise: D) {
  try {
    return question(globalThis.JsProxy as NativePart) ?? otherwise;
  } catch {
    return otherwise;
  }
}

/** Some native parts say yes and no in texts. */
const askWhether = (question: (native: NativePart) => boolean, otherwise: boolean) =>
  phone.isYes(ask(question, otherwise));

/** Has the native part do something, and answers whether it could. */
const tell = (order: (native: NativePart) => void) =>
  ask((native) => {
    order(native);
    return true;
  }, false);

export const cameraEnabled = () => askWhether((native) => native.cameraEnabled(), true);
export const getKeyboardStatus = () => askWhether((native) => native.getKeyboardStatus(), false);
export const getSDKDevice = () => ask((native) => native.getSDKDevice(), undefined);
export const getVolume = () => ask((native) => native.getVolume(), undefined);
export const gpsCoorType = () => ask((native) => native.gpsCoorType(), "def");
export const gpsEnabled = () => askWhether((native) => native.gpsEnabled(), true);
export const isKetrelPhone = () => askWhether((native) => native.isKetrelPhone(), false);
export const isProductPhone = () => askWhether((native) => native.isProductPhone(), true);
export const isTest = () => askWhether((native) => native.isTest(), false);

export const clearCache = () => tell((native) => native.clearCache());
export const closeKeyboard = () => tell((native) => native.closeKeyboard());
export const delAllMediaFile = () => tell((native) => native.delAllMediaFile());
export const delFile = (path: string) => tell((native) => native.delFile(path));
export const doUpPay = (transaction: string) => tell((native) => native.doUpPay(transaction));
export const keepScreenOn = (on: boolean) => tell((native) => native.keepScreenOn(on));
export const openGPS = () => tell((native) => native.openGPS());
export const setJPushAlias = (alias: string) => tell((native) => native.setJPushAlias(alias));
export const shareTOQQHY = (text: string) => tell((native) => native.shareTOQQHY(text));
export const takeScreenShot = (quality: number) => tell((native) => native.takeScreenShot(quality));

/** Shares with a friend, or with all friends. The native part wants a word for whatever is missing. */
export const sendToWX = (
  text: string | undefined,
  image: string | undefined,
  link: string | undefined,
  toMoments: boolean,
) => tell((native) => native.sendToWX(text ?? "null", image ?? "null", link ?? "null", toMoments));

export const shareToSinaWeibo = (text: string) =>
  tell((native) => native.shareToSinaWeibo(text)) || tell((native) => native.sendSinaWeiboShare(text));

/** Records a sound; `onStart` gets the path of its file. */
export const startRecord = (onStart: (path: string) => void) => tell((native) => onStart(native.startRecord()));
/** Ends the recording; `onStop` gets the sound as text. */
export const stopRecord = (onStop: (sound: string) => void) => tell((native) => onStop(native.stopRecord()));

/** Opens a web page outside the app. */
export function openDefaultBrowser(url: string) {
  if (tell((native) => native.openDefaultBrowser(url))) return;
  if (/^https?:/i.test(url)) open(url, "_blank", "noopener");
}

export const getVersionName = () => globalThis.webApp?.versionName ?? "";
export const getVersionCode = () => globalThis.webApp?.versionCode ?? "";

export const isMiDevice = () => phone.device()?.model.toUpperCase().startsWith("MI") ?? false;

/** Hands on a voice report's address at once: it needs no download. Whoever plays it closes the box. */
export const fetchVoiceFile = (url: string, play: (source: string) => void) => play(url);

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
