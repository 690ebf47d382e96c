import { date, jsonRecord, number, recordsOf, text } from "../core/store/JsonRecordFactory";

/** Something that the toll office has told a user. */
export class EtcBean extends jsonRecord({
  adviseId: number,
  commentId: number,
  status: number,
  adviseText: text,
  carNo: text,
  commentText: text,
  orderNumber: text,
  /** Markup. */
  pushMsg: text,
  /** An `EtcType`. */
  type: text,
  createTime: date,
  lastModified: date,
}) {}

/** The notices on the toll card's time line, for each user. */
export class LocalETCInfos extends jsonRecord({ lastModified: date, list: recordsOf(EtcBean) }) {
  static readonly storageKey = (userId: string) => `myLocalEtcInfos${userId}.{"list":[]}`;
}
