// Asks the server what is new in the services: first how much, then the items themselves. The phone keeps both, for the
// home page and for the pages of the services.
import { ServiceInfo } from "../../shared/_enum/ServiceInfo";
import type { AllServiceInfosByServiceType } from "../../shared/model/AllServiceInfosByServiceType";
import { NewServiceInfoRequest } from "../../shared/model/NewServiceInfoRequest";
import type { NewServiceInfoResponse } from "../../shared/model/NewServiceInfoResponse";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import * as NewItemsEvent from "../core/NewItemsEvent";
import { answerOf } from "../core/rpc/answerOf";
import * as DateUtil from "../core/util/DateUtil";
import { compareTimes, toDate } from "../core/util/serverTimes";
import { loadLastInsureTime, storeInsuranceItems } from "../insurance/insuranceStore";

/** Adds what is new to what the phone knows, and answers whether the server has said it. */
export const askForCounts = () =>
  once(countsOnTheWay, getPlate(), async () => {
    const request = createRequest();
    const answer = await answerOf(MyRPC.getUserRemoteService().getServiceInfosV2, request);
    // Another vehicle has other news
    if (answer === undefined || isLate(request) || request.hphm !== getPlate()) return false;
    takeCounts(answer?.[0]?.get(request.city ?? "") ?? new Map());
    return true;
  });

/** Fetches the new items of one service, and answers whether they are there. */
export const askForItems = (service: string) =>
  once(itemsOnTheWay, service, async () => {
    const request = createRequest(service);
    await awaitTurn();
    const ask = MyRPC.getUserRemoteService().getAllServiceInfosByServiceTypeV2;
    const items = isLate(request) ? undefined : await answerOf(ask, request);
    endTurn();
    if (items === undefined || isLate(request)) return false;
    if (items) storeItems(service, items);
    MySession.noteUpToDate(service);
    NewItemsEvent.fire(service);
    return true;
  });

/**
 * In how many more services the news may be fetched at the same time. A browser asks a server for six things at once; when
 * the server is slow, the code of the screen behind a tapped tile would have to wait for the news of all services.
 */
let freeTurns = 3;
const waiting: (() => void)[] = [];

async function awaitTurn() {
  if (freeTurns) freeTurns--;
  else await new Promise<void>((go) => waiting.push(go));
}

function endTurn() {
  const next = waiting.shift();
  if (next) next();
  else freeTurns++;
}

const countsOnTheWay = new Map<string, Promise<boolean>>();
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

/**
 * Says what the phone holds already: up to when all services were counted, or the newest of one. These are the server's
 * times; the phone's own clock can be wrong.
 */
function createRequest(service: string | null = null) {
  const { user, insureUser } = MySession;
  const counted = MySession.loadNewServiceInfo()?.countedUntil;
  const lastCard = toDate(service === null ? counted : loadCards(service).at(-1)?.time);
  // Items of a former insurance manager must not hide those of the present one, who isn't known before he is asked for
  const asksForManager = service !== null && insureUser === undefined;
  const insuranceTime = asksForManager ? null : loadLastInsureTime();
  return NewServiceInfoRequest.of({
    userId: MySession.getUserId(),
    phoneNo: user?.phoneNo ?? null,
    hphm: getPlate(),
    city: MySession.getCurrentCity(),
    cityCode: MySession.getCurrentCityCode(),
    insureUid: insureUser?.id ?? null,
    service,
    lastNewsTime: lastCard,
    lastServiceTime: lastCard,
    lastPushTime: toDate(service === null ? counted : MySession.findLastPushTime(service)),
    lastInsureTime: insuranceTime,
    lastInsureTime2: insuranceTime,
    lastAdviseTime: service ? DateUtil.newest(loadSentAdvices(service).map(({ adviseTime }) => adviseTime)) : null,
  });
}

const loadCards = (service: string) => MySession.loadNewsInfo(service)?.newsCards ?? [];

const loadSentAdvices = (service: string) => MySession.loadUserAdviseInfo(service)?.sendAdviseComments ?? [];

function takeCounts(answer: Map<string, NewServiceInfoResponse>) {
  const { countedUntil = null } = MySession.loadNewServiceInfo() ?? {};
  const times = [countedUntil];
  let isHomeOld = false;
  for (const [service, { counts, msg, pushTime, pushIds }] of answer) {
    times.push(pushTime);
    const messages = pushIds ?? [];
    const held = MySession.findMessages(service).map(({ pushId }) => pushId);
    const known = new Set([...held, ...MySession.getRemindServiceList(service)]);
    const ids = messages.filter((id) => !known.has(id));
    const others = Math.max(0, (counts ?? 0) - messages.length - countKnownOthers(service, countedUntil));
    // What was read on another phone doesn't count, but has to come, too
    const newest = [MySession.findLastPushTime(service), loadCards(service).at(-1)?.time].sort(compareTimes).at(-1);
    if (ids.length || others || compareTimes(pushTime, newest) > 0)
      MySession.countNews(service, { ids, others, msg, pushTime, isToCome: true });
    if (ids.length && MySession.isAboutHomeSummary(service)) isHomeOld = true;
  }
  MySession.noteCounts(times.sort(compareTimes).at(-1) ?? null);
  if (isHomeOld) MySession.forgetHomeSummary();
}

/** How many of the news or offers that are announced aren't new here. */
function countKnownOthers(service: string, countedUntil: string | null) {
  // Offers are announced until they have come
  if (service === ServiceInfo.车辆保险.key) return MySession.isUpToDate(service) ? 0 : MySession.countOthers(service);
  // Its page may have fetched them before they were counted
  const since = countedUntil ?? MySession.weekAgo();
  return loadCards(service).filter(({ time }) => compareTimes(time, since) > 0).length;
}

function storeItems(service: string, items: AllServiceInfosByServiceType) {
  if (items.insureUser) MySession.setInsureUser(items.insureUser);
  MySession.takeMessages(items.pushMessages ?? []);
  if (items.insuranceItems?.length) storeInsuranceItems(items.insuranceItems);
  const cards = [...(items.newsCards ?? []), ...(items.newsCards2 ?? [])];
  if (cards.length) MySession.storeNewsCards(service, cards);
  MySession.saveSentAdvices(service, items.userAdvises ?? []);
  const replies = items.adviseComments ?? [];
  MySession.saveAdviseReplies(service, replies);
  MySession.markRepliedAdvices(service, replies);
}
