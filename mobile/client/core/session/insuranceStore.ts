// What the insurance store sent to a user. The activity or quote of an item is a record of its own.
import { StoreServiceType } from "../../../shared/_enum/StoreServiceType";
import type { InsuranceStoreBean } from "../../../shared/model/insurance/InsuranceStoreBean";
import * as LocalRecordStore from "../LocalRecordStore";
import { LocalInsuranceStoreInfos, storedActivity, storedQuote } from "../local/LocalInsuranceStoreInfos";

export function loadInsuranceStoreInfos(user: string) {
  const store = LocalRecordStore.load(LocalInsuranceStoreInfos, user);
  for (const item of store?.list ?? []) {
    if (item.type === StoreServiceType.优惠活动) item.activityInfo = loadPart(storedActivity, user, item);
    if (item.type === StoreServiceType.车险报价) item.insurePrice = loadPart(storedQuote, user, item);
  }
  return store;
}

export function saveInsuranceStoreInfos(store: LocalInsuranceStoreInfos, user: string) {
  const isSaved = LocalRecordStore.save(LocalInsuranceStoreInfos, store, user);
  for (const item of store.list) {
    const { activityInfo, insurePrice } = item;
    if (activityInfo) LocalRecordStore.save(storedActivity, activityInfo, nameOf(user, item));
    if (insurePrice) LocalRecordStore.save(storedQuote, insurePrice, nameOf(user, item));
  }
  return isSaved;
}

const nameOf = (user: string, { id, type }: InsuranceStoreBean, separator = "_") => [user, id, type].join(separator);

/** Earlier versions joined the names without a separator. */
const loadPart = <T>(kind: LocalRecordStore.MyJSONSerializable<T, [string]>, user: string, item: InsuranceStoreBean) =>
  LocalRecordStore.load(kind, nameOf(user, item)) ?? LocalRecordStore.load(kind, nameOf(user, item, ""));
