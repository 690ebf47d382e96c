// Experience points: residents earn them on the road, and pay with them for films of it.
import { ExpType } from "../../../mobile/shared/model/ExpType";
import { MyTransCode } from "../../../mobile/shared/model/MyTransCode";
import type { UUser } from "../../../mobile/shared/model/UUser";
import { UserRemoteService } from "../../../mobile/shared/UserRemoteService";
import { WebTransException } from "../../../mobile/shared/wire/WebTransException";
import { findAccount, keepPerUser } from "../../accounts";
import { desk, handlers } from "../../area";
import { toDayText } from "../../cityTime";
import type { World } from "../../World";

/** What residents had earned before the first day, by phone number. */
const earned: Readonly<Record<string, number>> = { 13800010086: 45, 13800010005: 20, 13800010012: 15 };

const experienceOf = keepPerUser<number>(
  "experience",
  (world) =>
    new Map(
      Object.entries(earned).flatMap(([phoneNo, points]) => {
        const userId = findAccount(world, phoneNo)?.user.userId;
        return userId ? [[userId, points] as const] : [];
      }),
    ),
);

/** The day for which somebody last paid to see road videos. */
const paidDaysOf = keepPerUser<string>("paidVideoDays");
const hasPaid = (world: World, { userId }: UUser) => paidDaysOf(world).get(Number(userId)) === toDayText();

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

export default {
  ...handlers(UserRemoteService, {
    /**
     * What is left, or a negative number when that isn't enough; then nothing is booked. Road videos are paid for once a day,
     * however often the app asks because an answer got lost.
     */
    newExp({ world, user }, kind) {
      const change = points[kind ?? ""];
      if (change === undefined)
        throw new WebTransException(MyTransCode.经验值类型异常.code, MyTransCode.经验值类型异常.message);
      if (kind !== ExpType.WatchRoadVideo) return book(world, user, change);
      if (hasPaid(world, user)) return book(world, user, 0);
      const left = book(world, user, change);
      if (left >= 0) paidDaysOf(world).set(Number(user.userId), toDayText());
      return left;
    },
    getVideoExp: (caller, userId) => hasPaid(caller.world, caller.userNamed(userId)),
    /** `newExp` has noted it with the payment. */
    updateVideoExp(caller, userId) {
      caller.userNamed(userId);
    },
  }),
  ...desk({
    state: {
      experience: ({ world, loggedIn }) =>
        loggedIn && {
          points: experienceOf(world).get(Number(loggedIn.user.userId)) ?? 0,
          hasPaidVideos: hasPaid(world, loggedIn.user),
        },
    },
  }),
};
