import type { SimplePlace } from "../../../../../sdk/SimplePlace";
import { RemindEnum } from "../../../../shared/_enum/RemindEnum";
import { ReadStatus } from "../../../../shared/model/ReadStatus";
import { goToLoggedIn } from "../../loginGate";
import { MyAsyncCallback, tellIfNotLoggedIn } from "../../MyAsyncCallback";
import * as MyPhoneHandlerManager from "../../MyPhoneHandlerManager";
import * as MyRPC from "../../MyRPC";
import * as MySession from "../../MySession";
import * as PushMsgUtil from "../../PushMsgUtil";
import * as MessageDialog from "../MessageDialog";
import * as Toast from "../Toast";
import { ServiceConsultingView } from "./ServiceConsultingView";

/** The channel of a service: what the user and the traffic police have written to each other, opened by its address. */
export abstract class ServingView extends ServiceConsultingView {
  protected override readonly offlineText = "网络连接不给力";

  override init() {
    const questions = MySession.loadUserAdviseInfo(this.service)?.sendAdviseComments;
    PushMsgUtil.takeRepliesOfUser();
    const hasNewReply = MySession.unreadReplyMsgs.some(({ readStauts }) => readStauts === ReadStatus.未读);
    super.init();
    // No tile has fetched what is new
    if (MyPhoneHandlerManager.isOnline && (!questions?.length || hasNewReply)) this.fetch(() => this.takeNew());
  }

  protected override readonly endLogin = (failure: unknown) => tellIfNotLoggedIn(failure);

  /** Those among the user's own, too: no tile has sorted them. */
  protected override loadMessages() {
    const { user, unreadReplyMsgs } = MySession;
    const group = RemindEnum.getByService(this.service)?.pushGroup;
    const all = [...(user?.readPushMessages ?? []), ...(user?.unreadPushMessages ?? []), ...unreadReplyMsgs];
    const own = all.filter(({ groupId }) => groupId === group);
    return [...new Map([...super.loadMessages(), ...own].map((message) => [message.pushId, message])).values()];
  }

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
