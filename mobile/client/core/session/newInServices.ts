// What is new in the services: the counts behind the badges, and the reminders.
import { ServiceInfo } from "../../../shared/_enum/ServiceInfo";
import * as LocalRecordStore from "../LocalRecordStore";
import { LocalNewServiceInfo, NewServiceInfo } from "../local/LocalNewServiceInfo";
import { LocalRemindServiceInfo, RemindServiceInfo } from "../local/LocalRemindServiceInfo";
import * as DateUtil from "../util/DateUtil";
import { compareTimes } from "../util/serverTimes";
import { getAppServices } from "./appServices";
import { getCurrentCity } from "./city";
import { takeEntry } from "./takeEntry";
import { getUserId, user } from "./user";

const userKey = () => ({ userId: String(getUserId()) });
const cityKey = () => ({ city: getCurrentCity(), ...userKey() });

/** How much is new in each service of the current city, as far as the phone knows. */
export const loadNewServiceInfo = () => LocalRecordStore.load(LocalNewServiceInfo, cityKey());

const saveNewServiceInfo = (news: LocalNewServiceInfo) => LocalRecordStore.save(LocalNewServiceInfo, news, cityKey());

/** How much is new in the services that the current city offers. */
export function countNewServiceMessages() {
  if (!user) return 0;
  const offered = getAppServices(true)?.get(getCurrentCity() ?? "") ?? [];
  const keys = offered.map(({ serviceValue }) => serviceValue).filter(ServiceInfo.getByKey);
  const news = loadNewServiceInfo()?.newServiceInfolist ?? [];
  return news.reduce((sum, { service, counts }) => sum + (keys.includes(service) ? (counts ?? 0) : 0), 0);
}

/** How long the phone doesn't ask again how much is new, in ms. */
const countsLast = 300_000;

/** Whether something must have come, or the phone last heard how much is new five minutes ago, or yesterday. */
export function areCountsOld() {
  const time = loadNewServiceInfo()?.lastModified;
  return !time || !DateUtil.isWithin(countsLast, time) || !DateUtil.isSameDay(time, new Date());
}

/** The user has done something of which the server will tell him: the home page asks at once, also after a new start. */
export function expectNews() {
  const stored = loadNewServiceInfo();
  if (!stored) return;
  stored.lastModified = new Date(0);
  saveNewServiceInfo(stored);
}

/** The server has told how much is new, up to something of that time. */
export function noteCounts(newest: string | null) {
  const stored = loadNewServiceInfo() ?? new LocalNewServiceInfo();
  stored.lastModified = new Date();
  stored.countedUntil = newest;
  saveNewServiceInfo(stored);
}

const entryOf = (news: LocalNewServiceInfo | null, service: string) =>
  news?.newServiceInfolist.find((entry) => entry.service === service);

/** Whether the phone holds what it has last heard of in a service. */
export const isUpToDate = (service: string) => entryOf(loadNewServiceInfo(), service)?.lastModified !== null;

/** Notes that it does now. */
export function noteUpToDate(service: string) {
  const stored = loadNewServiceInfo();
  const entry = entryOf(stored, service);
  if (!stored || !entry) return;
  entry.lastModified = new Date();
  saveNewServiceInfo(stored);
}

/** The user has seen what is new in a service. */
export function clearNewServiceInfo(service: string) {
  const stored = loadNewServiceInfo();
  if (stored && takeEntry(stored.newServiceInfolist, service)) saveNewServiceInfo(stored);
  saveReminders(service, []);
}

const loadReminders = () => LocalRecordStore.load(LocalRemindServiceInfo, userKey()) ?? new LocalRemindServiceInfo();

/** The ids of the unread messages behind a service's badge. */
export const getRemindServiceList = (service: string) =>
  loadReminders().remindServiceInfoList.find((entry) => entry.service === service)?.list ?? [];

function saveReminders(service: string, list: number[]) {
  const reminders = loadReminders();
  const known = takeEntry(reminders.remindServiceInfoList, service);
  if (!known && !list.length) return;
  if (list.length) reminders.remindServiceInfoList.push(RemindServiceInfo.of({ service, list }));
  reminders.lastModified = new Date();
  LocalRecordStore.save(LocalRemindServiceInfo, reminders, userKey());
}

/** How much is new in a service besides messages. */
export const countOthers = (service: string) =>
  (entryOf(loadNewServiceInfo(), service)?.counts ?? 0) - getRemindServiceList(service).length;

interface News {
  /** Ids of messages. Each counts once. */
  ids: readonly number[];
  /** How much else there is. */
  others?: number;
  /** The newest of all, and its time. */
  msg: string | null;
  pushTime: string | null;
  /** Whether the phone has only heard of it. */
  isToCome: boolean;
}

/** Counts what is new in a service behind its badge. */
export function countNews(service: string, { ids, others = 0, msg, pushTime, isToCome }: News) {
  const counted = getRemindServiceList(service);
  const list = [...new Set([...ids, ...counted])];
  saveReminders(service, list);
  // The next look at the home page has to ask for the rest
  const stored = loadNewServiceInfo() ?? LocalNewServiceInfo.of({ lastModified: new Date(0) });
  const known = takeEntry(stored.newServiceInfolist, service);
  const newest = known && compareTimes(known.pushTime, pushTime) > 0 ? known : { msg, pushTime };
  const entry = NewServiceInfo.of({
    service,
    counts: (known?.counts ?? 0) + list.length - counted.length + others,
    msg: newest.msg,
    pushTime: newest.pushTime,
    lastModified: isToCome || known?.lastModified === null ? null : new Date(),
  });
  stored.newServiceInfolist.push(entry);
  saveNewServiceInfo(stored);
}

/** Takes messages that were read out of the count behind their service's badge. */
export function forgetReminders(service: string, ids: ReadonlySet<number | null>) {
  const counted = getRemindServiceList(service);
  const left = counted.filter((id) => !ids.has(id));
  if (left.length === counted.length) return;
  saveReminders(service, left);
  const stored = loadNewServiceInfo();
  const entry = entryOf(stored, service);
  if (!stored || !entry) return;
  entry.counts = Math.max(0, (entry.counts ?? 0) - counted.length + left.length);
  saveNewServiceInfo(stored);
}
