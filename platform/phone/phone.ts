// The phone, as far as a browser is one: its keys, its states, what it knows of itself and its boxes.

import { elapsed } from "../elapsed";

export type PhoneEvent = "back" | "menu" | "offline" | "online" | "pause" | "resume";

export interface Device {
  platform: string;
  model: string;
  /** Tells this phone from all others. */
  uuid: string;
  /** Of the operating system. */
  version: string;
  bridgeVersion: string;
}

export interface PictureRequest {
  from: "camera" | "library";
  /** The answer is an address for an `<img>`, or the bare Base64 text of a JPEG. */
  as: "address" | "base64";
  // The picture is made to fit into these
  width: number;
  height: number;
  /** From 0 to 100. */
  quality: number;
  /** Turns the picture the way the phone was held. */
  upright: boolean;
  /** Lets the user crop it first. */
  edit: boolean;
}

export interface SoundEvents {
  /** It can be heard. Its length in seconds, if the phone knows it. */
  onStart(seconds: number | undefined): void;
  onEnd(): void;
  onFailure(): void;
}

/**
 * The functions that a phone's shell may put on the page, in a plain object `phoneBridge`, before the first script.
 * They win; what is left out or throws is done by the browser, and what a browser can't do is optional.
 */
export interface PhoneBridge {
  isReady(): boolean;
  /** Answers how to stop listening. */
  on(event: PhoneEvent, handler: (event: Event) => void): () => void;
  /** Nothing before the phone is ready. */
  device(): Device | undefined;
  exitApp(): void;
  alert(text: string): void;
  /** Answers with the number of the button, counted from 1. */
  confirm(message: string, title: string, buttonLabels: string[], answer: (button: number) => void): void;
  geolocation(): Geolocation | undefined;
  /** The user may also take no picture. What the browser does instead is in `takePicture.ts`. */
  takePicture?(request: PictureRequest, success: (picture: string) => void, failure: () => void): void;
  /**
   * Plays a sound from an address, or from a file that the phone has recorded. Answers how to stop. What the browser does
   * instead is in `playSound.ts`.
   */
  playSound?(address: string, events: SoundEvents): () => void;
  /** Follows the compass, in degrees from north. Answers how to stop. */
  watchHeading?(handler: (degrees: number) => void): () => void;
  /** Whether it costs the user nothing to fetch much. See `isOnWifi.ts`. */
  isOnWifi?(): boolean;
  /** Files that the phone keeps for the app. What the browser does instead is in `keptFiles.ts`. */
  keptFiles?: KeptFiles;
}

/** Each lies under a path of two parts, "films/12.mp4". What goes wrong is a `FileFailure`. */
export interface KeptFiles {
  /** Fetches a file and keeps it. How much has come is told in percent, if the server says how much there is. */
  fetch(address: string, path: string, onProgress: (percent: number) => void, signal: AbortSignal): Promise<void>;
  /** An address for an `<img>` or a `<video>`, which counts until it is closed; undefined when there is no such file. */
  open(path: string): Promise<{ address: string; close(): void } | undefined>;
  /** Well also when there is no such file. */
  delete(path: string): Promise<void>;
  /** Deletes all of them. */
  clear(): Promise<void>;
}

declare global {
  var phoneBridge: Partial<PhoneBridge> | undefined;
}

// An Escape that ends an input method's composition is not for the app; some browsers tell it only by the code 229
const isKey = (name: string) => (event: Event) =>
  event instanceof KeyboardEvent && event.key === name && !event.repeat && !event.isComposing && event.keyCode !== 229;

const always = () => true;

const browserEvents: Record<PhoneEvent, [type: string, applies: (event: Event) => boolean]> = {
  back: ["keydown", isKey("Escape")],
  menu: ["keydown", isKey("ContextMenu")],
  offline: ["offline", always],
  online: ["online", always],
  pause: ["visibilitychange", () => document.hidden],
  resume: ["visibilitychange", () => !document.hidden],
};

let ownId = "";

/** The same in each run of the app in this browser. */
export function browserId() {
  ownId ||= crypto.getRandomValues(new Uint32Array(4)).join("-");
  try {
    ownId = localStorage.deviceId ??= ownId;
  } catch {
    // A browser that keeps nothing has a new id in every run
  }
  return ownId;
}

type Functions = Required<Omit<PhoneBridge, "keptFiles">>;
type Work = (...args: unknown[]) => unknown;

/** A function of the shell, or the browser's way: a shell leaves out what it can't do, or throws. */
export const shellOr = <Name extends keyof Functions>(name: Name, browserWay: Functions[Name]) =>
  ((...args: unknown[]) => {
    try {
      return (globalThis.phoneBridge as Record<Name, Work>)[name](...args);
    } catch {
      return (browserWay as Work)(...args);
    }
  }) as Work as Functions[Name];

/** Some shells say yes and no in texts or numbers. */
export const isYes = (answer: unknown) => /^(true|1)$/.test(answer as string);

// One that can't say yet whether it is ready is not
const isReady = shellOr("isReady", () => !globalThis.phoneBridge?.isReady);

const listen = shellOr("on", (event, handler) => {
  const [type, applies] = browserEvents[event];
  const listener = (happened: Event) => {
    if (applies(happened)) handler(happened);
  };
  addEventListener(type, listener, true);
  // A phone that starts without a network says so once somebody listens
  if (event === "offline" && !navigator.onLine) queueMicrotask(() => handler(new Event("offline")));
  return () => removeEventListener(type, listener, true);
});

export const on: typeof listen = (event, handler) => listen(event, handler) ?? (() => {});

const askDevice = shellOr("device", () => ({
  platform: "browser",
  model: "",
  uuid: browserId(),
  version: navigator.userAgent,
  bridgeVersion: "",
}));

/** Not every phone tells its model, and some tell numbers. */
export function device() {
  const device = askDevice();
  const texts = Object.entries({ model: "", ...device }).map(([name, value]) => [name, `${value ?? ""}`]);
  return device && (Object.fromEntries(texts) as Device);
}

export const exitApp = shellOr("exitApp", () => close());
export const alert = shellOr("alert", (text) => globalThis.alert(text));

/** Waits for the phone to be ready, at most 10 seconds. */
export function start(onReady: () => void, onTimeout: () => void) {
  const deadline = elapsed() + 10_000;
  const check = () => {
    if (isYes(isReady())) onReady();
    else if (elapsed() > deadline) onTimeout();
    else setTimeout(check, 10);
  };
  check();
}
