import { PageContainer } from "../../platform/kit/PageContainer";
import * as phone from "../../platform/phone/phone";
import { preload } from "./core/AppSimpleActivityMapperImpl";
import * as MyFactoryImpl from "./core/MyFactoryImpl";
import * as MyPhoneHandlerManager from "./core/MyPhoneHandlerManager";
import * as PlaceHistory from "./core/PlaceHistory";
import { HomePlace, type ViewName } from "./core/places";
import * as SimpleActivityManager from "./core/SimpleActivityManager";
import * as UsageStats from "./core/UsageStats";
import * as MessageDialog from "./core/ui/MessageDialog";

/** Takes the app from the start page to its first screen. */
export function start() {
  phone.start(onPhoneReady, onPhoneTimeout);
}

async function onPhoneReady() {
  MyPhoneHandlerManager.start();
  const first = PlaceHistory.start(new HomePlace("SetupPreLoginView"));
  // The start page stays until the first screen can take its place
  await preload([first.view as ViewName]);
  const display = new PageContainer();
  document.body.append(display.element);
  SimpleActivityManager.start(display);
  MyFactoryImpl.goTo(first);
  endWelcome();
  if (MyPhoneHandlerManager.isOnline) setTimeout(UsageStats.openFrame, 3000);
}

function onPhoneTimeout() {
  MessageDialog.alert("手机没有响应，请重新打开应用。");
}

/** Takes the start page's own picture away. */
function endWelcome() {
  for (const id of ["welcome", "loading", "version"]) document.getElementById(id)?.remove();
}
