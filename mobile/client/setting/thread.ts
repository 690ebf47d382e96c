// What the user writes to the traffic police on no service in particular, as the phone keeps it: his draft, and what didn't go
// out.
import type { UadviseComment } from "../../shared/model/UadviseComment";
import { LocalUserAdviseInfo } from "../core/local/LocalUserAdviseInfo";
import { MyAsyncCallback } from "../core/MyAsyncCallback";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import * as DateUtil from "../core/util/DateUtil";

/** No service. */
const general = null;

export const loadThread = () => MySession.loadUserAdviseInfo(general) ?? new LocalUserAdviseInfo();

function changeThread(change: (thread: LocalUserAdviseInfo) => void) {
  const thread = loadThread();
  change(thread);
  thread.userid = MySession.getUserId();
  MySession.saveUserAdviseInfo(thread, general);
}

/** It hasn't gone out, and can be sent again. */
export const keepUnsent = (message: UadviseComment) =>
  changeThread((thread) => thread.localUadviseComments.push(message));

export const keepDraft = (text: string) =>
  changeThread((thread) => {
    thread.adviseText = text;
  });

/** What has gone out is no draft any more; what was typed since then is one. */
export function dropDraft(sent: string) {
  if (loadThread().adviseText === sent) keepDraft("");
}

export const dropUnsent = ({ adviseId }: UadviseComment) =>
  changeThread((thread) => {
    thread.localUadviseComments = thread.localUadviseComments.filter((message) => message.adviseId !== adviseId);
  });

/**
 * Finds the messages of which only the answer got lost: the server took the same text in the minute before the phone gave
 * up. The phone's clock can be wrong, so the server says what time it is.
 */
export function findArrived(
  unsent: readonly UadviseComment[],
  sent: readonly UadviseComment[],
  take: (arrived: UadviseComment[]) => void,
) {
  const asked = Date.now();
  const compare = (now: string | null) => {
    // It comes in whole seconds
    const slow = now ? Number(DateUtil.parseDateTime(now)) + 1000 - asked : 0;
    const hasArrived = ({ adviseText, adviseTime }: UadviseComment) =>
      sent.some((message) => {
        const before = Number(adviseTime) + slow - Number(message.adviseTime);
        return message.adviseText === adviseText && before >= 0 && before < 60_000;
      });
    take(unsent.filter(hasArrived));
  };
  if (unsent.some(({ adviseText }) => sent.some((message) => message.adviseText === adviseText)))
    MyRPC.getUserRemoteService().getCurrentTime(new MyAsyncCallback(compare, () => compare(null)));
  else take([]);
}
