// What single screens ask of the maker's native part: photos, positions, sounds, sharing and paying.
import { ask, askWhether, tell } from "../../../platform/phone/askNative";

export const cameraEnabled = () => askWhether((native) => native.cameraEnabled(), true);
export const getSDKDevice = () => ask((native) => native.getSDKDevice(), undefined);
export const getVolume = () => ask((native) => native.getVolume(), undefined);
export const gpsCoorType = () => ask((native) => native.gpsCoorType(), "def");
export const gpsEnabled = () => askWhether((native) => native.gpsEnabled(), true);
export const isKetrelPhone = () => askWhether((native) => native.isKetrelPhone(), false);
export const isTest = () => askWhether((native) => native.isTest(), false);

export const clearCache = () => tell((native) => native.clearCache());
export const delAllMediaFile = () => tell((native) => native.delAllMediaFile());
export const delFile = (path: string) => tell((native) => native.delFile(path));
export const doUpPay = (transaction: string) => tell((native) => native.doUpPay(transaction));
export const keepScreenOn = (on: boolean) => tell((native) => native.keepScreenOn(on));
export const openGPS = () => tell((native) => native.openGPS());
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

/** Hands on a voice report's address at once: it needs no download. Whoever plays it closes the box. */
export const fetchVoiceFile = (url: string, play: (source: string) => void) => play(url);
