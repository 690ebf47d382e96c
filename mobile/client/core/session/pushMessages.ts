// The messages that the server pushed: the user's lists hold those of all services, as the login brings them, and each
// service has a store of its own, for its page.
import { RemindEnum } from "../../../shared/_enum/RemindEnum";
import { ServiceInfo } from "../../../shared/_enum/ServiceInfo";
import { ReadStatus } from "../../../shared/model/ReadStatus";
import type { UPushMessage } from "../../../shared/model/UPushMessage";
import { LocalPushMsgInfoStore } from "../local/LocalPushMsgInfoStore";
import * as MyRPC from "../MyRPC";
import { isAdviseReply } from "../PushMsgUtil";
import type { AsyncCallback } from "../rpc/RemoteServiceStub";
import { compareTimes } from "../util/serverTimes";
import { forgetReminders, getRemindServiceList } from "./newInServices";
import { loadOfService, saveOfService } from "./ofService";
import { getUserId, unreadReplyMsgs, user } from "./user";

export const loadPushMsgInfo = (service: string) => loadOfService(LocalPushMsgInfoStore, service);
export const savePushMsgInfo = (service: string, messages: LocalPushMsgInfoStore) =>
  saveOfService(LocalPushMsgInfoStore, service, messages);

/** Takes messages into the store of their service, each in its present state. A notice of a reply stays only while unread. */
export function storePushMessages(service: string, messages: readonly UPushMessage[]) {
  const stored = loadPushMsgInfo(service) ?? new LocalPushMsgInfoStore();
  const merge = (known: UPushMessage[], state: number) =>
    [...without(known, idsOf(messages)), ...messages.filter(({ readStauts }) => readStauts === state)].sort(
      (one, other) => compareTimes(one.pushTime, other.pushTime),
    );
  stored.unReadPushMsgs = merge(stored.unReadPushMsgs, ReadStatus.未读);
  stored.readPushMsgs = merge(stored.readPushMsgs, ReadStatus.已读).filter((message) => !isAdviseReply(message));
  savePushMsgInfo(service, stored);
}

/**
 * Marks messages as read: on the server and so on all phones, in the user's lists, in the store of their service, and
 * behind its tile. When the server can't be told, they stay unread.
 */
export function markMessagesRead(messages: readonly UPushMessage[], callback: AsyncCallback<void>) {
  const userId = getUserId();
  MyRPC.getUserRemoteService().updateMessageReadStatus([...idsOf(messages)].map(String), ReadStatus.已读, {
    onSuccess() {
      // Or they would lie among the next user's
      if (userId === getUserId()) takeAsRead(messages);
      callback.onSuccess();
    },
    onFailure: (failure) => callback.onFailure(failure),
  });
}

/** What the user has read on another phone is no longer new on this one. The login has brought it. */
export function takeReadElsewhere() {
  const read = user?.readPushMessages ?? [];
  const isNew = ({ key }: { key: string }) => {
    const ids = new Set([...(getRemindServiceList(key) ?? []), ...idsOf(loadPushMsgInfo(key)?.unReadPushMsgs ?? [])]);
    return read.filter(({ pushId }) => ids.has(pushId));
  };
  if (read.length) takeAsRead(ServiceInfo.values.flatMap(isNew));
}

function takeAsRead(messages: readonly UPushMessage[]) {
  if (!user || messages.length === 0) return;
  const ids = idsOf(messages);
  for (const message of messages) message.readStauts = ReadStatus.已读;
  const shown = messages.filter((message) => !isAdviseReply(message));
  user.unreadPushMessages = without(user.unreadPushMessages, ids);
  user.unreadMsgCount = user.unreadPushMessages.length;
  user.readPushMessages = [...without(user.readPushMessages, ids), ...shown];
  unreadReplyMsgs.splice(0, Number.POSITIVE_INFINITY, ...without(unreadReplyMsgs, ids));

  for (const { key } of ServiceInfo.values) {
    forgetReminders(key, ids);
    const group = RemindEnum.getByService(key)?.pushGroup;
    const own = messages.filter(({ groupId }) => groupId === group);
    // The service asks for what is newer than its store: what is older and still unread must lie there, too
    const waiting = user.unreadPushMessages.filter(({ groupId }) => groupId === group);
    if (own.length) storePushMessages(key, [...waiting, ...own]);
  }
}

const idsOf = (messages: readonly UPushMessage[]) => new Set(messages.map(({ pushId }) => pushId));

const without = (messages: UPushMessage[] | null, ids: ReadonlySet<number | null>) =>
  (messages ?? []).filter(({ pushId }) => !ids.has(pushId));
