// A phone for the app on a desk. The development server puts it before the page's first script. It is the maker's
// native part and all that a browser lacks, and the device page turns its switches.

import { shift } from "../../platform/map/shift";
import type { NativePart } from "../../platform/phone/NativePart";
import { browserId, type PhoneBridge, type PictureRequest } from "../../platform/phone/phone";
import { toJpeg } from "../../platform/phone/toJpeg";
import { edition } from "../../settings.json";
import { toTimeText } from "../cityTime";
import { nowhere } from "./nowhere";
import { type Subject, subjectFor } from "./subjects";

const defaults = {
  size: "390 × 780",
  /** In percent. */
  textSize: 100,
  /** Of a model beginning with "M" or "MI" the app thinks differently. */
  model: "K1",
  /** Seconds from the start of the page until the phone is ready. */
  readyAfter: 0,
  minutesAway: 20,
  network: true,
  wifi: true,
  keyboard: false,

  nativePart: true,
  isProductPhone: true,
  isKetrelPhone: true,
  isTest: false,

  gpsEnabled: true,
  positionAnswer: "position" as "position" | "refusal" | "time-out",
  /** The positions need no conversion for the map. */
  gpsFitsMap: true,
  // As the map counts
  longitude: Number(edition.mapCenterLng),
  latitude: Number(edition.mapCenterLat),
  /** In metres. */
  accuracy: 20,
  heading: 0,
  /** In metres a second. */
  speed: 0,
  mapLoads: true,

  /** The bank tells the server of a payment some seconds after the control has closed, as it does in life. */
  bankIsLate: false,

  cameraEnabled: true,
  /** Otherwise the user closes the camera without a picture. */
  takesPictures: true,
  /** What stands before it; without a name, what the screen is there for. */
  subject: "",
  plate: "特A9C535",
  heldUpright: true,
};
export type Settings = typeof defaults;

const settings: Settings = { ...defaults, ...JSON.parse(sessionStorage.phone ?? "{}"), keyboard: false };

/** The device page around the app, if there is one. */
const desk = frameElement ? parent.desk : undefined;

interface Shared {
  to: string;
  text: string;
  picture: string;
  link: string;
}

const phone = {
  settings: settings as Readonly<Settings>,
  /** What the app asked of the native part, the latest last, and how many times. */
  calls: new Map<string, number>(),
  /** The transaction for which the payment control is open. The next one takes its place. */
  payment: undefined as string | undefined,
  /** What the app gave to others, the latest first. */
  shared: [] as Shared[],
  /** The numbers that it has called, the latest first. */
  dialled: [] as string[],
  away: false,

  set(changes: Partial<Settings>) {
    Object.assign(settings, changes);
    sessionStorage.phone = JSON.stringify(settings);
    if ("network" in changes) dispatchEvent(new Event(settings.network ? "online" : "offline"));
    if ("keyboard" in changes) {
      if (settings.keyboard) globalThis.ketrelkeyboard?.onShow("android", 260);
      else globalThis.ketrelkeyboard?.onHide("android");
    }
    setTextSize();
    if ("mapLoads" in changes) phone.restart();
    desk?.update();
  },

  press(key: "back" | "menu") {
    dispatchEvent(new KeyboardEvent("keydown", { key: key === "back" ? "Escape" : "ContextMenu" }));
  },

  /** Puts the app into the background, as if that had been some minutes ago. */
  leave() {
    const { now } = Date;
    Date.now = () => now() - settings.minutesAway * 60_000;
    setAway(true);
    Date.now = now;
  },
  comeBack: () => setAway(false),

  /** Ends the payment control with its word for the outcome, which some phones keep from the app. */
  async endPayment(word: string, isSilent = false) {
    keepUntold([...untold(), { no: phone.payment, word }]);
    phone.payment = undefined;
    if (settings.bankIsLate) setTimeout(tellServer, 5000);
    else await tellServer();
    if (!isSilent) globalThis.firePayCallbackEvent?.(word);
    desk?.update();
  },

  restart: () => location.reload(),

  /** What it has kept of one city would mix with the next one, which begins to count anew. */
  renew() {
    localStorage.clear();
    phone.restart();
  },
};
export type StandIn = typeof phone;

declare global {
  var standIn: StandIn | undefined;
  interface Window {
    desk?: { update(): void };
  }
}

function setAway(away: boolean) {
  phone.away = away;
  if (away) Object.defineProperty(document, "hidden", { value: true, configurable: true });
  else Reflect.deleteProperty(document, "hidden");
  document.dispatchEvent(new Event("visibilitychange"));
  desk?.update();
}

function setTextSize() {
  document.documentElement.style.fontSize = `${settings.textSize}%`;
}

const nativePart: NativePart = {
  cameraEnabled: () => settings.cameraEnabled,
  clearCache() {},
  closeKeyboard() {
    if (settings.keyboard) phone.set({ keyboard: false });
  },
  delAllMediaFile() {},
  delFile() {},
  doUpPay(transaction) {
    phone.payment = transaction;
    if (desk) return;
    setTimeout(() => phone.endPayment(confirm(`Pay for order ${transaction}?`) ? "success" : "cancel"));
  },
  getKeyboardStatus: () => settings.keyboard,
  getSDKDevice: () => `Ketrel ${settings.model}`,
  getVolume: () => String(1 + Math.floor(Math.random() * 4)),
  gpsCoorType: () => (settings.gpsFitsMap ? "bd09ll" : "def"),
  gpsEnabled: () => settings.gpsEnabled,
  isKetrelPhone: () => settings.isKetrelPhone,
  isProductPhone: () => settings.isProductPhone,
  isTest: () => settings.isTest,
  keepScreenOn() {},
  openDefaultBrowser(url) {
    if (/^https?:/i.test(url)) open(url, "_blank", "noopener");
  },
  openGPS() {},
  sendToWX: (text, picture, link, toMoments) => share(toMoments ? "Moments" : "WeChat", [text, picture, link]),
  sendSinaWeiboShare: (text) => share("Weibo", split(text)),
  setJPushAlias() {},
  shareTOQQHY: (text) => share("QQ", split(text)),
  shareToSinaWeibo: (text) => share("Weibo", split(text)),
  startRecord: () => `data:audio/wav;base64,${tone()}`,
  stopRecord: () => tone(),
  takeScreenShot() {},
};

function share(to: string, [text, picture, link]: Parts) {
  phone.shared.unshift({ to, text, picture, link });
}

type Parts = [text: string, picture: string, link: string];

/** The text itself, and a link too, may hold the sign that separates the parts. */
const split = (text: string) =>
  (/^(.*)#((?:https?:|localPic|null)[^#]*)#(https?:.*|null)$/s.exec(text)?.slice(1) ?? [text, "", ""]) as Parts;

const shorten = (value: unknown) => `${JSON.stringify(value)}`.slice(0, 300);

/** The native part, with a note of each call. */
const noted = new Proxy(nativePart, {
  get:
    (_, name: keyof NativePart) =>
    (...args: unknown[]) => {
      const result = (nativePart[name] as (...args: unknown[]) => unknown)(...args);
      const call = `${name}(${args.map(shorten).join(", ")})${result === undefined ? "" : ` → ${shorten(result)}`}`;
      const times = phone.calls.get(call) ?? 0;
      phone.calls.delete(call);
      phone.calls.set(call, times + 1);
      desk?.update();
      return result;
    },
});

const isReady = () => performance.now() > settings.readyAfter * 1000;

const bridge: Partial<PhoneBridge> = {
  isReady,
  device: () =>
    isReady()
      ? { platform: "Android", model: settings.model, uuid: browserId(), version: "14", bridgeVersion: "1" }
      : undefined,
  exitApp: () => location.replace("about:blank"),
  geolocation: () => ({
    getCurrentPosition(success, failure, options) {
      setTimeout(
        () => locate(success, failure),
        settings.positionAnswer === "time-out" ? (options?.timeout ?? 5000) : 300,
      );
    },
    // A phone at rest says nothing more
    watchPosition(success, failure) {
      let told: string | undefined;
      const look = () => {
        const state = JSON.stringify(settings);
        if (state !== told) locate(success, failure);
        told = state;
      };
      setTimeout(look, 300);
      return window.setInterval(look, 2000);
    },
    clearWatch: (watch) => clearInterval(watch),
  }),
  takePicture(request, success, failure) {
    setTimeout(() => (settings.takesPictures ? takePicture(request).then(success, failure) : failure()), 500);
  },
  watchHeading(handler) {
    const watch = setInterval(() => handler(settings.heading), 500);
    return () => clearInterval(watch);
  },
  isOnWifi: () => settings.wifi,
};

function locate(success: PositionCallback, failure?: PositionErrorCallback | null) {
  const { gpsEnabled, positionAnswer, gpsFitsMap, longitude, latitude, heading, accuracy, speed } = settings;
  const code = !gpsEnabled ? 2 : { position: 0, refusal: 1, "time-out": 3 }[positionAnswer];
  if (code) {
    failure?.({ code, message: positionAnswer, PERMISSION_DENIED: 1, POSITION_UNAVAILABLE: 2, TIMEOUT: 3 });
    return;
  }
  const onMap = { lng: longitude, lat: latitude };
  const { lng, lat } = gpsFitsMap ? onMap : shift(onMap, -1);
  const coords = { longitude: lng, latitude: lat, heading, accuracy, speed, altitude: null, altitudeAccuracy: null };
  success({ timestamp: Date.now(), coords } as GeolocationPosition);
}

const photosTaken = new Map<Subject, number>();

function takePicture(request: PictureRequest) {
  const subject = subjectFor(settings.subject, location.hash.replace(/.*:/, ""));
  const count = photosTaken.get(subject) ?? 0;
  photosTaken.set(subject, count + 1);
  const drawing = subject.draw({
    from: request.from,
    size: settings.heldUpright ? [1500, 2000] : [2000, 1500],
    count,
    time: toTimeText(),
    plate: settings.plate,
  });
  return toJpeg(`data:image/svg+xml,${encodeURIComponent(drawing)}`, request);
}

/** A recording of one second, as a WAV file in Base64. */
function tone() {
  const rate = 8000;
  const bytes = (value: number, count: number) =>
    String.fromCharCode(...Array.from({ length: count }, (_, i) => (value >> (8 * i)) & 255));
  const wave = Array.from({ length: rate }, (_, i) => String.fromCharCode(128 + 40 * Math.sin(i / 3))).join("");
  const format = bytes(1, 2) + bytes(1, 2) + bytes(rate, 4) + bytes(rate, 4) + bytes(1, 2) + bytes(8, 2);
  return btoa(`RIFF${bytes(36 + rate, 4)}WAVEfmt ${bytes(16, 4)}${format}data${bytes(rate, 4)}${wave}`);
}

interface EndedPayment {
  no: string | undefined;
  word: string;
}

/** What the bank has not told the server yet. A reload loses none of it. */
const untold = (): EndedPayment[] => JSON.parse(sessionStorage.bank ?? "[]");
const keepUntold = (payments: EndedPayment[]) => {
  sessionStorage.bank = JSON.stringify(payments);
};

const askServer = window.fetch.bind(window);

/** The bank needs no network of the phone's, and tries until the server has heard. */
async function tellServer() {
  const [payment] = untold();
  if (!payment) return;
  const answer = await askServer("device/endPayment", { method: "POST", body: JSON.stringify(payment) }).catch(
    () => {},
  );
  if (!answer?.ok) return void setTimeout(tellServer, 3000);
  keepUntold(untold().filter(({ no }) => no !== payment.no));
  await tellServer();
}

/** Without a network, files still load, but calls to the server go nowhere. */
function cutNetwork() {
  const { fetch } = window;
  window.fetch = (target, init) => {
    const isReachable = settings.network || /\.js$/.test(String(target));
    return fetch(isReachable ? target : nowhere, init);
  };
  const { open } = XMLHttpRequest.prototype;
  XMLHttpRequest.prototype.open = function (method: string, url: string | URL) {
    open.call(this, method, settings.network ? url : nowhere, true);
  };
  Object.defineProperty(navigator, "onLine", { get: () => settings.network });
}

/** Without the map's own thread there is no map. */
function cutMap() {
  if (settings.mapLoads) return;
  window.Worker = class {
    constructor() {
      throw new Error("The map is switched off");
    }
  } as never;
}

globalThis.standIn = phone;
globalThis.phoneBridge = bridge;
Object.defineProperty(window, "JsProxy", { get: () => (settings.nativePart ? noted : undefined), configurable: true });
cutNetwork();
cutMap();
tellServer();
setTextSize();
// The phone takes its keyboard away itself, after the app has heard of the key
addEventListener("keydown", ({ key }) => {
  if (key === "Escape" && settings.keyboard) setTimeout(() => phone.set({ keyboard: false }));
});
// The dialler opens after the app has heard of the tap, unless that keeps it shut
addEventListener("click", (event) => {
  const [, number] = /^tel:(.*)/.exec((event.target as Element).closest?.("a")?.href ?? "") ?? [];
  if (!number || event.defaultPrevented) return;
  event.preventDefault();
  phone.dialled.unshift(number);
  desk?.update();
});
// Another tab is the same phone: one that was cleared there begins anew here, too
addEventListener("storage", ({ key }) => key === null && phone.restart());
globalThis.navigation?.addEventListener("currententrychange", () => desk?.update());
desk?.update();
