/*
 * Answers the app's request for a user's parking reports by turning each into the record that its
 * list shows, with state and reason folded into a type and a text.
 */
import { Ssprecord } from "../../../mobile/shared/model/ssp/Ssprecord";
import { SspRemoteService } from "../../../mobile/shared/SspRemoteService";
import { handlers } from "../../area";
import { ownReports, type Report } from "./reports";

/** What the app's list calls the usual reasons; another stands in `offer`. */
const typeOfReason: Record<string, string> = { 车牌不清楚: "2", 看不见禁停标志: "3", 当天已有人举报: "4" };

/**
 * 车牌不清楚 becomes type "2" and stands in `typename`; a reason outside the table becomes "5" with
 * 其他原因, and its own words go into `offer`. Waiting and accepted reports both have type "1", and
 * only `typename` tells them apart.
 */
function toRecord({ id, plate, time, road, state, reason, photos }: Report) {
  const [first, second, third] = photos.map((photo) => BigInt(photo.id));
  const type = reason ? (typeOfReason[reason] ?? "5") : "1";
  return Ssprecord.of({
    id: BigInt(id),
    carNum: plate,
    gatherTime: time,
    rname: road,
    type,
    typename: reason ? `不通过，${type === "5" ? "其他原因" : reason}` : state === "accepted" ? "审核通过" : "待审核",
    offer: type === "5" ? (reason ?? null) : null,
    photoid1: first ?? null,
    photoid2: second ?? null,
    photoid3: third ?? null,
  });
}

export default handlers(SspRemoteService, {
  /** Below the address of the server itself. */
  getSspRequestUrl: () => "ssp",

  // The newest come first, so `count` cuts off the oldest.
  getSsprecord(caller, userId, count) {
    const user = caller.userNamed(String(userId));
    return ownReports(caller.world, user).slice(0, count).map(toRecord);
  },
});
