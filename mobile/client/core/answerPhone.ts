// What the app does when the phone tells of something: its back and menu keys, the network, the background.

import { elapsed, setAway } from "../../../platform/elapsed";
import * as phone from "../../../platform/phone/phone";
import { attempt } from "../../../sdk/failures";
import * as GestureLock from "./GestureLock";
import * as lockCover from "./lockCover";
import * as MyFactoryImpl from "./MyFactoryImpl";
import { type Handler, handlers, isOnline, setOnline } from "./MyPhoneHandlerManager";
import * as MySession from "./MySession";
import * as NativeBridge from "./NativeBridge";
import * as PlaceHistory from "./PlaceHistory";
import { premature, unanswered } from "./rpc/unanswered";
import { lookForUser, silentLogin } from "./silentLogin";
import * as UsageStats from "./UsageStats";
import * as Toast from "./ui/Toast";
import { dayNumber } from "./util/cityTime";

export function answerPhone() {
  phone.on("back", onBackButton);
  phone.on("menu", onMenuButton);
  phone.on("offline", onOffline);
  phone.on("online", onOnline);
  phone.on("pause", onPause);
  phone.on("resume", onResume);
  setInterval(lookForNewDay, 30_000);
}

/** The phone's midnight can come a little before the server's, which would still speak of the day before. */
const findDay = () => dayNumber(Date.now() - 60_000);

let today = findDay();
/** Whether the day began without a network, or a moment before it was really back: then it begins again. */
let isUnheard = false;

/** The city's day counts. In the background nothing looks for it, so a return to the app does. Answers whether it is new. */
function lookForNewDay() {
  const day = findDay();
  if (day === today && !(isUnheard && isOnline)) return false;
  today = day;
  isUnheard = !isOnline;
  call(handlers.newDay);
  return true;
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
  const handler = lockCover.onBack ?? handlers.onceBack.pop() ?? handlers.back.at(-1);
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
  if (!hasBegun() || GestureLock.isClosed || lockCover.onBack) return;
  UsageStats.trackEvent("首页", "onclick", "navBack");
  try {
    (await import("./ui/SettingView")).show();
  } catch {
    Toast.show("网络不给力", 2000);
  }
}

function onOffline() {
  setOnline(false);
  Toast.show("您的网络未连接!", 2000);
  call(handlers.offline);
}

function onOnline() {
  if (!isOnline) Toast.show("您的网络恢复正常!", 2000);
  setOnline(true);
  const former = new Set(unanswered);
  const isNewDay = askAgain();
  for (const answer of unanswered) {
    if (former.has(answer)) continue;
    answer.catch((failure) => {
      premature.add(failure);
      isUnheard ||= isNewDay;
    });
  }
  // What hangs on the bad line may break off only now, and nobody has asked for the same as long as it was on its way. What
  // has just been asked can, too: some phones say a moment too early that the network is back
  const pictures = Array.from(document.images).filter(({ complete }) => !complete);
  const hanging = [...unanswered, ...pictures.map((picture) => picture.decode())];
  for (const answer of hanging) answer.catch(askAgainSoon);
}

/** Whoever lacks something from the server asks for it. Answers whether that was for a new day. */
function askAgain() {
  call(handlers.online);
  lookForUser();
  return lookForNewDay();
}

let nextQuestion: ReturnType<typeof setTimeout> | undefined;

/** Once for all that breaks off together. */
function askAgainSoon() {
  clearTimeout(nextQuestion);
  nextQuestion = setTimeout(() => isOnline && askAgain(), 100);
}

let pausedAt = 0;

function onPause() {
  pausedAt = Date.now();
  setAway(true);
  call(handlers.pause);
}

function onResume() {
  setAway(false);
  const passed = Date.now() - pausedAt;
  // Who has put the clock back may have been away for long
  const away = passed < 0 ? Number.POSITIVE_INFINITY : passed;
  // Some phones bring the keyboard back a moment later
  for (const ms of [500, 1000]) setTimeout(NativeBridge.closeKeyboard, ms);
  lookForNewDay();
  GestureLock.comeBack(away);
  lookForUser();
  if (!MySession.user) return;
  const isLong = away >= 900_000;
  // Also under the lock: a right pattern asks for nothing
  if (isLong) call(handlers.return);
  if (GestureLock.isDue()) {
    while (handlers.resume.length) call([handlers.resume.pop() as Handler]);
    lockCover.cover();
  } else if (!GestureLock.lock && isLong) {
    silentLogin();
  }
}

/** A failing handler must not take the phone's keys or the network's signs from the others. */
function call(steps: Handler[]) {
  for (const failure of attempt(steps)) console.error(failure);
}
