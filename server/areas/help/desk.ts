import { findUser } from "../../accounts";
import { desk } from "../../area";
import { advises, answered, replyNow } from "./advises";

export default desk({
  switches: {
    /** Answers a question as the officer on duty. */
    answerQuestion: ({ world }, { id, text }: { id: number; text: string }) => replyNow(world, id, text),
  },
  state: {
    questions: ({ world }) =>
      advises
        .all(world)
        .filter(({ status }) => status !== answered)
        .map(({ adviseId, adviseText, userId }) => ({
          id: adviseId,
          text: adviseText,
          name: findUser(world, userId)?.userName,
        })),
  },
});
