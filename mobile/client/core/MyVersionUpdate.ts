import { confirm } from "../../../platform/phone/confirm";
import * as phone from "../../../platform/phone/phone";
import { isScreenGone } from "../../../sdk/screenBound";
import { getFailureMessage, MyAsyncCallback, MyAsyncCallbackWithoutMessage } from "./MyAsyncCallback";
import * as MyRPC from "./MyRPC";
import * as NativeBridge from "./NativeBridge";
import type { AsyncCallback } from "./rpc/RemoteServiceStub";
import * as MessageDialog from "./ui/MessageDialog";

/** Asks where there is a newer version of the app; the answer is empty when there is none. */
export function findNewer(answer: AsyncCallback<string | null>) {
  const version = Number(NativeBridge.getVersionCode());
  const platform = phone.device()?.platform ?? "";
  MyRPC.getVersionRemoteService().newVersion(version, NativeBridge.getVersionName(), platform, answer);
}

/** Offers a newer version of the app if there is one. Only a user who asked hears that there is none, or no answer. */
export function checkVersion(asked: boolean) {
  // Who sees nothing happen taps again, and would be asked again
  if (asked) MessageDialog.progress("信息加载中...");
  const answer = asked
    ? new MyAsyncCallback<string | null>(
        (url) => (url?.trim() ? offer(url) : MessageDialog.alert("当前为最新版本！")),
        (failure) => MessageDialog.alert(getFailureMessage(failure)),
      )
    : new MyAsyncCallbackWithoutMessage<string | null>((url) => url?.trim() && offer(url));
  findNewer(answer);
}

async function offer(url: string) {
  if (isScreenGone()) return;
  if (await confirm("有版本更新,确定更新吗?", "版本提示", ["确定", "取消"])) NativeBridge.openDefaultBrowser(url);
}
