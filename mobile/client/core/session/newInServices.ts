// What is new in the services: the counts behind the badges, and the reminders.
import { ServiceInfo } from "../../../shared/_enum/ServiceInfo";
import * as LocalRecordStore from "../LocalRecordStore";
import { LocalNewServiceInfo } from "../local/LocalNewServiceInfo";
import { LocalRemindServiceInfo } from "../local/LocalRemindServiceInfo";
import { getAppServices } from "./appServices";
import { getCurrentCity } from "./city";
import { takeEntry } from "./takeEntry";
import { getUserId, user } from "./user";

const userKey = () => ({ userId: String(getUserId()) });
const cityKey = () => ({ city: getCurrentCity(), ...userKey() });

/** How much is new in each service of the current city, as far as the phone knows. */
export const loadNewServiceInfo = () => LocalRecordStore.load(LocalNewServiceInfo, cityKey());

/** How much is new in the services that the current city offers. */
export function countNewServiceMessages() {
  if (!user) return 0;
  const offered = getAppServices(true)?.get(getCurrentCity() ?? "") ?? [];
  const keys = offered.map(({ serviceValue }) => serviceValue).filter(ServiceInfo.getByKey);
  const news = loadNewServiceInfo()?.newServiceInfolist ?? [];
  return news.reduce((sum, { service, counts }) => sum + (keys.includes(service) ? (counts ?? 0) : 0), 0);
}

/** How long the phone doesn't ask again how much is new, in ms. */
export const countsLast = 300_000;

/** The user has done something of which the server will tell him: the home page asks at once, also after a new start. */
export function expectNews() {
  const stored = loadNewServiceInfo();
  if (!stored?.lastModified) return;
  stored.lastModified = new Date(stored.lastModified.getTime() - countsLast - 1);
  LocalRecordStore.save(LocalNewServiceInfo, stored, cityKey());
}

/** Whether the phone holds what it has last heard of in a service. */
export const hasNewItems = (service: string) =>
  loadNewServiceInfo()?.newServiceInfolist.find((entry) => entry.service === service)?.lastModified !== null;

export function noteNewItems(service: string) {
  const stored = loadNewServiceInfo();
  const entry = stored?.newServiceInfolist.find((entry) => entry.service === service);
  if (!stored || !entry) return;
  entry.lastModified = new Date();
  LocalRecordStore.save(LocalNewServiceInfo, stored, cityKey());
}

export function clearNewServiceInfo(service: string) {
  const stored = loadNewServiceInfo();
  if (stored && takeEntry(stored.newServiceInfolist, service)) {
    LocalRecordStore.save(LocalNewServiceInfo, stored, cityKey());
  }
}

/** The ids of a service's new reminders. */
export const getRemindServiceList = (service: string) =>
  LocalRecordStore.load(LocalRemindServiceInfo, userKey())?.remindServiceInfoList.find(
    (entry) => entry.service === service,
  )?.list ?? null;

/** Takes reminders that were read out of the count behind their service's badge. */
export function forgetReminders(service: string, ids: ReadonlySet<number | null>) {
  const reminders = LocalRecordStore.load(LocalRemindServiceInfo, userKey());
  const entry = reminders?.remindServiceInfoList.find((entry) => entry.service === service);
  const known = entry?.list ?? [];
  const left = known.filter((id) => !ids.has(id));
  const read = known.length - left.length;
  if (!reminders || !entry || !read) return;
  entry.list = left;
  LocalRecordStore.save(LocalRemindServiceInfo, reminders, userKey());
  const news = loadNewServiceInfo();
  const counted = news?.newServiceInfolist.find((entry) => entry.service === service);
  if (!news || !counted) return;
  counted.counts = Math.max(0, (counted.counts ?? 0) - read);
  LocalRecordStore.save(LocalNewServiceInfo, news, cityKey());
}
