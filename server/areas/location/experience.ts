// Experience points: residents earn them on the road, and pay with them for films of it.
import { ExpType } from "../../../mobile/shared/model/ExpType";
import { MyTransCode } from "../../../mobile/shared/model/MyTransCode";
import { UserRemoteService } from "../../../mobile/shared/UserRemoteService";
import { WebTransException } from "../../../mobile/shared/wire/WebTransException";
import { handlers } from "../../area";
import { keep } from "../../World";

const experienceOf = keep<Map<number, number>>("experience", () => new Map());

const points: Readonly<Record<string, number>> = {
  [ExpType.UploadEvent]: 5,
  [ExpType.ShareMyRoadLine]: 5,
  [ExpType.EndMyRoadLine]: 5,
  [ExpType.WatchRoadVideo]: -5,
};

export default handlers(UserRemoteService, {
  /** What is left, or a negative number when that isn't enough; then nothing is booked. */
  newExp({ world, user }, kind) {
    const change = points[kind ?? ""];
    if (change === undefined)
      throw new WebTransException(MyTransCode.经验值类型异常.code, MyTransCode.经验值类型异常.message);
    const userId = Number(user.userId);
    const left = (experienceOf(world).get(userId) ?? 0) + change;
    if (left >= 0) experienceOf(world).set(userId, left);
    return left;
  },
});
