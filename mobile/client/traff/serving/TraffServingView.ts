import type { UPushMessage } from "../../../shared/model/UPushMessage";
import * as MySession from "../../core/MySession";
import { ServingView } from "../../core/ui/serviceCons/ServingView";
import { noticeCard } from "../../core/ui/serviceCons/timeLine";
import { toDate } from "../../core/util/serverTimes";
import {
  LocalServingStore,
  loadServingStore,
  type ServingList,
  ServingMsgInfo,
  saveServingStore,
} from "./LocalServingStore";

/** So far back notices are shown, in ms. */
const maxAge = 180 * 24 * 60 * 60 * 1000;

/** A channel with the notices of the traffic police. They come from the user's messages, and stay on the phone. */
export abstract class TraffServingView extends ServingView {
  protected override readonly showsNews = false;
  /** Where the phone keeps them. */
  protected abstract readonly kept: ServingList;
  protected abstract readonly noticeTitle: string;

  protected contentOf({ contentTemplate }: UPushMessage) {
    return contentTemplate;
  }

  protected override loadNotices() {
    const store = loadServingStore() ?? new LocalServingStore();
    const notices = this.findNotices()
      .map((message) =>
        ServingMsgInfo.of({
          id: String(message.pushId),
          content: this.contentOf(message),
          createTime: toDate(message.pushTime),
        }),
      )
      .filter(({ createTime }) => Date.now() - Number(createTime) < maxAge);
    // What was deleted among the reminders is gone here, too
    if (notices.length || MySession.user?.readPushMessages) {
      store[this.kept] = notices;
      saveServingStore(store);
    }
    return store[this.kept].map(({ id, createTime, content }) => noticeCard(id, createTime, this.noticeTitle, content));
  }
}
