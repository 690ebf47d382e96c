// Replies to the user's feedback reach the phone as pushed messages, but don't belong among them.
import { ReadStatus } from "../../shared/model/ReadStatus";
import type { UPushMessage } from "../../shared/model/UPushMessage";
import * as MySession from "./MySession";

/** Takes the replies out of a list of messages, and answers all that are unread so far. */
export function takeAdviseReplies(messages: UPushMessage[]) {
  const unread = MySession.unreadReplyMsgs;
  for (const reply of messages.filter(isAdviseReply)) {
    messages.splice(messages.indexOf(reply), 1);
    const isKnown = unread.some(({ pushId }) => pushId === reply.pushId);
    if (!isKnown && reply.readStauts === ReadStatus.未读 && reply.errCode === "0") unread.push(reply);
  }
  return unread;
}

/** Does so with all messages of the user. */
export function takeRepliesOfUser() {
  takeAdviseReplies(MySession.user?.unreadPushMessages ?? []);
  takeAdviseReplies(MySession.user?.readPushMessages ?? []);
}

export const isAdviseReply = ({ pushTypeId }: UPushMessage) => pushTypeId?.includes("YJHF");
