import { AdviseComment } from "../../../shared/model/AdviseComment";
import { UadviseComment } from "../../../shared/model/UadviseComment";
import { date, jsonForm, jsonRecord, number, recordsOf, text } from "../store/JsonRecordFactory";
import { single } from "../store/singles";
import { cityKeyed } from "./LocalCityKey";

/** A message of the user. */
export const sentAdvice = jsonForm(
  UadviseComment,
  {
    adviseId: number,
    showStatus: number,
    status: number,
    userId: number,
    adviseIds: text,
    adviseText: text,
    serviceType: text,
    source: text,
    adviseTime: date,
  },
  single("UadviseComment", "userId", "adviseId"),
);

/** A reply to one. */
export const adviseReply = jsonForm(
  AdviseComment,
  {
    adviseId: number,
    commentId: number,
    showStatus: number,
    status: number,
    commentText: text,
    username: text,
    operatTime: date,
  },
  single("AdviseComment", "adviseId", "commentId"),
);

/** What a user and the traffic police wrote to each other about one service. */
export class LocalUserAdviseInfo extends jsonRecord({
  userid: number,
  /** Typed and not sent yet. */
  adviseText: text,
  replyAdviseComments: recordsOf(adviseReply),
  localUadviseComments: recordsOf(sentAdvice),
  sendAdviseComments: recordsOf(sentAdvice),
}) {
  static readonly storageKey = cityKeyed("LocalUserAdviseInfo");

  /** The messages whose replies are still to be fetched. */
  getPendingSendComments() {
    return this.sendAdviseComments.filter(({ status }) => status !== 2);
  }
}
