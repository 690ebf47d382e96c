// Replies to the user's feedback reach the phone as pushed messages, but don't belong among them.
import { ReadStatus } from "../../shared/model/ReadStatus";
import type { UPushMessage } from "../../shared/model/UPushMessage";
import { unreadReplyMsgs, user } from "./session/user";

/** Takes the replies out of a list of messages, and answers all that are unread so far. */
export function takeAdviseReplies(messages: UPushMessage[]) {
  for (const reply of messages.filter(isAdviseReply)) {
    messages.splice(messages.indexOf(reply), 1);
    const isKnown = unreadReplyMsgs.some(({ pushId }) => pushId === reply.pushId);
    if (!isKnown && reply.readStauts === ReadStatus.未读 && reply.errCode === "0") unreadReplyMsgs.push(reply);
  }
  return unreadReplyMsgs;
}

/** Does so with all messages of the user. */
export function takeRepliesOfUser() {
  takeAdviseReplies(user?.unreadPushMessages ?? []);
  takeAdviseReplies(user?.readPushMessages ?? []);
}

export const isAdviseReply = ({ pushTypeId }: UPushMessage) => pushTypeId?.includes("YJHF");
