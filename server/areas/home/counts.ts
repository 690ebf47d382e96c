import { ServiceInfo } from "../../../mobile/shared/_enum/ServiceInfo";
import type { NewServiceInfoRequest } from "../../../mobile/shared/model/NewServiceInfoRequest";
import { NewServiceInfoResponse } from "../../../mobile/shared/model/NewServiceInfoResponse";
import type { UUser } from "../../../mobile/shared/model/UUser";
import { dropFastClaims, newMessages } from "../../messages";
import type { World } from "../../World";
import { newCards } from "./news";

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
  dropFastClaims(user);
  return counts;
}
