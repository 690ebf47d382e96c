import { IsValid } from "../../../mobile/shared/_enum/IsValid";
import { InsuranceRemoteServer } from "../../../mobile/shared/InsuranceRemoteServer";
import { WebTransException } from "../../../mobile/shared/wire/WebTransException";
import { handlers } from "../../area";
import { takeLastWord } from "../../once";
import { unreadMessages } from "./chats";
import { missingItems } from "./feed";
import { bind, managerOf, managersOf, release } from "./managers";
import { offersOf } from "./offers";
import { toInsureuser } from "./toInsureuser";

export default handlers(InsuranceRemoteServer, {
  getInsureUserInfo(caller, userId) {
    const manager = managerOf(caller.world, caller.userNamed(userId));
    return manager ? toInsureuser(caller.world, manager) : null;
  },

  getInsureUserList(caller, userId, _, longitude, latitude) {
    caller.userNamed(userId);
    return managersOf(caller.world)
      .map((manager) => toInsureuser(caller.world, manager, longitude ?? 0, latitude ?? 0))
      .sort((one, other) => Number(one.distance) - Number(other.distance));
  },

  getInsureUserByInsureidOrPhoneNo(caller, userId, ids, phoneNo, longitude, latitude) {
    caller.userNamed(userId);
    return managersOf(caller.world)
      .filter(({ id, phone }) => (ids ? ids.includes(id) : phone === phoneNo))
      .map((manager) => toInsureuser(caller.world, manager, longitude, latitude));
  },

  bindInsure(caller, info, managerId, isBound) {
    const { world } = caller;
    const user = caller.userNamed(info?.id ?? null);
    if (!takeLastWord(caller, "insurance manager")) return;
    const manager = managersOf(world).find(({ id }) => id === managerId);
    if (!isBound) {
      // On another phone he may have bound somebody else since
      const bound = managerOf(world, user);
      if (bound && bound !== manager) throw new WebTransException("L-I03", "您已绑定其他客户经理");
      return release(world, user);
    }
    if (!manager) throw new WebTransException("L-I01", "找不到该客户经理");
    if (manager.full) throw new WebTransException("L-I02", "该客户经理暂不接新客户");
    bind(world, user, manager);
  },

  getStoreServiceList: (caller, userId, time) => missingItems(caller.world, caller.userNamed(userId), time),

  getActivityinfoDetail: ({ world }, offerId) =>
    offersOf(world).find(({ id, isValid }) => id === offerId && isValid === IsValid.有效) ?? null,

  getNoReadChatInfo: (caller, userId) => unreadMessages(caller.world, Number(caller.userNamed(userId).userId)),
});
