// Which driving licence belongs to an account.
import { JszRequest } from "../../../mobile/shared/model/JszRequest";
import { UserRemoteService } from "../../../mobile/shared/UserRemoteService";
import { WebTransException } from "../../../mobile/shared/wire/WebTransException";
import { accountsOf } from "../../accounts";
import { handlers } from "../../area";
import { findLicence } from "../../register";
import { keep } from "../../World";
import { hasOpenPayment } from "../pay/orders";
import { isTooOften } from "./changes";

/** When each verified user has unbound his licence, in milliseconds. */
const unbindingsOf = keep<Map<number, number[]>>("licenceUnbindings", () => new Map());

const none = { jszh: null, dabh: null };

export default handlers(UserRemoteService, {
  /** "0000", or another text where this user may not have another licence. */
  modifyJSZAndDABM(caller, phoneNo, jszh, dabh) {
    const { world } = caller;
    const user = caller.userNamed(phoneNo);
    findLicence(world, JszRequest.of({ jszh, dabh }));
    if (accountsOf(world).some((other) => other.user.userId !== user.userId && other.user.jszh === jszh)) {
      throw new WebTransException(null, "该驾驶证已登记在其他账号，无法重复登记！");
    }
    const isFixed = user.isRealName || user.jszFlag === "1";
    if (isFixed && user.jszh && user.jszh !== jszh) return "0001";
    Object.assign(user, { jszh, dabh });
    return "0000";
  },

  modifyUserJszStatus(caller, userId) {
    caller.userNamed(userId).jszFlag = "1";
  },

  delJSZ: (caller, phoneNo) => Object.assign(caller.userNamed(phoneNo), none),

  unbundlingJszhm(caller, userId, jszh) {
    const { world } = caller;
    const user = caller.userNamed(userId);
    if (!user.jszh || user.jszh !== jszh) throw new WebTransException("L-W11", "用户未绑定，无须解绑！");
    if (hasOpenPayment(world, user)) throw new WebTransException("L-W09", "您的账号还有未确认的交易，无法解绑驾驶证");
    const unbindings = unbindingsOf(world);
    const times = unbindings.get(Number(user.userId)) ?? [];
    if (isTooOften(times)) {
      throw new WebTransException("L-W10", "超过解绑次数，30天内最多一次，365天内最多3次！");
    }
    unbindings.set(Number(user.userId), [...times, Date.now()]);
    return Object.assign(user, none);
  },
});
