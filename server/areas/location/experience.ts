// Experience points: residents earn them on the road, and pay with them for films of it.
import { ExpType } from "../../../mobile/shared/model/ExpType";
import { MyTransCode } from "../../../mobile/shared/model/MyTransCode";
import type { UUser } from "../../../mobile/shared/model/UUser";
import { UserRemoteService } from "../../../mobile/shared/UserRemoteService";
import { WebTransException } from "../../../mobile/shared/wire/WebTransException";
import { handlers } from "../../area";
import { keep, type World } from "../../World";

const experienceOf = keep<Map<number, number>>("experience", () => new Map());

const points: Readonly<Record<string, number>> = {
  [ExpType.UploadEvent]: 5,
  [ExpType.ShareMyRoadLine]: 5,
  [ExpType.EndMyRoadLine]: 5,
  [ExpType.WatchRoadVideo]: -5,
};

function book(world: World, { userId }: UUser, change: number) {
  const left = (experienceOf(world).get(Number(userId)) ?? 0) + change;
  if (left >= 0) experienceOf(world).set(Number(userId), left);
  return left;
}

/** Gives what somebody has earned with a report, and answers how much that is. */
export function earnWithReport(world: World, user: UUser) {
  const earned = points[ExpType.UploadEvent] ?? 0;
  book(world, user, earned);
  return earned;
}

export default handlers(UserRemoteService, {
  /** What is left, or a negative number when that isn't enough; then nothing is booked. */
  newExp({ world, user }, kind) {
    const change = points[kind ?? ""];
    if (change === undefined)
      throw new WebTransException(MyTransCode.经验值类型异常.code, MyTransCode.经验值类型异常.message);
    return book(world, user, change);
  },
});
