import { anything, date, integer, listOf, record, text } from "../../wire";
import { CarInfo } from "./CarInfo";

/** The user who chooses or leaves an insurance manager. */
export class UserInfo extends record("com.ketrel.mobile.shared.model.insurance.UserInfo/154103279", {
  address: text,
  ageRange: text,
  birthday: text,
  cars: listOf(() => CarInfo),
  createTime: date,
  id: integer,
  insureUid: integer,
  lastModified: date,
  lastOpenAppTime: date,
  name: text,
  sex: anything,
  updateTime: date,
}) {}
