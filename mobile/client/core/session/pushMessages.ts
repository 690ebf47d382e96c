// The messages that the server pushed: the user's lists hold those of all services, as the login brings them; each service
// has a store of its own, for its page; and the unread ones are counted behind its tile. All three change together, here.
import { RemindEnum } from "../../../shared/_enum/RemindEnum";
import { ServiceInfo } from "../../../shared/_enum/ServiceInfo";
import { ReadStatus } from "../../../shared/model/ReadStatus";
import type { UPushMessage } from "../../../shared/model/UPushMessage";
import type { UUser } from "../../../shared/model/UUser";
import { numberCall } from "../callOrder";
import { LocalPushMsgInfoStore } from "../local/LocalPushMsgInfoStore";
import * as MyRPC from "../MyRPC";
import { isAdviseReply, takeRepliesOfUser } from "../PushMsgUtil";
import type { AsyncCallback } from "../rpc/RemoteServiceStub";
import * as DateUtil from "../util/DateUtil";
import { compareTimes, readTime } from "../util/serverTimes";
import { noteChanges } from "./changeUser";
import { getCurrentCity } from "./city";
import { forgetHomeSummary } from "./homeSummary";
import { countNews, forgetReminders, getRemindServiceList } from "./newInServices";
import { loadOfService, saveOfService } from "./ofService";
import { getUserId, sessionNo, unreadReplyMsgs, user } from "./user";

export const loadPushMsgInfo = (service: string) => loadOfService(LocalPushMsgInfoStore, service);
export const savePushMsgInfo = (service: string, messages: LocalPushMsgInfoStore) =>
  saveOfService(LocalPushMsgInfoStore, service, messages);

/** All messages of a service that the phone holds. */
export function findMessages(service: string) {
  const group = RemindEnum.getByService(service)?.pushGroup;
  const { readPushMsgs = [], unReadPushMsgs = [] } = loadPushMsgInfo(service) ?? {};
  return [...readPushMsgs, ...unReadPushMsgs].filter(({ groupId }) => groupId === group);
}

/** The time of the newest of them. */
export const findLastPushTime = (service: string) =>
  findMessages(service)
    .map(({ pushTime }) => readTime(pushTime))
    .sort(compareTimes)
    .at(-1) ?? null;

/** As his lists stand now, an account that was asked for earlier doesn't replace them. */
const noteLists = () => noteChanges(["unreadPushMessages", "unreadMsgCount", "readPushMessages"]);

/** What the user has read or deleted since his login. The answer to an earlier call can still have it as it was. */
const settled = new Map<string, number>();
const keyOf = ({ pushId }: UPushMessage) => `${sessionNo} ${pushId}`;
const settledState = (message: UPushMessage) => settled.get(keyOf(message)) ?? 0;

function settle(messages: readonly UPushMessage[], state: number) {
  for (const message of messages) settled.set(keyOf(message), Math.max(state, settledState(message)));
}

/** Takes messages as the server tells of them, each in its present state. */
export function takeMessages(brought: readonly UPushMessage[]) {
  const messages = brought.filter((message) => settledState(message) <= (message.readStauts ?? 0));
  if (!user || !messages.length) return;
  const ids = idsOf(messages);
  const isOther = ({ pushId }: UPushMessage) => !ids.has(pushId);
  const merge = (known: UPushMessage[] | null, state: number) => [
    ...(known ?? []).filter(isOther),
    ...inState(messages, state).filter((message) => !isAdviseReply(message)),
  ];
  // An account can have come without them
  if (user.unreadPushMessages) {
    noteLists();
    user.unreadPushMessages = merge(user.unreadPushMessages, ReadStatus.未读);
    user.unreadMsgCount = user.unreadPushMessages.length;
    user.readPushMessages = merge(user.readPushMessages, ReadStatus.已读);
  }
  const replies = [...unreadReplyMsgs.filter(isOther), ...inState(messages, ReadStatus.未读).filter(isAdviseReply)];
  unreadReplyMsgs.splice(0, Number.POSITIVE_INFINITY, ...replies);

  const all = [...new Map([...allMessages(), ...messages].map((message) => [message.pushId, message])).values()];
  const groups = new Set(messages.map(({ groupId }) => groupId));
  let isHomeOld = false;
  for (const { key } of ServiceInfo.values) {
    const group = RemindEnum.getByService(key)?.pushGroup;
    if (group === undefined || !groups.has(group)) continue;
    const own = all.filter(({ groupId }) => groupId === group);
    if (storeMessages(key, own) && isAboutHomeSummary(key)) isHomeOld = true;
  }
  if (isHomeOld) forgetHomeSummary();
}

const allMessages = () => [...(user?.unreadPushMessages ?? []), ...(user?.readPushMessages ?? []), ...unreadReplyMsgs];

/** Whose messages were taken last, and where. There can be thousands, and every page asks for it. */
let taken: { user?: UUser | undefined; city?: string | null } = {};

/** The same with what the login has brought: it has come, or was read or deleted on another phone, while this one was off. */
export function takeMessagesOfLogin() {
  const city = getCurrentCity();
  if (user === taken.user && city === taken.city) return;
  taken = { user, city };
  takeRepliesOfUser();
  const messages = allMessages();
  takeMessages(messages);
  const ids = idsOf(messages);
  // A login doesn't bring what was read long ago
  if (user?.readPushMessages) dropMessages((message) => !ids.has(message.pushId) && !isLongAgo(message));
}

/** Forgets messages that were deleted, wherever they lie. */
export function dropMessages(isGone: (message: UPushMessage) => boolean) {
  if (!user) return;
  noteLists();
  settle(allMessages().filter(isGone), ReadStatus.已删除);
  const stays = (message: UPushMessage) => !isGone(message);
  user.unreadPushMessages &&= user.unreadPushMessages.filter(stays);
  user.unreadMsgCount = user.unreadPushMessages?.length ?? user.unreadMsgCount;
  user.readPushMessages &&= user.readPushMessages.filter(stays);
  for (const { key } of ServiceInfo.values) {
    const stored = loadPushMsgInfo(key);
    const gone = [...(stored?.unReadPushMsgs ?? []), ...(stored?.readPushMsgs ?? [])].filter(isGone);
    if (!stored || !gone.length) continue;
    stored.unReadPushMsgs = stored.unReadPushMsgs.filter(stays);
    stored.readPushMsgs = stored.readPushMsgs.filter(stays);
    savePushMsgInfo(key, stored);
    forgetReminders(key, idsOf(gone));
  }
}

/** A message of the vehicle or the licence tells that the numbers on the home page are no longer true. */
export const isAboutHomeSummary = (service: string) =>
  service === ServiceInfo.车辆违章.key || service === ServiceInfo.驾驶证.key;

/** Answers whether the phone has learned of something. */
function storeMessages(service: string, messages: readonly UPushMessage[]) {
  const stored = loadPushMsgInfo(service) ?? new LocalPushMsgInfoStore();
  const known = [...stored.unReadPushMsgs, ...stored.readPushMsgs];
  const states = new Map(known.map(({ pushId, readStauts }) => [pushId, readStauts]));
  const isNew = ({ pushId }: UPushMessage) => !states.has(pushId);
  const changed = messages
    .filter((message) => states.get(message.pushId) !== message.readStauts && !(isNew(message) && isPast(message)))
    .sort((one, other) => compareTimes(one.pushTime, other.pushTime));
  if (!changed.length) return false;

  const ids = idsOf(changed);
  const merge = (known: UPushMessage[], state: number) =>
    [...known.filter(({ pushId }) => !ids.has(pushId)), ...inState(changed, state)].sort((one, other) =>
      compareTimes(one.pushTime, other.pushTime),
    );
  stored.unReadPushMsgs = merge(stored.unReadPushMsgs, ReadStatus.未读);
  // The notice of a reply stays only while it is unread
  stored.readPushMsgs = merge(stored.readPushMsgs, ReadStatus.已读).filter((message) => !isAdviseReply(message));
  savePushMsgInfo(service, stored);

  // What was announced has been counted
  const announced = new Set<number | null>(getRemindServiceList(service));
  const unknown = changed.filter((message) => isNew(message) && !announced.has(message.pushId));
  const unread = inState(unknown, ReadStatus.未读);
  const newest = unread.at(-1);
  if (newest) {
    const { pushMessage: msg, pushTime } = newest;
    const unreadIds = unread.flatMap(({ pushId }) => pushId ?? []);
    countNews(service, { ids: unreadIds, msg, pushTime, isToCome: unread.some(isAdviseReply) });
  }
  forgetReminders(service, idsOf(inState(changed, ReadStatus.已读)));
  return unknown.some((message) => !isAdviseReply(message));
}

/** What was read long ago is fetched where it is shown; the reply that a notice tells of has come itself. */
const isPast = (message: UPushMessage) =>
  message.readStauts === ReadStatus.已读 && (isAdviseReply(message) || isLongAgo(message));

function isLongAgo({ pushTime }: UPushMessage) {
  const time = readTime(pushTime);
  return time !== null && DateUtil.isOlderThan180Days(time);
}

/**
 * Marks messages as read: on the server and so on all phones, and wherever they lie on this one. When the server can't be
 * told, they stay unread.
 */
export function markMessagesRead(messages: readonly UPushMessage[], callback: AsyncCallback<void>) {
  const userId = getUserId();
  MyRPC.getUserRemoteService().updateMessageReadStatus([...idsOf(messages)].map(String), ReadStatus.已读, {
    onSuccess() {
      for (const message of messages) message.readStauts = ReadStatus.已读;
      // Or they would lie among the next user's
      if (userId === getUserId()) {
        settle(messages, ReadStatus.已读);
        takeMessages(messages);
      }
      callback.onSuccess();
    },
    onFailure: (failure) => callback.onFailure(failure),
  });
}

/**
 * Asks for all that is unread, and answers how many messages the phone didn't know. What it held as unread and doesn't get
 * was read on another phone.
 */
export function fetchUnreadMessages(callback: AsyncCallback<number>) {
  const userId = getUserId();
  const unread = () => (user?.unreadPushMessages ?? []).filter((message) => !isAdviseReply(message));
  const held = idsOf(unread());
  const asAnswer = numberCall();
  MyRPC.getUserRemoteService().getPushMessage(0, 0, ReadStatus.未读, -1, {
    onSuccess(answer) {
      const messages = (answer ?? []).filter((message) => message.groupId !== null && !isAdviseReply(message));
      const ids = idsOf(messages);
      // What the account has said to be deleted by now stays so
      const read = unread().filter(({ pushId }) => held.has(pushId) && !ids.has(pushId));
      for (const message of read) message.readStauts = ReadStatus.已读;
      const known = idsOf(allMessages());
      // Or they would lie among the next user's
      if (userId === getUserId()) asAnswer(() => takeMessages([...messages, ...read]));
      callback.onSuccess(messages.filter(({ pushId }) => !known.has(pushId)).length);
    },
    onFailure: (failure) => callback.onFailure(failure),
  });
}

const idsOf = (messages: readonly UPushMessage[]) => new Set(messages.map(({ pushId }) => pushId));

const inState = (messages: readonly UPushMessage[], state: number) =>
  messages.filter(({ readStauts }) => readStauts === state);
