// The menu behind the phone's menu key.
import { html } from "lit-html";
import { keptFiles } from "../../../../platform/phone/keptFiles";
import * as phone from "../../../../platform/phone/phone";
import * as LocalRecordStore from "../LocalRecordStore";
import { logout } from "../logout";
import { MyAsyncCallbackWithoutMessage } from "../MyAsyncCallback";
import * as MyFactoryImpl from "../MyFactoryImpl";
import * as MyRPC from "../MyRPC";
import * as NativeBridge from "../NativeBridge";
import { HomePlace } from "../places";
import * as MessageDialog from "./MessageDialog";
import * as MPopinDialog from "./MPopinDialog";

export function show() {
  const entry = (text: string, action: () => void) => html`
    <button type="button" class="ui-menu_entry" @click=${() => {
      MPopinDialog.hide();
      action();
    }}>${text}</button>`;
  MPopinDialog.show(
    "菜单",
    html`
      <div class="ui-menu">
        ${entry("返回应用", () => {})}
        ${entry("清空缓存", () => MessageDialog.confirm("是否清空本应用的所有缓存?", clearCache))}
        ${entry("退出应用", () => MessageDialog.confirm("是否安全退出应用?", phone.exitApp))}
      </div>`,
  );
}

/** Forgets all that the phone keeps for the app, the login too. What the native part can't clear stays whole. */
function clearCache() {
  if (!NativeBridge.clearCache()) {
    MessageDialog.alert("当前应用不支持清空应用缓存.");
    return;
  }
  LocalRecordStore.clear();
  // A film that is still on its way goes by itself when it comes
  keptFiles.clear().catch(() => {});
  if (MyFactoryImpl.currentPlace()?.view !== "SetupRoadSpeedView") NativeBridge.delAllMediaFile();
  // The user is a guest at once: a slow answer would throw him out of what he does by then
  MyRPC.getUserRemoteService().unLogin(new MyAsyncCallbackWithoutMessage());
  logout();
  MyFactoryImpl.emptySlots("untilHome");
  MyFactoryImpl.goTo(new HomePlace("SetupPreLoginView"));
  MessageDialog.announce("清空应用缓存成功.");
}
