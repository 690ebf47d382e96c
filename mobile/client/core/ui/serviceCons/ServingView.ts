import { goToLoggedIn } from "../../loginGate";
import { MyAsyncCallback, tellIfNotLoggedIn } from "../../MyAsyncCallback";
import * as MyRPC from "../../MyRPC";
import * as MySession from "../../MySession";
import * as MessageDialog from "../MessageDialog";
import * as Toast from "../Toast";
import { ServiceConsultingView } from "./ServiceConsultingView";
import type { ServicePage } from "./servicePage";

const offlineText = "网络连接不给力";

/** The channel of a service: what the user and the traffic police have written to each other, opened by its address. */
export abstract class ServingView extends ServiceConsultingView {
  constructor(page: ServicePage) {
    super({
      offlineText,
      endLogin: tellIfNotLoggedIn,
      open: goToLoggedIn,
      check: refuseEmoji,
      // No tile has fetched what was asked on another phone
      fetchesAgain: () => !MySession.loadUserAdviseInfo(page.service)?.sendAdviseComments.length,
      ...page,
    });
  }
}

/** The traffic police can't read little pictures. */
function refuseEmoji(question: string, goOn: () => void) {
  MessageDialog.progress("发送中....");
  const take = (hasEmoji: boolean | null) => {
    if (hasEmoji) Toast.show("请不要输入表情", 3000);
    else goOn();
  };
  const fail = (failure: unknown) => {
    if (!tellIfNotLoggedIn(failure)) Toast.show(offlineText, 3000);
  };
  MyRPC.getUserRemoteService().isContainEmoji(question, new MyAsyncCallback(take, fail));
}
