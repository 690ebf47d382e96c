import type { UadviseComment } from "../../../mobile/shared/model/UadviseComment";
import { UserRemoteService } from "../../../mobile/shared/UserRemoteService";
import { handlers } from "../../area";
import type { Caller } from "../../Caller";
import { checkPace } from "../../pace";
import { addAdvise, advises, replies, replyNow } from "./advises";
import { answerFromRecords } from "./records";

/** How long the records take to answer, in ms. */
const patience = 3000;

/** The `showStatus` of what the user has deleted. */
const hidden = 0;

function repliesTo({ world, user }: Caller, questions: readonly (UadviseComment | null)[] | null) {
  const asked = new Set(questions?.map((question) => question?.adviseId));
  return replies
    .of(world, user.userId)
    .filter(({ adviseId, showStatus }) => asked.has(adviseId) && showStatus !== hidden);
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
    ({ world, user }) => advises.of(world, user.userId).filter(({ serviceType }) => serviceType === null),
    ({ world, user }, _orgName, service, newest) =>
      advises
        .of(world, user.userId)
        .filter(
          ({ serviceType, adviseTime }) => serviceType === service && (!newest || Number(adviseTime) > Number(newest)),
        ),
  ],

  getComments: repliesTo,
  getComments1: repliesTo,

  delAdvise({ world, user }, id) {
    const advise = advises.of(world, user.userId).find(({ adviseId }) => adviseId === id);
    if (advise) advise.showStatus = hidden;
  },

  delComment({ world, user }, id) {
    const reply = replies.of(world, user.userId).find(({ commentId }) => commentId === id);
    if (reply) reply.showStatus = hidden;
  },
});
