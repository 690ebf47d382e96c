import { InsurePriceResp } from "../../shared/model/insurance/InsurePriceResp";
import { date, jsonForm, jsonRecord, plainNumber, recordsOf, text } from "../core/store/JsonRecordFactory";

const quote = jsonForm(InsurePriceResp, {
  insureUid: plainNumber,
  userId: plainNumber,
  carNo: text,
  carType: text,
  createTime: text,
  id: text,
  imageUrl: text,
  insureName: text,
  insurePhone: text,
  isClientApply: text,
  isValid: text,
  items: text,
  mark: text,
  totalMoney: text,
  updateTime: text,
  lastModified: date,
  lastOpenAppTime: date,
});

/** A user's quotes as the server last gave them, the oldest first. */
export class LocalInsurePriceHistoryInfo extends jsonRecord({
  lastModified: date,
  lastOpenAppTime: date,
  insurePriceResps: recordsOf(quote),
}) {
  static readonly storageKey = (user: number) => `LocalInsurePriceHistoryInfo${user}.{"insurePriceResps":[]}`;
}
