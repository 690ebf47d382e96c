import { Activityinfo } from "../../shared/model/insurance/Activityinfo";
import { InsuranceStoreBean } from "../../shared/model/insurance/InsuranceStoreBean";
import { InsurePrice } from "../../shared/model/insurance/InsurePrice";
import { date, flag, jsonForm, jsonRecord, number, recordsOf, text } from "../core/store/JsonRecordFactory";

const place = { storageKey: (name: string) => `${name}.{}` };

/** An item's activity lies in the store by itself. */
export const storedActivity = jsonForm(
  Activityinfo,
  {
    id: number,
    insureUid: number,
    contents: text,
    endDay: text,
    isValid: text,
    mediaInfo: text,
    name: text,
    orgAddress: text,
    orgName: text,
    startDay: text,
    title: text,
    type: text,
    createTime: date,
    lastModified: date,
    lastOpenAppTime: date,
    updateTime: date,
  },
  place,
);

/** So does an item's quote. */
export const storedQuote = jsonForm(
  InsurePrice,
  {
    isClientApply: flag,
    isValid: flag,
    totalMoney: number,
    carUid: number,
    id: number,
    insureUid: number,
    carNo: text,
    carType: text,
    insureName: text,
    insurePhone: text,
    items: text,
    mark: text,
    type: text,
    createTime: date,
    lastModified: date,
    lastOpenAppTime: date,
    updateTime: date,
  },
  place,
);

const item = jsonForm(InsuranceStoreBean, {
  address: text,
  displayName: text,
  id: text,
  orgName: text,
  type: text,
  createTime: date,
  lastModified: date,
  lastOpenAppTime: date,
});

/** Offers and quotes of the insurance store for one user, oldest first. */
export class LocalInsuranceStoreInfos extends jsonRecord({
  lastModified: date,
  lastOpenAppTime: date,
  list: recordsOf(item),
}) {
  static readonly storageKey = (user: string) => `${user}LocalInsuranceStoreInfos.{"list":[]}`;
}
