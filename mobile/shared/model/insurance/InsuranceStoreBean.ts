import { date, one, record, text } from "../../wire";
import { AdviseComment } from "../AdviseComment";
import { UadviseComment } from "../UadviseComment";
import { Activityinfo } from "./Activityinfo";
import { InsurePrice } from "./InsurePrice";

/** An entry in the insurance service's list. Its type says which part it carries. */
export class InsuranceStoreBean extends record(
  "com.ketrel.mobile.shared.model.insurance.InsuranceStoreBean/3916953712",
  {
    activityInfo: one(() => Activityinfo),
    address: text,
    adviseComment: one(() => AdviseComment),
    createTime: date,
    displayName: text,
    id: text,
    insurePrice: one(() => InsurePrice),
    lastModified: date,
    lastOpenAppTime: date,
    orgName: text,
    /** A `StoreServiceType`. */
    type: text,
    uadviseComment: one(() => UadviseComment),
  },
) {
  static override readonly arrayNumber = 964658934;
}
