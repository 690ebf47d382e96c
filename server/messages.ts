// What is new for a user: messages of the traffic police, and news.
import { RemindEnum } from "../mobile/shared/_enum/RemindEnum";
import { ServiceInfo } from "../mobile/shared/_enum/ServiceInfo";
import type { NewServiceInfoRequest } from "../mobile/shared/model/NewServiceInfoRequest";
import { NewServiceInfoResponse } from "../mobile/shared/model/NewServiceInfoResponse";
import { ReadStatus } from "../mobile/shared/model/ReadStatus";
import { UPushMessage } from "../mobile/shared/model/UPushMessage";
import type { UUser } from "../mobile/shared/model/UUser";
import { toDayText, todayAt, toTimeText } from "./cityTime";
import { type Notice, restrictionNotice } from "./samples/notices";
import { nextId, type World } from "./World";

/** The app knows no group for fast claims: it counts their messages, and never fetches one. */
const fastClaims = 11;

/** The group of a service's messages, if it has any. */
const groupOf = (service: string) =>
  service === "kclb_close"
    ? fastClaims
    : RemindEnum.values.find(({ key }) => key === service.replace("_close", ""))?.pushGroup;

const unreadOf = (user: UUser) => user.unreadPushMessages ?? [];

function setUnread(user: UUser, messages: UPushMessage[]) {
  user.unreadPushMessages = messages;
  user.unreadMsgCount = messages.length;
}

export function send(world: World, user: UUser, notice: Notice, time = toTimeText()) {
  const message = UPushMessage.of({
    pushId: nextId(world),
    userId: user.userId,
    groupId: groupOf(notice.service) ?? null,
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
}

/** Every morning drivers learn whether they may cross the river, and again when they take another vehicle. */
export function sendRestriction(world: World, user: UUser) {
  const hphm = user.currentVehicle?.hphm;
  if (!hphm) return;
  const notice = restrictionNotice(hphm);
  const group = groupOf("xxgz_close");
  const last = [...(user.readPushMessages ?? []), ...unreadOf(user)].findLast(
    ({ groupId, pushTime }) => groupId === group && pushTime?.startsWith(toDayText()),
  );
  if (last?.pushMessage !== notice.line) send(world, user, notice, last ? toTimeText() : todayAt("08:00"));
}

/** At first, what came this week is new. */
const since = (time: Date | null) => (time ? toTimeText(time) : toDayText(-7));

/** The messages of a service that the phone doesn't hold yet. */
export const newMessages = (user: UUser, service: string, { lastPushTime }: NewServiceInfoRequest) =>
  unreadOf(user).filter(
    ({ groupId, pushTime }) => groupId === groupOf(service) && String(pushTime) > since(lastPushTime),
  );

/** The same for the news. */
export function newCards({ news }: World, service: string, { lastNewsTime, lastServiceTime }: NewServiceInfoRequest) {
  const time = since(service === "jgxw_close" ? lastNewsTime : lastServiceTime);
  return news.filter((item) => item.service === service && String(item.card.time) > time).map(({ card }) => card);
}

/** By service, how much the phone doesn't hold yet, with the newest line. */
export function countNews(world: World, user: UUser, request: NewServiceInfoRequest) {
  const counts = new Map<string, NewServiceInfoResponse>();
  for (const { key: service } of ServiceInfo.values) {
    const messages = newMessages(user, service, request);
    const items = [
      ...messages.map(({ pushTime, pushMessage }) => ({ pushTime, msg: pushMessage })),
      ...newCards(world, service, request).map(({ time, articles }) => ({
        pushTime: time,
        msg: articles?.[0]?.title ?? null,
      })),
    ].sort((a, b) => (String(a.pushTime) < String(b.pushTime) ? 1 : -1));
    if (!items[0]) continue;
    const pushIds = messages.map(({ pushId }) => pushId as number);
    const values = { ...items[0], city: request.city, service, counts: items.length, pushIds };
    counts.set(service, NewServiceInfoResponse.of(values));
  }
  setUnread(
    user,
    unreadOf(user).filter(({ groupId }) => groupId !== fastClaims),
  );
  return counts;
}
