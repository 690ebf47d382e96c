import { signatureNumbers } from "../../../../settings.json";
import { date, one, plainInteger, record, text } from "../../wire";
import { InsurePriceReq } from "./InsurePriceReq";
import { InsurePriceResp } from "./InsurePriceResp";

const name = "com.ketrel.mobile.shared.model.insurance.InsureChat";

/** A message between a user and an insurance manager. Its times are "yyyy-MM-dd HH:mm:ss". */
export class InsureChat extends record(`${name}/${signatureNumbers[name]}`, {
  /** Plate number. */
  carNo: text,
  carOwner: text,
  /** A code of `UserSex`. */
  carOwnersex: text,
  /** A `ChatType`. */
  chattype: text,
  contents: text,
  createtime: text,
  /** Of a picture: "jpg" or "png". */
  format: text,
  fromUid: plainInteger,
  id: text,
  insurePriceReq: one(() => InsurePriceReq),
  insurePriceResp: one(() => InsurePriceResp),
  insureUid: plainInteger,
  /** A code of `IsClientApply` as text. */
  isStartClient: text,
  /** A code of `IsValid`; a message that is not valid was withdrawn. */
  isValid: text,
  /** What is insured, one item a line. */
  items: text,
  lastModified: date,
  lastOpenAppTime: date,
  /** Discounts, one a line. */
  mark: text,
  /** Address of a picture. */
  mediaInfo: text,
  toUid: plainInteger,
  /** In yuan. */
  totalMoney: text,
  updateTime: text,
}) {}
