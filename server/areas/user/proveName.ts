import { UserStatus } from "../../../mobile/shared/model/UserStatus";
import type { UUser } from "../../../mobile/shared/model/UUser";
import { UserRemoteService } from "../../../mobile/shared/UserRemoteService";
import { WebTransException } from "../../../mobile/shared/wire/WebTransException";
import { handlers } from "../../area";
import { send } from "../../messages";
import { isCardOf, numberOf } from "../../register";
import type { World } from "../../World";
import { businessOf } from "../pay/business";
import { isDone, orders } from "../pay/orders";
import { fines } from "../traff/fines";
import { verified } from "./accountNotices";
import { bindLicence } from "./licences";

/** Whether the user has paid with this card for what a licence has taken. */
const hasPaid = (world: World, { userId }: UUser, cardNo: string | null, jszh: string | null) =>
  orders.of(world, userId).some((order) => {
    const { params, amount } = order.request;
    const isPaidFine = isDone(order) && amount && businessOf(order.request) === fines;
    return isPaidFine && params?.get("Cardno") === cardNo && params?.get("Jszh") === jszh;
  });

export default handlers(UserRemoteService, {
  /** Who has paid with the card of his own licence is who he says. */
  userAuthenticate(caller, typed, cardNo, _, dabh) {
    const { world, user } = caller;
    const jszh = numberOf(typed);
    if (!isCardOf(world, cardNo, jszh) || !hasPaid(world, user, cardNo, jszh) || !bindLicence(caller, { jszh, dabh }))
      throw new WebTransException(null, "驾驶证与银行卡信息不符");
    send(world, user, verified);
    user.status = UserStatus.实名;
    return user;
  },
});
