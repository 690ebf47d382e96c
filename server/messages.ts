// The messages of the traffic police to a user.
import { RemindEnum } from "../mobile/shared/_enum/RemindEnum";
import type { NewServiceInfoRequest } from "../mobile/shared/model/NewServiceInfoRequest";
import { ReadStatus } from "../mobile/shared/model/ReadStatus";
import { UPushMessage } from "../mobile/shared/model/UPushMessage";
import { UUser } from "../mobile/shared/model/UUser";
import { whenClosed } from "./accounts";
import { toDayText, toTimeText } from "./cityTime";
import { isWanted } from "./subscriptions";
import { keepEach, nextId, type World } from "./World";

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

/** The app knows no group for fast claims: it counts their messages once, and never fetches or reads one. */
const fastClaims = 11;

/** The group of a service's messages, if it has any. */
const groupOf = (service: string) =>
  service === "kclb_close" ? fastClaims : RemindEnum.getByService(service)?.pushGroup;

/** A user's messages in the order in which they came. Each is stored by itself: an account can have thousands. */
const allOf = keepEach<UPushMessage[]>("messages", () => []);

type Owner = Pick<UUser, "userId">;

const ownOf = (world: World, { userId }: Owner) => allOf(world, userId ?? 0);

/** A template can bring its own markup; what residents have written is text. */
const toMarkup = (text: string) => text.replace(/[&<>]/g, (sign) => `&#${sign.charCodeAt(0)};`);

/** Answers the message; none where the user doesn't want to hear of this. */
export function send(world: World, user: UUser, notice: Notice, time = toTimeText()) {
  if (!isWanted(user, notice)) return;
  const message = UPushMessage.of({
    pushId: nextId(world),
    userId: user.userId,
    groupId: ("group" in notice ? notice.group : groupOf(notice.service)) ?? null,
    pushTypeId: notice.type,
    titleTemplate: toMarkup(notice.title),
    previewTemplate: toMarkup(notice.line),
    pushMessage: notice.line,
    contentTemplate: toMarkup(notice.text ?? notice.line),
    pushTime: time,
    readStauts: ReadStatus.未读,
    errCode: "0",
  });
  ownOf(world, user).push(message);
  return message;
}

/** At first, what came this week is new. */
export const since = (time: Date | null, days = 7) => (time ? toTimeText(time) : toDayText(-days));

/** A user's messages in a `ReadStatus`, of one group or of all that can be read (-1), the newest first. */
export const messagesOf = (world: World, user: Owner, state: number | null, group: number | null) =>
  ownOf(world, user)
    .filter(
      ({ groupId, readStauts }) =>
        [readStauts, ReadStatus.全部消息].includes(state) &&
        (group === -1 ? groupId !== fastClaims : groupId === group),
    )
    .sort((a, b) => (String(a.pushTime) < String(b.pushTime) ? 1 : -1));

/** Holds on all phones of the user. A deleted message is gone. */
export function setReadStatus(world: World, user: Owner, ids: readonly (string | null)[], state: number) {
  const named = new Set(ids);
  const own = ownOf(world, user);
  for (let index = own.length - 1; index >= 0; index--) {
    const message = own[index];
    if (!message || !named.has(String(message.pushId))) continue;
    if (state === ReadStatus.已删除) own.splice(index, 1);
    else message.readStauts = state;
  }
}

/** What a phone doesn't hold yet is later than what it holds; without any, that is all of the last half year. */
const startOf = (time: Date | null) => since(time, 180);

/** The messages of a group that the phone doesn't hold yet, also those that were read on another one. */
export function messagesSince(world: World, user: Owner, group: number | null, time: Date | null) {
  const start = startOf(time);
  return messagesOf(world, user, ReadStatus.全部消息, group).filter(({ pushTime }) => String(pushTime) > start);
}

/** The same by service. */
export function newMessages(world: World, user: Owner, { lastPushTime }: NewServiceInfoRequest) {
  const start = startOf(lastPushTime);
  const byGroup = new Map<number | null, UPushMessage[]>();
  for (const message of ownOf(world, user)) {
    if (String(message.pushTime) <= start) continue;
    const group = byGroup.get(message.groupId);
    if (group) group.push(message);
    else byGroup.set(message.groupId, [message]);
  }
  return (service: string) => byGroup.get(groupOf(service) ?? null) ?? [];
}

/** The account as the app gets it. Messages that were read long ago are fetched where they are shown. */
export function withMessages(world: World, user: UUser) {
  const unreadPushMessages = messagesOf(world, user, ReadStatus.未读, -1).reverse();
  const readPushMessages = messagesOf(world, user, ReadStatus.已读, -1).reverse();
  const start = since(null, 180);
  return UUser.of({
    ...user,
    unreadPushMessages,
    unreadMsgCount: unreadPushMessages.length,
    readPushMessages: readPushMessages.filter(({ pushTime }) => String(pushTime) > start),
  });
}

whenClosed((world, user) => void ownOf(world, user).splice(0));
