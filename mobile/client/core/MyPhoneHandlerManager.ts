// Answers the phone: its back and menu keys, the network, the app going to the background and coming back.

import { elapsed, setAway } from "../../../platform/elapsed";
import { inTime } from "../../../platform/inTime";
import * as phone from "../../../platform/phone/phone";
import { attempt } from "../../../sdk/failures";
import * as GestureLock from "./GestureLock";
import * as LoginEvent from "./LoginEvent";
import * as MyFactoryImpl from "./MyFactoryImpl";
import * as MySession from "./MySession";
import * as NativeBridge from "./NativeBridge";
import * as PlaceHistory from "./PlaceHistory";
import { UserPlace } from "./places";
import * as UsageStats from "./UsageStats";
import * as Toast from "./ui/Toast";
import { dayNumber } from "./util/cityTime";

type Handler = () => void;

/** Dialogs and sheets: each gets one press of the back key and is gone. */
const onceBackHandlers: Handler[] = [];
/** Screens: the newest gets every press. */
const backHandlers: Handler[] = [];
/** Pop-ups that close before the lock covers the screen. */
const resumeHandlers: Handler[] = [];
const offlineHandlers: Handler[] = [];
const onlineHandlers: Handler[] = [];
const pauseHandlers: Handler[] = [];
/** What shows something for today. */
const newDayHandlers: Handler[] = [];
/** What may no longer be true after a while in the background. */
const returnHandlers: Handler[] = [];

const adder = (handlers: Handler[]) => (handler: Handler) => {
  handlers.push(handler);
  return () => {
    const at = handlers.lastIndexOf(handler);
    if (at >= 0) handlers.splice(at, 1);
  };
};

// Each adds a handler and answers how to remove it
export const addOnceBackHandler = adder(onceBackHandlers);
export const addBackHandler = adder(backHandlers);
export const addResumeHandler = adder(resumeHandlers);
export const addOfflineHandler = adder(offlineHandlers);
export const addOnlineHandler = adder(onlineHandlers);
export const addPauseHandler = adder(pauseHandlers);
export const addNewDayHandler = adder(newDayHandlers);
export const addReturnHandler = adder(returnHandlers);

export let isOnline = true;
/** Whether the last silent login found a user. */
export let silentLoginResult = false;

export function start() {
  phone.on("back", onBackButton);
  phone.on("menu", onMenuButton);
  phone.on("offline", onOffline);
  phone.on("online", onOnline);
  phone.on("pause", onPause);
  phone.on("resume", onResume);
  // Whoever logs in or out by hand ends the search for the former user
  LoginEvent.on(() => {
    isUserUnknown = false;
  });
  setInterval(lookForNewDay, 30_000);
}

let today = dayNumber(Date.now());

/** The city's day counts. In the background nothing looks for it, so a return to the app does. */
function lookForNewDay() {
  const day = dayNumber(Date.now());
  if (day === today) return;
  today = day;
  call(newDayHandlers);
}

let lastBack = Number.NEGATIVE_INFINITY;
let leaving = false;

/** Before the first screen there is nothing that a key could lead back from. */
const hasBegun = () => MyFactoryImpl.currentPlace() !== undefined;

function onBackButton() {
  if (!hasBegun()) return;
  const now = elapsed();
  if (now - lastBack < 500) return;
  lastBack = now;
  UsageStats.trackEvent("首页", "onclick", "navBack");
  if (NativeBridge.getKeyboardStatus()) return;
  const handler = GestureLock.onBack ?? onceBackHandlers.pop() ?? backHandlers.at(-1);
  if (handler) call([handler]);
  else goBack();
}

function goBack() {
  const view = MyFactoryImpl.currentPlace()?.view;
  if (view !== "SetupHomeView" && view !== "SetupPreLoginView") {
    PlaceHistory.back();
  } else if (leaving) {
    phone.exitApp();
  } else {
    Toast.show("再按一次退出应用", 2000);
    leaving = true;
    setTimeout(() => {
      leaving = false;
    }, 2000);
  }
}

async function onMenuButton() {
  if (!hasBegun() || GestureLock.isClosed || GestureLock.onBack) return;
  UsageStats.trackEvent("首页", "onclick", "navBack");
  try {
    (await import("./ui/SettingView")).show();
  } catch {
    Toast.show("网络不给力", 2000);
  }
}

function onOffline() {
  isOnline = false;
  Toast.show("您的网络未连接!", 2000);
  call(offlineHandlers);
}

function onOnline() {
  if (!isOnline) Toast.show("您的网络恢复正常!", 2000);
  isOnline = true;
  call(onlineHandlers);
  lookForUser();
}

let pausedAt = 0;

function onPause() {
  pausedAt = Date.now();
  setAway(true);
  call(pauseHandlers);
}

function onResume() {
  setAway(false);
  const passed = Date.now() - pausedAt;
  // Who has put the clock back may have been away for long
  const away = passed < 0 ? Number.POSITIVE_INFINITY : passed;
  // Some phones bring the keyboard back a moment later
  for (const ms of [500, 1000]) setTimeout(NativeBridge.closeKeyboard, ms);
  lookForNewDay();
  if (isUserUnknown && !MySession.user && GestureLock.isDue(away)) {
    // The pattern was right, but no answer came: as at the start, the user is looked for after the next one
    isUserUnknown = false;
    GestureLock.close();
    PlaceHistory.replace(new UserPlace("SetupGesturePasswordView"));
    return;
  }
  lookForUser();
  if (!MySession.user) return;
  const isLong = away >= 900_000;
  // Also under the lock: a right pattern asks for nothing
  if (isLong) call(returnHandlers);
  if (GestureLock.isDue(away)) {
    while (resumeHandlers.length) call([resumeHandlers.pop() as Handler]);
    GestureLock.cover();
  } else if (!GestureLock.lock && isLong) {
    silentLogin();
  }
}

/** The server has not answered yet who is logged in. */
let isUserUnknown = false;

/** Asks the server who is still logged in. What goes wrong is not worth a word. */
export async function silentLogin() {
  try {
    const { askForUser } = await inTime(import("./askForUser"), 10_000);
    silentLoginResult = await askForUser();
    isUserUnknown = false;
  } catch {
    silentLoginResult = false;
    isUserUnknown = true;
  }
  return silentLoginResult;
}

/** After a start without an answer a remembered user stands before the login. That page leads him home if he is found. */
function lookForUser() {
  if (isUserUnknown && !MySession.user) silentLogin();
}

/** A failing handler must not take the phone's keys or the network's signs from the others. */
function call(handlers: Handler[]) {
  for (const failure of attempt(handlers)) console.error(failure);
}
