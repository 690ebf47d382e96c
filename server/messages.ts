// The messages of the traffic police to a user.
import { RemindEnum } from "../mobile/shared/_enum/RemindEnum";
import type { NewServiceInfoRequest } from "../mobile/shared/model/NewServiceInfoRequest";
import { ReadStatus } from "../mobile/shared/model/ReadStatus";
import { UPushMessage } from "../mobile/shared/model/UPushMessage";
import type { UUser } from "../mobile/shared/model/UUser";
import { toDayText, toTimeText } from "./cityTime";
import { isWanted } from "./subscriptions";
import { nextId, type World } from "./World";

interface Content {
  type: string;
  title: string;
  /** As the home page shows it. */
  line: string;
  text?: string;
  /** The plate of the vehicle that it is about. */
  hphm?: string | null;
}

/** A message belongs to a service, by its key, or to a group of reminders that no service owns. */
export type Notice = Content & ({ service: string } | { group: number });

/** The app knows no group for fast claims: it counts their messages, and never fetches one. */
const fastClaims = 11;

/** The group of a service's messages, if it has any. */
const groupOf = (service: string) =>
  service === "kclb_close" ? fastClaims : RemindEnum.getByService(service)?.pushGroup;

const unreadOf = (user: UUser) => user.unreadPushMessages ?? [];

function setUnread(user: UUser, messages: UPushMessage[]) {
  user.unreadPushMessages = messages;
  user.unreadMsgCount = messages.length;
}

/** Answers the message; none where the user doesn't want to hear of this. */
export function send(world: World, user: UUser, notice: Notice, time = toTimeText()) {
  if (!isWanted(user, notice)) return;
  const message = UPushMessage.of({
    pushId: nextId(world),
    userId: user.userId,
    groupId: ("group" in notice ? notice.group : groupOf(notice.service)) ?? null,
    pushTypeId: notice.type,
    titleTemplate: notice.title,
    previewTemplate: notice.line,
    pushMessage: notice.line,
    contentTemplate: notice.text ?? notice.line,
    pushTime: time,
    readStauts: ReadStatus.未读,
    errCode: "0",
  });
  setUnread(user, [...unreadOf(user), message]);
  return message;
}

/** The latest message of a type, read or not. */
export const lastMessage = (user: UUser, type: string) => allOf(user).findLast(({ pushTypeId }) => pushTypeId === type);

/** At first, what came this week is new. */
export const since = (time: Date | null, days = 7) => (time ? toTimeText(time) : toDayText(-days));

const allOf = (user: UUser) => [...(user.readPushMessages ?? []), ...unreadOf(user)];

/** A user's messages in a `ReadStatus`, of one group or of all (-1), the newest first. */
export const messagesOf = (user: UUser, state: number | null, group: number | null) =>
  allOf(user)
    .filter(
      ({ groupId, readStauts }) => [readStauts, ReadStatus.全部消息].includes(state) && [groupId, -1].includes(group),
    )
    .sort((a, b) => (String(a.pushTime) < String(b.pushTime) ? 1 : -1));

/** Holds on all phones of the user. A deleted message is gone. */
export function setReadStatus(user: UUser, ids: readonly (string | null)[], state: number) {
  const all = allOf(user);
  for (const message of all) {
    if (ids.includes(String(message.pushId))) message.readStauts = state;
  }
  user.readPushMessages = all.filter(({ readStauts }) => readStauts === ReadStatus.已读);
  setUnread(
    user,
    all.filter(({ readStauts }) => readStauts === ReadStatus.未读),
  );
}

/** The messages of a service that the phone doesn't hold yet. */
export const newMessages = (user: UUser, service: string, { lastPushTime }: NewServiceInfoRequest) =>
  unreadOf(user).filter(
    ({ groupId, pushTime }) => groupId === groupOf(service) && String(pushTime) > since(lastPushTime),
  );

/** What a phone gets that holds none of a service's messages: also those that were read on another one. */
export const recentMessages = (user: UUser, service: string) =>
  messagesOf(user, ReadStatus.全部消息, groupOf(service) ?? null).filter(
    ({ pushTime }) => String(pushTime) > since(null, 180),
  );

/** The home page only counts them. */
export const dropFastClaims = (user: UUser) =>
  setUnread(
    user,
    unreadOf(user).filter(({ groupId }) => groupId !== fastClaims),
  );
