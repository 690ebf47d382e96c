// What the screens of a pre-order hand on.
import { PreordersQueryResponse } from "../../shared/model/preorders/PreordersQueryResponse";
import * as MyFactoryImpl from "../core/MyFactoryImpl";
import { date, jsonForm, number, text } from "../core/store/JsonRecordFactory";
import { readTime } from "../core/util/serverTimes";

/** What the buyer has typed, for when he opens the form again. */
interface TypedBuyer {
  name: string;
  phone: string;
  /** Prefix and plate. */
  plate: string;
}

export const typedBuyer = MyFactoryImpl.slot<TypedBuyer>("typedBuyer");

/** The pre-order that is to be paid, or is paid already. */
export const preOrder = MyFactoryImpl.slot<PreordersQueryResponse>("preOrder");

/** The server's last word to a user, which tells him later when his mirror comes. */
export const storedPreOrder = jsonForm(
  PreordersQueryResponse,
  {
    preordermoney: number,
    scheduleDueTime: text,
    city: text,
    hphm: text,
    lastModified: date,
    name: text,
    phone: text,
    province: text,
  },
  { isProtected: true, storageKey: (userId: string) => `preordersQueryResponse${userId}.{}` },
);

export const steps = ["申请预购", "支付余额", "提货安装", "激活"];

/** The day on which the mirror comes, with the character for "day"; none where nobody knows. */
export function deliveryDay({ scheduleDueTime }: PreordersQueryResponse, day: "日" | "号") {
  const [, month, date] = readTime(scheduleDueTime)?.match(/-(\d\d)-(\d\d)/) ?? [];
  return month && `${month}月${date}${day}`;
}
