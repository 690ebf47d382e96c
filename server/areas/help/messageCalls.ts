import { UserRemoteService } from "../../../mobile/shared/UserRemoteService";
import { handlers } from "../../area";
import { messagesOf, messagesSince, setReadStatus } from "../../messages";

/** A digit is one only with the sign that draws it as a picture. */
export const hasEmoji = (text: string | null) => /\p{Emoji_Presentation}|\p{Emoji}\uFE0F/u.test(text ?? "");

export default handlers(UserRemoteService, {
  getPushMessage: [
    // The reminders, page by page. A reply stands in its conversation
    ({ world, user }, first, count, state, group) => {
      const start = first ?? 0;
      const reminders = messagesOf(world, user, state, group).filter(({ pushTypeId }) => pushTypeId !== "YJHF");
      return reminders.slice(start, count ? start + count : undefined);
    },
    ({ world, user }, _first, _count, _state, group, newest) => messagesSince(world, user, group, newest),
  ],

  isContainEmoji: (_, text) => hasEmoji(text),

  updateMessageReadStatus: ({ world, user }, ids, state) => setReadStatus(world, user, ids ?? [], state),
});
