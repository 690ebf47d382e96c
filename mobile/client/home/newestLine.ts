// The newest thing that the phone holds of a service, as the service's tile shows it.
import { NewsType } from "../../shared/_enum/NewsType";
import { FastClaimAddressInfos } from "../claim/FastClaimAddressInfos";
import * as LocalRecordStore from "../core/LocalRecordStore";
import * as MySession from "../core/MySession";
import * as DateUtil from "../core/util/DateUtil";
import { compareTimes } from "../core/util/serverTimes";
import { loadInsuranceStoreInfos } from "../insurance/insuranceStore";

export interface Line {
  /** "yyyy-MM-dd HH:mm:ss". */
  time: string | null | undefined;
  /** Where there is none, the tile keeps what it says by itself. */
  text?: string | null | undefined;
}

type Source = (service: string) => Line | undefined;

/** `announced` is what the phone may only have heard of yet. */
export function findNewestLine(service: string, announced?: Line) {
  const sources = sourcesOf[service] ?? [fromMessages, fromNews, fromReplies];
  const lines = [...sources.map((source) => source(service)), announced].filter((line) => line?.time);
  return lines.sort(newestFirst)[0];
}

const newestFirst = (one: Line | undefined, other: Line | undefined) => compareTimes(other?.time, one?.time);

export const loadFastClaims = () => LocalRecordStore.load(FastClaimAddressInfos, MySession.getUserId());

const toTime = (date: Date | null | undefined) => date && DateUtil.format("yyyy-MM-dd HH:mm:ss", date);

const fromFastClaims: Source = () => ({ time: toTime(loadFastClaims()?.lastModified) });

const fromMessages: Source = (service) => {
  const stored = MySession.loadPushMsgInfo(service);
  const message = stored?.unReadPushMsgs.at(-1) ?? stored?.readPushMsgs.at(-1);
  return message && { time: message.pushTime, text: message.pushMessage };
};

const fromNews: Source = (service) => {
  const news = MySession.loadNewsInfo(service);
  const card = news?.newsCards.at(-1);
  const article = news?.articles.find(({ cardid }) => cardid === card?.id);
  if (!card || !article) return;
  const text = { [NewsType.纯文本]: article.content, [NewsType.图文]: article.title }[card.newsType ?? -1];
  return { time: card.time, text: text?.slice(0, 30) ?? "" };
};

const fromReplies: Source = (service) =>
  MySession.loadUserAdviseInfo(service)
    ?.replyAdviseComments.map(({ operatTime, commentText }) => ({ time: toTime(operatTime), text: commentText }))
    .sort(newestFirst)[0];

const fromInsurance: Source = () =>
  loadInsuranceStoreInfos(String(MySession.getUserId()))
    ?.list.map(({ activityInfo, insurePrice }) => ({
      time: toTime(activityInfo?.updateTime ?? insurePrice?.createTime),
      text: activityInfo?.title ?? insurePrice?.mark,
    }))
    .sort(newestFirst)[0];

const sourcesOf: Record<string, Source[]> = {
  clbx_close: [fromInsurance, fromMessages, fromNews, fromReplies],
  jgxw_close: [fromNews],
  kclb_close: [fromFastClaims],
};
