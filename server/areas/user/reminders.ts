import { UUserPushType } from "../../../mobile/shared/model/UUserPushType";
import { UserRemoteService } from "../../../mobile/shared/UserRemoteService";
import { handlers } from "../../area";
import { takeLastWord } from "../../once";
import { nextId } from "../../World";

/** More than all kinds for all cars that somebody can have. */
const mostSwitches = 300;

export default handlers(UserRemoteService, {
  /** What a resident wants to be reminded of, and what no longer. The rest stays as it was. */
  modifyUserPush(caller, changes) {
    const { world, user } = caller;
    const switches = changes?.map(({ PushTypeId, InfoId }) => [PushTypeId, InfoId]);
    if (!takeLastWord(caller, "reminders", switches)) return user;
    const isSame = (one: UUserPushType, other: UUserPushType) =>
      one.PushTypeId === other.PushTypeId && one.InfoId === other.InfoId;
    const changed = (changes ?? []).map((change) =>
      UUserPushType.of({ ...change, Id: nextId(world), UserId: user.userId }),
    );
    const kept = (user.pushTypes ?? []).filter((known) => !changed.some((change) => isSame(change, known)));
    user.pushTypes = [...kept, ...changed].slice(-mostSwitches);
    return user;
  },
});
