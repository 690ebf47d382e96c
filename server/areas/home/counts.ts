import { NewsType } from "../../../mobile/shared/_enum/NewsType";
import { ServiceInfo } from "../../../mobile/shared/_enum/ServiceInfo";
import type { NewServiceInfoRequest } from "../../../mobile/shared/model/NewServiceInfoRequest";
import { NewServiceInfoResponse } from "../../../mobile/shared/model/NewServiceInfoResponse";
import type { NewsCardWidthArticle } from "../../../mobile/shared/model/NewsCardWidthArticle";
import { ReadStatus } from "../../../mobile/shared/model/ReadStatus";
import type { UUser } from "../../../mobile/shared/model/UUser";
import { toTimeText } from "../../cityTime";
import { newMessages } from "../../messages";
import type { World } from "../../World";
import { newItems } from "../insurance/feed";
import { newCards } from "./news";

/** What the home page says of a card, as it will when the phone has fetched it. */
const lineOf = ({ newsType, articles }: NewsCardWidthArticle) =>
  (newsType === NewsType.纯文本 ? articles?.[0]?.content?.slice(0, 30) : articles?.[0]?.title) ?? null;

/** By service, how much is unread or new since the phone has heard of it, with the newest line of all. */
export function countNews(world: World, user: UUser, request: NewServiceInfoRequest) {
  const counts = new Map<string, NewServiceInfoResponse>();
  const messagesOfService = newMessages(world, user, request);
  for (const { key: service } of ServiceInfo.values) {
    const messages = messagesOfService(service);
    const unread = messages.filter(({ readStauts }) => readStauts === ReadStatus.未读);
    const items = [
      ...messages.map(({ pushTime, pushMessage }) => ({ pushTime, msg: pushMessage })),
      ...newCards(world, service, request).map((card) => ({ pushTime: card.time, msg: lineOf(card) })),
      ...(service === ServiceInfo.车辆保险.key ? newItems(world, user, request.lastInsureTime) : []).map(
        ({ createTime, activityInfo, insurePrice }) => ({
          pushTime: toTimeText(createTime ?? undefined),
          msg: activityInfo?.title ?? insurePrice?.mark ?? null,
        }),
      ),
    ].sort((a, b) => (String(a.pushTime) < String(b.pushTime) ? 1 : -1));
    if (!items[0]) continue;
    const pushIds = unread.map(({ pushId }) => pushId as number);
    const values = {
      ...items[0],
      city: request.city,
      service,
      counts: items.length - messages.length + unread.length,
      pushIds,
    };
    counts.set(service, NewServiceInfoResponse.of(values));
  }
  return counts;
}
