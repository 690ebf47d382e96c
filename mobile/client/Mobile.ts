import "../../platform/olderBrowsers";
import { inTime } from "../../platform/inTime";
import { PageContainer } from "../../platform/kit/PageContainer";
import * as phone from "../../platform/phone/phone";
import { answerPhone } from "./core/answerPhone";
import * as GestureLock from "./core/GestureLock";
import * as LocalRecordStore from "./core/LocalRecordStore";
import { WebVersion } from "./core/local/WebVersion";
import * as MyFactoryImpl from "./core/MyFactoryImpl";
import * as MyPhoneHandlerManager from "./core/MyPhoneHandlerManager";
import * as MySession from "./core/MySession";
import * as NativeBridge from "./core/NativeBridge";
import * as PlaceHistory from "./core/PlaceHistory";
import { HomePlace, UserPlace, VersionPlace, type ViewName } from "./core/places";
import * as firstCall from "./core/rpc/firstCall";
import * as SimpleActivityManager from "./core/SimpleActivityManager";
import { preload } from "./core/screens";
import { numberPassed } from "./core/session/phoneNumbers";
import { silentLogin } from "./core/silentLogin";
import * as UsageStats from "./core/UsageStats";
import * as MessageDialog from "./core/ui/MessageDialog";
import * as Toast from "./core/ui/Toast";
import { openedAtStart } from "./version/guide";

let phoneReady: Promise<void> | undefined;

/** Takes the app from the start page to its first screen. */
export function start() {
  addEventListener("error", ({ error }) => error && onUncaughtError(error));
  addEventListener("unhandledrejection", ({ reason }) => onUncaughtError(reason));
  numberPassed.on((userId) => later(0, async () => (await import("./xcjl/filmSaves")).removeAllOf(userId)));
  phone.start(onPhoneReady, onPhoneTimeout);
}

/** Comes with the phone's signal, or with an error that is faster; the second time it does nothing. */
function onPhoneReady() {
  phoneReady ??= showFirstPlace();
}

function onPhoneTimeout() {
  if (!phoneReady) MessageDialog.alert("手机没有响应，请重新打开应用。");
}

async function showFirstPlace() {
  answerPhone();
  await LocalRecordStore.open();

  const first = PlaceHistory.start(await chooseFirstPlace());
  // The start page stays until the first screen can take its place, or it is time to say that it doesn't come
  await inTime(preload([first.view as ViewName]), 10_000).catch(() => {});
  const display = new PageContainer();
  document.body.append(display.element);
  SimpleActivityManager.start(display);
  MyFactoryImpl.goTo(first);
  for (const id of ["welcome", "loading", "version"]) document.getElementById(id)?.remove();

  if (MyPhoneHandlerManager.isOnline) later(3000, UsageStats.openFrame);
  later(1000, async () => (await import("./afterStart")).prepare());
  later(5000, async () => (await import("./afterStart")).catchUp());
}

/** For what can wait until the first picture stands there. What doesn't come without a network waits for the next start. */
const later = (ms: number, step: () => Promise<unknown>) => setTimeout(() => step().catch(() => {}), ms);

/** Where the app opens unless the page address names a place: guide, lock, home or the page before the login. */
async function chooseFirstPlace() {
  const isReturning = MySession.recallUser() && !GestureLock.lock;
  const login = isReturning && silentLogin();
  // Comes while the server looks for the user
  if (login) preload(["SetupHomeView"]);
  const loggedIn = await login;
  firstCall.endStart(loggedIn);

  if (GestureLock.lock) GestureLock.close();
  const seen = LocalRecordStore.load(WebVersion)?.version;
  const isGuideDue = NativeBridge.isMiDevice() || !seen || Number(NativeBridge.getVersionCode()) > seen;
  // Opened by an address, a locked app shows its lock at once
  if (isGuideDue && !(GestureLock.lock && location.hash)) {
    openedAtStart.put(true);
    return new VersionPlace("SetupVersionView");
  }
  if (GestureLock.lock) return new UserPlace("SetupGesturePasswordView");
  return new HomePlace(loggedIn ? "SetupHomeView" : "SetupPreLoginView");
}

async function onUncaughtError(error: unknown) {
  console.error(error);
  let report: typeof import("./core/errorReport") | undefined;
  try {
    report = await import("./core/errorReport");
    report.send(error);
  } catch {
    // Without a network nobody hears of it, and the app couldn't be loaded anew
  }
  if (!phoneReady) return onPhoneReady();
  if (report && MyFactoryImpl.currentPlace()?.view === "SetupPreLoginView") report.confirmReload();
  else Toast.show("加载异常，上报错误信息！", 2000);
  if (!MySession.user && !GestureLock.isClosed) MyFactoryImpl.goTo(new HomePlace("SetupPreLoginView"));
}
