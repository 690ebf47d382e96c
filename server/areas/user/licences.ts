// Which driving licence belongs to an account.
import type { UUser } from "../../../mobile/shared/model/UUser";
import { UserRemoteService } from "../../../mobile/shared/UserRemoteService";
import { WebTransException } from "../../../mobile/shared/wire/WebTransException";
import { changeHoldings, keepPerUser } from "../../accounts";
import { handlers } from "../../area";
import type { Caller } from "../../Caller";
import { isOvertaken, noteLastWord } from "../../once";
import { enterLicence, isOfAnother, leaveLicence, numberOf, readLicence } from "../../register";
import type { World } from "../../World";
import { hasOpenPayment } from "../pay/orders";
import { isTooOften } from "./changes";

/** When each verified user has unbound his licence, in milliseconds. */
const unbindingsOf = keepPerUser<number[]>("licenceUnbindings");

function dropLicence(world: World, user: UUser) {
  leaveLicence(world, user);
  changeHoldings(world, user, () => Object.assign(user, { jszh: null, dabh: null }));
}

/** Makes a licence the user's, and answers whether he may have another one than before. */
export function bindLicence(caller: Caller, numbers: { jszh: string | null; dabh: string | null }) {
  const { world, user } = caller;
  const licence = readLicence(caller, numbers);
  const { sfzmhm: jszh, dabh } = licence;
  if (isOfAnother(world, user, { jszh, dabh }))
    throw new WebTransException(null, "该驾驶证已登记在其他账号，无法重复登记！");
  const isFixed = user.isRealName || user.jszFlag === "1";
  if (isFixed && user.jszh && user.jszh !== jszh) return false;
  enterLicence(world, user, licence);
  changeHoldings(world, user, () => Object.assign(user, { jszh, dabh }));
  noteLastWord(caller, "licence");
  return true;
}

/** Drops the licence, which a user may do only now and then. */
function unbind(world: World, user: UUser) {
  // His phone hasn't heard that it is done
  if (!user.jszh) return;
  if (hasOpenPayment(world, user)) throw new WebTransException("L-W09", "您的账号还有未确认的交易，无法解绑驾驶证");
  const unbindings = unbindingsOf(world);
  const times = unbindings.get(Number(user.userId)) ?? [];
  if (isTooOften(times)) {
    throw new WebTransException("L-W10", "超过解绑次数，30天内最多一次，365天内最多3次！");
  }
  unbindings.set(Number(user.userId), [...times, Date.now()]);
  dropLicence(world, user);
}

export default handlers(UserRemoteService, {
  /** "0000", or another text where this user may not have another licence. */
  modifyJSZAndDABM(caller, phoneNo, jszh, dabh) {
    caller.userNamed(phoneNo);
    if (isOvertaken(caller, "licence")) return "0000";
    return bindLicence(caller, { jszh, dabh }) ? "0000" : "0001";
  },

  modifyUserJszStatus(caller, userId) {
    caller.userNamed(userId).jszFlag = "1";
  },

  /** A verified user unbinds his licence, whatever the call is named. */
  delJSZ(caller, phoneNo) {
    const user = caller.userNamed(phoneNo);
    if (isOvertaken(caller, "licence")) return user;
    if (user.isRealName) unbind(caller.world, user);
    else dropLicence(caller.world, user);
    noteLastWord(caller, "licence");
    return user;
  },

  unbundlingJszhm(caller, userId, jszh) {
    const user = caller.userNamed(userId);
    if (isOvertaken(caller, "licence")) return user;
    if (user.jszh && user.jszh !== numberOf(jszh)) throw new WebTransException("L-W11", "用户未绑定，无须解绑！");
    unbind(caller.world, user);
    noteLastWord(caller, "licence");
    return user;
  },
});
