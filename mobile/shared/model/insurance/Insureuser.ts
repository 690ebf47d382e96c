import { anything, date, integer, listOf, long, one, plainFlag, record, text } from "../../wire";
import { Activityinfo } from "./Activityinfo";
import { Org } from "./Org";

/** An insurance manager. */
export class Insureuser extends record("com.ketrel.mobile.shared.model.insurance.Insureuser/3681597993", {
  activityInfo: one(() => Activityinfo),
  activityList: listOf(() => Activityinfo),
  allCustomernum: text,
  createTime: date,
  displyName: text,
  /** Metres from the user. */
  distance: long,
  enableChat: plainFlag,
  /** Address of the photo. */
  headMediapath: text,
  id: integer,
  introduction: text,
  isValid: text,
  lastModified: date,
  lastOpenAppTime: date,
  org: one(() => Org),
  orgId: integer,
  phoneNo: text,
  serviceCustomernum: text,
  serviceList: listOf(anything),
  type: text,
  updateTime: date,
}) {
  override activityList: Activityinfo[] | null = [];
}
