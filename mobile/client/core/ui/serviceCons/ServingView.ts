import type { SimplePlace } from "../../../../../sdk/SimplePlace";
import { goToLoggedIn } from "../../loginGate";
import { MyAsyncCallback, tellIfNotLoggedIn } from "../../MyAsyncCallback";
import * as MyPhoneHandlerManager from "../../MyPhoneHandlerManager";
import * as MyRPC from "../../MyRPC";
import * as MySession from "../../MySession";
import * as MessageDialog from "../MessageDialog";
import * as Toast from "../Toast";
import { ServiceConsultingView } from "./ServiceConsultingView";

/** The channel of a service: what the user and the traffic police have written to each other, opened by its address. */
export abstract class ServingView extends ServiceConsultingView {
  protected override readonly offlineText = "网络连接不给力";

  override init() {
    super.init();
    // No tile has fetched what was asked on another phone
    const isFirst = !MySession.loadUserAdviseInfo(this.service)?.sendAdviseComments.length;
    if (isFirst && MyPhoneHandlerManager.isOnline && MySession.hasNewItems(this.service))
      this.fetch(() => this.takeLate());
  }

  protected override readonly endLogin = (failure: unknown) => tellIfNotLoggedIn(failure);

  protected override open(place: SimplePlace) {
    goToLoggedIn(place);
  }

  /** The traffic police can't read little pictures. */
  protected override ask(text: string) {
    MessageDialog.progress("发送中....");
    const take = (hasEmoji: boolean | null) => {
      if (hasEmoji) Toast.show("请不要输入表情", 3000);
      else super.ask(text);
    };
    const fail = (failure: unknown) => {
      if (!this.endLogin(failure)) Toast.show(this.offlineText, 3000);
    };
    MyRPC.getUserRemoteService().isContainEmoji(text, new MyAsyncCallback(take, fail));
  }
}
