// What users wrote to the traffic police, and the replies.
import { AdviseComment } from "../../../mobile/shared/model/AdviseComment";
import { UadviseComment } from "../../../mobile/shared/model/UadviseComment";
import type { UUser } from "../../../mobile/shared/model/UUser";
import { edition } from "../../../settings.json";
import { findAccount, findUser, whenClosed } from "../../accounts";
import { firstDay } from "../../area";
import { fromTimeText, past } from "../../cityTime";
import { type Notice, send } from "../../messages";
import { keepOwned } from "../../owned";
import { nextId, type World } from "../../World";

export const advises = keepOwned<UadviseComment>(
  "advises",
  () => [],
  ({ adviseId }) => [adviseId],
  ({ userId }) => userId,
);
export const replies = keepOwned<AdviseComment>(
  "replies",
  () => [],
  ({ commentId }) => [commentId],
  ({ adviseId }, world) => advises.find(world, adviseId)?.userId,
);

whenClosed((world, { userId }) => {
  replies.drop(world, userId);
  advises.drop(world, userId);
});

/** The `status` of a question that has its reply. */
export const answered = 2;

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
  advises.add(world, advise);
  return advise;
}

/** The traffic police answer a question. */
export function reply(world: World, advise: UadviseComment, text: string, time = new Date()) {
  advise.status = answered;
  replies.add(
    world,
    AdviseComment.of({
      adviseId: advise.adviseId,
      showStatus: 1,
      status: answered,
      commentId: nextId(world),
      commentText: text,
      operatTime: time,
      username: edition.orgName,
    }),
  );
}

/** The same, with a notice on the user's phone. */
export function replyNow(world: World, adviseId: number, text: string) {
  const advise = advises.find(world, adviseId);
  const user = findUser(world, advise?.userId);
  if (!advise || advise.status === answered) return;
  reply(world, advise, text);
  if (user) send(world, user, replyNotice(advise.serviceType ?? ""));
}

const replyNotice = (service: string): Notice => ({
  service,
  type: "YJHF",
  title: "交警回复",
  line: "交警回复了您的留言",
});

export default firstDay("question", (world) => {
  const advise = addAdvise(world, findAccount(world, "13800010086")?.user, {
    adviseText: "缴款后多久能查到结果？",
    adviseTime: fromTimeText(past(2, "19:05")),
    serviceType: "clwz",
  });
  reply(world, advise, "您好，缴款成功后即可查询。", fromTimeText(past(1, "08:31")));
});
