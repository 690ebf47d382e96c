import type { UPushMessage } from "../../../shared/model/UPushMessage";
import * as MySession from "../../core/MySession";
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

/** Draws the notices of a channel, all below one title. They come from the user's messages, and stay on the phone. */
export const keptNotices =
  (kept: ServingList, title: string, textOf = ({ contentTemplate }: UPushMessage) => contentTemplate) =>
  (messages: readonly UPushMessage[]) => {
    const store = loadServingStore() ?? new LocalServingStore();
    const notices = messages
      .map((message) =>
        ServingMsgInfo.of({
          id: String(message.pushId),
          content: textOf(message),
          createTime: toDate(message.pushTime),
        }),
      )
      .filter(({ createTime }) => Date.now() - Number(createTime) < maxAge);
    // What was deleted among the reminders is gone here, too
    if (notices.length || MySession.user?.readPushMessages) {
      store[kept] = notices;
      saveServingStore(store);
    }
    return store[kept].map(({ id, createTime, content }) => noticeCard(id, createTime, title, content));
  };
