import { ReadStatus } from "../../../mobile/shared/model/ReadStatus";
import { UserRemoteService } from "../../../mobile/shared/UserRemoteService";
import { handlers } from "../../area";
import { messagesOf, setReadStatus, since } from "../../messages";

export default handlers(UserRemoteService, {
  getPushMessage: [
    ({ user }, first, count, state, group) => {
      const start = first ?? 0;
      return messagesOf(user, state, group).slice(start, count ? start + count : undefined);
    },
    // A phone that holds nothing also gets what was read on another one
    ({ user }, _first, _count, state, group, newest) =>
      messagesOf(user, newest ? state : ReadStatus.全部消息, group).filter(
        ({ pushTime }) => String(pushTime) > since(newest, 180),
      ),
  ],

  updateMessageReadStatus: ({ user }, ids, state) => setReadStatus(user, ids ?? [], state),
});
