import type { AdviseComment } from "../../../mobile/shared/model/AdviseComment";
import type { UadviseComment } from "../../../mobile/shared/model/UadviseComment";
import type { UUser } from "../../../mobile/shared/model/UUser";
import { UserRemoteService } from "../../../mobile/shared/UserRemoteService";
import { handlers } from "../../area";
import type { Caller } from "../../Caller";
import { checkPace } from "../../pace";
import type { World } from "../../World";
import { addAdvise, advisesOf, repliesOf, replyNow } from "./advises";
import { answerFromRecords } from "./records";

/** How long the records take to answer, in ms. */
const patience = 3000;

/** The `showStatus` of what the user has deleted. */
const hidden = 0;

const isAskedBy = (world: World, user: UUser, reply: AdviseComment) =>
  advisesOf(world).some(({ adviseId, userId }) => adviseId === reply.adviseId && userId === user.userId);

function repliesTo({ world, user }: Caller, advises: readonly (UadviseComment | null)[] | null) {
  const asked = new Set(advises?.map((advise) => advise?.adviseId));
  return repliesOf(world).filter(
    (reply) => asked.has(reply.adviseId) && reply.showStatus !== hidden && isAskedBy(world, user, reply),
  );
}

export default handlers(UserRemoteService, {
  advise: [
    (caller, text) => {
      checkPace(caller, "feedback");
      addAdvise(caller.world, caller.loggedIn?.user, { adviseText: text });
    },
    (caller, text, _kind, service) => {
      const { world, user } = caller;
      checkPace(caller, "feedback");
      const { adviseId } = addAdvise(world, user, { adviseText: text, serviceType: service });
      const answer = answerFromRecords(world, user, service ?? "", text ?? "");
      if (answer && adviseId) world.later(patience, () => replyNow(world, adviseId, answer));
      return String(adviseId);
    },
  ],

  getUadviseComments: [
    // Feedback on no service in particular
    ({ world, user }) =>
      advisesOf(world).filter(({ userId, serviceType }) => userId === user.userId && serviceType === null),
    ({ world, user }, _orgName, service, newest) =>
      advisesOf(world).filter(
        ({ userId, serviceType, adviseTime }) =>
          userId === user.userId && serviceType === service && (!newest || Number(adviseTime) > Number(newest)),
      ),
  ],

  getComments: repliesTo,
  getComments1: repliesTo,

  delAdvise({ world, user }, id) {
    const advise = advisesOf(world).find(({ adviseId, userId }) => adviseId === id && userId === user.userId);
    if (advise) advise.showStatus = hidden;
  },

  delComment({ world, user }, id) {
    const reply = repliesOf(world).find(({ commentId }) => commentId === id);
    if (reply && isAskedBy(world, user, reply)) reply.showStatus = hidden;
  },
});
