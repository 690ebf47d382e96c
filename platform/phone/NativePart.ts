/** What the maker's own native part offers the page. An older phone may lack any of it. */
export interface NativePart {
  cameraEnabled(): boolean;
  clearCache(): void;
  closeKeyboard(): void;
  /** Deletes all recorded sounds. */
  delAllMediaFile(): void;
  delFile(path: string): void;
  /** Starts the payment control for a transaction number; `firePayCallbackEvent` brings the result. */
  doUpPay(transaction: string): void;
  /** Whether the soft keyboard shows. */
  getKeyboardStatus(): boolean;
  getSDKDevice(): string;
  /** The microphone's level, "1" to "4". */
  getVolume(): string;
  /** Raw positions ("def") or such that fit the map. */
  gpsCoorType(): "def" | "bd09ll";
  gpsEnabled(): boolean;
  isKetrelPhone(): boolean;
  isProductPhone(): boolean;
  isTest(): boolean;
  keepScreenOn(on: boolean): void;
  openDefaultBrowser(url: string): void;
  /** Opens the phone's settings for positions. */
  openGPS(): void;
  /** To a friend, or to the user's own Moments. */
  sendToWX(text: string, image: string, link: string, toMoments: boolean): void;
  sendSinaWeiboShare(text: string): void;
  setJPushAlias(alias: string): void;
  shareTOQQHY(text: string): void;
  shareToSinaWeibo(text: string): void;
  /** Answers the path of the sound's file. */
  startRecord(): string;
  /** Answers the recorded sound as text. */
  stopRecord(): string;
  takeScreenShot(quality: number): void;
}

declare global {
  var JsProxy: NativePart | undefined;
  // The app puts these on the page, and the native part calls them
  var firePayCallbackEvent: ((result: string) => void) | undefined;
  var ketrelkeyboard: KeyboardCallbacks | undefined;
}

interface KeyboardCallbacks {
  onShow(platform: string, offset: number): void;
  onHide(platform: string): void;
}
