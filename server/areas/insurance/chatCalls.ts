import { InsuranceRemoteServer } from "../../../mobile/shared/InsuranceRemoteServer";
import { CarInfo } from "../../../mobile/shared/model/insurance/CarInfo";
import { WebTransException } from "../../../mobile/shared/wire/WebTransException";
import { handlers } from "../../area";
import type { Caller } from "../../Caller";
import { keepFile } from "../../files";
import { hasEmoji } from "../help/messageCalls";
import { takeMessages, write } from "./chats";
import { answerLater, insuredUntil, isLookedUp } from "./enquiries";
import { managersOf } from "./managers";
import { quotesOf } from "./quotes";

/** The two of a conversation. */
function partners(caller: Caller, userId: number, managerId: number) {
  const { userId: id } = caller.userNamed(userId);
  if (!managersOf(caller.world).some(({ id }) => id === managerId))
    throw new WebTransException("L-I01", "找不到该客户经理");
  return [Number(id), managerId] as const;
}

export default handlers(InsuranceRemoteServer, {
  getInsureChats: (caller, userId, managerId, since) =>
    takeMessages(caller.world, ...partners(caller, userId, managerId), since),

  isContainEmoji: (_, text) => hasEmoji(text),

  sendMessage(caller, userId, managerId, text, media, photo) {
    const { world } = caller;
    const pair = partners(caller, userId, managerId);
    if (photo)
      write(world, "user", ...pair, { picture: keepFile(world, photo, media?.format === "png" ? "png" : "jpg") });
    else if (text?.trim()) write(world, "user", ...pair, { text });
    else throw new WebTransException(null, "提交内容不能为空...");
  },

  sendInsurePriceRequest(caller, plate, owner, userId, managerId, _, sex, address) {
    const pair = partners(caller, userId, managerId);
    const enquiry = { plate: plate ?? "", owner: owner ?? "", sex: sex ?? "", address };
    if (isLookedUp(caller.world, ...pair, enquiry)) return;
    write(caller.world, "user", ...pair, { enquiry });
    answerLater(caller.world, ...pair, enquiry);
  },

  getInsurePriceInfo(caller, userId) {
    const { userId: id } = caller.userNamed(userId);
    return quotesOf(caller.world).filter((quote) => quote.userId === id);
  },

  /** Not for guests: for them, `user` fails. */
  QueryCarInfo({ world, user }, plate, type) {
    const insureExpireDay = user && insuredUntil(world).get(plate ?? "");
    return insureExpireDay ? CarInfo.of({ carNo: plate, carType: type, insureExpireDay }) : null;
  },
});
