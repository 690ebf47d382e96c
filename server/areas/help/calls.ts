import { UserRemoteService } from "../../../mobile/shared/UserRemoteService";
import { handlers } from "../../area";
import { addAdvise, advisesOf, repliesOf, replyNow } from "./advises";
import { answerFromRecords } from "./records";

/** How long the records take to answer, in ms. */
const patience = 3000;

export default handlers(UserRemoteService, {
  advise: [
    ({ world, loggedIn }, text) => {
      addAdvise(world, loggedIn?.user, { adviseText: text });
    },
    ({ world, user }, text, _kind, service) => {
      const { adviseId } = addAdvise(world, user, { adviseText: text, serviceType: service });
      const answer = answerFromRecords(world, user, service ?? "", text ?? "");
      if (answer && adviseId) setTimeout(() => replyNow(world, adviseId, answer), patience).unref();
      return String(adviseId);
    },
  ],

  getUadviseComments: [
    undefined,
    ({ world, user }, _orgName, service, newest) =>
      advisesOf(world).filter(
        ({ userId, serviceType, adviseTime }) =>
          userId === user.userId && serviceType === service && (!newest || Number(adviseTime) > Number(newest)),
      ),
  ],

  getComments1({ world, user }, advises) {
    const own = advisesOf(world).filter(({ userId }) => userId === user.userId);
    const asked = new Set((advises ?? []).map((advise) => advise?.adviseId));
    return repliesOf(world).filter(
      ({ adviseId }) => asked.has(adviseId) && own.some((advise) => advise.adviseId === adviseId),
    );
  },
});
