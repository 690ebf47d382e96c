// The news of a service.
import type { NewsCardWidthArticle } from "../../../shared/model/NewsCardWidthArticle";
import { LocalNewsInfo, NewsCard } from "../local/LocalNewsInfo";
import * as DateUtil from "../util/DateUtil";
import { compareTimes } from "../util/serverTimes";
import { loadOfService, saveOfService } from "./ofService";

export const loadNewsInfo = (service: string) => loadOfService(LocalNewsInfo, service);

/** So far back, news are new on a phone that holds none, as the server writes times. */
export const weekAgo = () => DateUtil.format("yyyy-MM-dd 00:00:00", new Date(Date.now() - 7 * 86_400_000));

/** The time after which the news of a service are new here. */
export const newsSince = (service: string) => loadNewsInfo(service)?.newsCards.at(-1)?.time ?? weekAgo();

/** Takes cards that the phone doesn't hold yet into the news of a service. */
export function storeNewsCards(service: string, cards: readonly NewsCardWidthArticle[]) {
  const news = loadNewsInfo(service) ?? new LocalNewsInfo();
  addNewsCards(news, cards);
  saveOfService(LocalNewsInfo, service, news);
}

export function addNewsCards(news: LocalNewsInfo, cards: readonly NewsCardWidthArticle[]) {
  for (const { articles, id, newsType, spestring, time } of cards) {
    if (news.newsCards.some((card) => card.id === id)) continue;
    news.newsCards.push(NewsCard.of({ id, newsType, spestring, time }));
    news.articles.push(...(articles ?? []));
  }
  news.newsCards.sort((one, other) => compareTimes(one.time, other.time));
}
