// What the insurance store sent to a user. The activity or quote of an item is a record of its own.
import { StoreServiceType } from "../../shared/_enum/StoreServiceType";
import type { InsuranceStoreBean } from "../../shared/model/insurance/InsuranceStoreBean";
import * as LocalRecordStore from "../core/LocalRecordStore";
import * as MySession from "../core/MySession";
import * as DateUtil from "../core/util/DateUtil";
import { LocalInsuranceStoreInfos, storedActivity, storedQuote } from "./LocalInsuranceStoreInfos";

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

/** Takes what the store has sent into the user's feed, each thing in its newest state. */
export function storeInsuranceItems(items: readonly InsuranceStoreBean[]) {
  const user = String(MySession.getUserId());
  const keyOf = ({ type, id }: InsuranceStoreBean) => `${type} ${id}`;
  const all = [...(loadInsuranceStoreInfos(user)?.list ?? []), ...items];
  const store = new LocalInsuranceStoreInfos();
  store.list = [...new Map(all.map((item) => [keyOf(item), item])).values()].sort(
    (one, other) => Number(one.createTime) - Number(other.createTime),
  );
  saveInsuranceStoreInfos(store, user);
}

/** Up to when the phone holds what the user's manager has sent. That of a former one says nothing about his. */
export function loadLastInsureTime() {
  const items = loadInsuranceStoreInfos(String(MySession.getUserId()))?.list ?? [];
  const { insureUser } = MySession;
  const own = items.filter((item) => insureUser === undefined || partOf(item)?.insureUid === insureUser?.id);
  return DateUtil.newest(
    own.map(({ activityInfo, insurePrice }) => activityInfo?.updateTime ?? insurePrice?.createTime),
  );
}

const partOf = ({ activityInfo, insurePrice }: InsuranceStoreBean) => activityInfo ?? insurePrice;

const nameOf = (user: string, { id, type }: InsuranceStoreBean, separator = "_") => [user, id, type].join(separator);

/** Earlier versions joined the names without a separator. */
const loadPart = <T>(kind: LocalRecordStore.MyJSONSerializable<T, [string]>, user: string, item: InsuranceStoreBean) =>
  LocalRecordStore.load(kind, nameOf(user, item)) ?? LocalRecordStore.load(kind, nameOf(user, item, ""));
