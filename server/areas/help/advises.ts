// What users wrote to the traffic police, and the replies.
import { AdviseComment } from "../../../mobile/shared/model/AdviseComment";
import { UadviseComment } from "../../../mobile/shared/model/UadviseComment";
import type { UUser } from "../../../mobile/shared/model/UUser";
import { edition } from "../../../settings.json";
import { findAccount } from "../../accounts";
import { firstDay } from "../../area";
import { fromTimeText, past } from "../../cityTime";
import { keep, nextId, type World } from "../../World";

export const advisesOf = keep<UadviseComment[]>("advises", () => []);
export const repliesOf = keep<AdviseComment[]>("replies", () => []);

export function addAdvise(world: World, user: UUser | undefined, values: Partial<UadviseComment>) {
  const advise = UadviseComment.of({
    adviseId: nextId(world),
    adviseTime: new Date(),
    userId: user?.userId ?? null,
    source: edition.orgName,
    showStatus: 1,
    status: 0,
    ...values,
  });
  advisesOf(world).push(advise);
  return advise;
}

export default firstDay("question", (world) => {
  const { adviseId, status } = addAdvise(world, findAccount(world, "13800010086")?.user, {
    adviseText: "缴款后多久能查到结果？",
    adviseTime: fromTimeText(past(2, "19:05")),
    serviceType: "clwz",
    status: 2,
  });
  repliesOf(world).push(
    AdviseComment.of({
      adviseId,
      showStatus: 1,
      status,
      commentId: nextId(world),
      commentText: "您好，缴款成功后即可查询。",
      operatTime: fromTimeText(past(1, "08:31")),
      username: edition.orgName,
    }),
  );
});
