// Asks the server what is new in the services: first how much, then the items themselves. The phone keeps both, for the
// home page and for the pages of the services.
import { ServiceInfo } from "../../shared/_enum/ServiceInfo";
import type { AllServiceInfosByServiceType } from "../../shared/model/AllServiceInfosByServiceType";
import { NewServiceInfoRequest } from "../../shared/model/NewServiceInfoRequest";
import type { NewServiceInfoResponse } from "../../shared/model/NewServiceInfoResponse";
import * as LocalRecordStore from "../core/LocalRecordStore";
import { LocalNewServiceInfo, NewServiceInfo } from "../core/local/LocalNewServiceInfo";
import { LocalRemindServiceInfo, RemindServiceInfo } from "../core/local/LocalRemindServiceInfo";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import * as NewItemsEvent from "../core/NewItemsEvent";
import { answerOf } from "../core/rpc/answerOf";
import { takeEntry } from "../core/session/takeEntry";
import * as DateUtil from "../core/util/DateUtil";
import { compareTimes, readTime } from "../core/util/serverTimes";

/** Whether something must have come, or five minutes have passed since the phone last heard how much is new. */
export function areCountsOld() {
  const time = MySession.loadNewServiceInfo()?.lastModified;
  return !time || !DateUtil.isWithin(MySession.countsLast, time);
}

/** Adds what is new to what the phone knows, and answers in which services; undefined when nothing was learned. */
export const askForCounts = () =>
  once(countsOnTheWay, getPlate(), async () => {
    const request = createRequest();
    const answer = await answerOf(MyRPC.getUserRemoteService().getServiceInfosV2, request);
    // Another vehicle has other news
    if (answer === undefined || isLate(request) || request.hphm !== getPlate()) return;
    return mergeCounts(answer?.[0]?.get(request.city ?? "") ?? new Map(), request);
  });

/** Fetches the new items of one service, and answers whether they are there. */
export const askForItems = (service: string) =>
  once(itemsOnTheWay, service, async () => {
    const request = createRequest(service);
    await freeLine();
    const ask = MyRPC.getUserRemoteService().getAllServiceInfosByServiceTypeV2;
    const items = isLate(request) ? undefined : await answerOf(ask, request);
    endLine();
    if (items === undefined || isLate(request)) return false;
    if (items) storeItems(service, items);
    MySession.noteNewItems(service);
    NewItemsEvent.fire(service);
    return true;
  });

/**
 * In how many more services the news may be fetched at the same time. A browser asks a server for six things at once; when
 * the server is slow, the code of the screen behind a tapped tile would have to wait for the news of all services.
 */
let lines = 3;
const waiting: (() => void)[] = [];

const freeLine = async () => (lines ? lines-- : new Promise<void>((go) => waiting.push(go)));

function endLine() {
  const next = waiting.shift();
  if (next) next();
  else lines++;
}

const countsOnTheWay = new Map<string, Promise<string[] | undefined>>();
const itemsOnTheWay = new Map<string, Promise<boolean>>();

/** Who asks for what is on its way already waits for the same answer: added twice, it would count twice. */
function once<T>(onTheWay: Map<string, Promise<T>>, what: string | null, ask: () => Promise<T>) {
  const key = JSON.stringify([MySession.getUserId(), MySession.getCurrentCity(), what]);
  const answer = onTheWay.get(key) ?? ask().finally(() => onTheWay.delete(key));
  onTheWay.set(key, answer);
  return answer;
}

const getPlate = () => MySession.user?.currentVehicle?.hphm ?? null;

/** Whether an answer comes after its user has logged out or left its city: it must not lie among what is kept there now. */
const isLate = ({ userId, city }: NewServiceInfoRequest) =>
  userId !== MySession.getUserId() || city !== MySession.getCurrentCity();

/** Says what the phone holds already, in one service or in all. */
function createRequest(service: string | null = null) {
  const { user, insureUser } = MySession;
  const services = ServiceInfo.values.map(({ key }) => key);
  // Items of a former insurance manager must not hide those of the present one, who isn't known before he is asked for
  const isFirst = service !== null && insureUser === undefined;
  const insuranceTime = isFirst ? null : MySession.loadLastInsureTime();
  return NewServiceInfoRequest.of({
    userId: MySession.getUserId(),
    phoneNo: user?.phoneNo ?? null,
    hphm: getPlate(),
    city: MySession.getCurrentCity(),
    cityCode: MySession.getCurrentCityCode(),
    insureUid: insureUser?.id ?? null,
    service,
    lastNewsTime: MySession.loadNewsInfo("jgxw_close")?.lastModified ?? null,
    lastServiceTime: DateUtil.newest(services.map((key) => MySession.loadNewsInfo(key)?.lastModified)),
    lastPushTime: loadLastPushTime(service ? [service] : services),
    lastInsureTime: insuranceTime,
    lastInsureTime2: insuranceTime,
    lastAdviseTime: service ? DateUtil.newest(loadSentAdvices(service).map(({ adviseTime }) => adviseTime)) : null,
  });
}

/** The time of the newest message, read or not: it has been counted. */
function loadLastPushTime(services: string[]) {
  const stores = services.map(MySession.loadPushMsgInfo);
  const messages = stores.flatMap((store) => [...(store?.unReadPushMsgs ?? []), ...(store?.readPushMsgs ?? [])]);
  const last = messages
    .map(({ pushTime }) => pushTime)
    .sort(compareTimes)
    .at(-1);
  const time = readTime(last);
  return time ? DateUtil.parseDateTime(time) : null;
}

const loadSentAdvices = (service: string) => MySession.loadUserAdviseInfo(service)?.sendAdviseComments ?? [];

function mergeCounts(answer: Map<string, NewServiceInfoResponse>, request: NewServiceInfoRequest) {
  const { city, userId, lastNewsTime, lastServiceTime } = request;
  const key = { city, userId: String(userId) };
  const news = LocalRecordStore.load(LocalNewServiceInfo, key) ?? new LocalNewServiceInfo();
  const reminders =
    LocalRecordStore.load(LocalRemindServiceInfo, { userId: key.userId }) ?? new LocalRemindServiceInfo();
  const changed: string[] = [];
  const countedAt = Number(news.lastModified);
  const insuranceTime = MySession.loadInsuranceStoreInfos(key.userId)?.lastModified;
  const fetchedAt = new Map([
    ["jgxw_close", lastNewsTime],
    ["clbx_close", insuranceTime],
  ]);
  for (const [service, { counts, msg, pushTime, pushIds }] of answer) {
    const counted = takeEntry(reminders.remindServiceInfoList, service)?.list ?? [];
    const list = [...new Set([...(pushIds ?? []), ...counted])];
    reminders.remindServiceInfoList.push(RemindServiceInfo.of({ service, list }));
    // What the phone could not fetch yet is announced again: messages by their ids, news as long as it has stored none
    const known = takeEntry(news.newServiceInfolist, service);
    const isSame = pushTime !== null && known?.pushTime === pushTime && known.msg === msg;
    const messages = pushIds ?? [];
    const again = messages.filter((id) => counted.includes(id)).length;
    const hasFetched = Number(fetchedAt.has(service) ? fetchedAt.get(service) : lastServiceTime) > countedAt;
    const cards = Math.max(0, (known?.counts ?? 0) - counted.length);
    const cardsAgain = hasFetched ? 0 : Math.min(cards, (counts ?? 0) - messages.length);
    const added = isSame ? 0 : Math.max(0, (counts ?? 0) - again - cardsAgain);
    const lastModified = added ? null : (known?.lastModified ?? null);
    const entry = { service, counts: (known?.counts ?? 0) + added, msg, pushTime, lastModified };
    news.newServiceInfolist.push(NewServiceInfo.of(entry));
    if (added) changed.push(service);
  }
  news.lastModified = reminders.lastModified = new Date();
  LocalRecordStore.save(LocalNewServiceInfo, news, key);
  LocalRecordStore.save(LocalRemindServiceInfo, reminders, { userId: key.userId });
  return changed;
}

function storeItems(service: string, items: AllServiceInfosByServiceType) {
  if (items.insureUser) MySession.setInsureUser(items.insureUser);
  if (items.pushMessages?.length) MySession.storePushMessages(service, items.pushMessages);
  if (items.insuranceItems?.length) MySession.storeInsuranceItems(items.insuranceItems);
  const cards = [...(items.newsCards ?? []), ...(items.newsCards2 ?? [])];
  if (cards.length) MySession.storeNewsCards(service, cards);
  MySession.saveSentAdvices(service, items.userAdvises ?? []);
  const replies = items.adviseComments ?? [];
  MySession.saveAdviseReplies(service, replies);
  MySession.markRepliedAdvices(service, replies);
}
