import { UserStatus } from "../../../mobile/shared/model/UserStatus";
import type { UUser } from "../../../mobile/shared/model/UUser";
import { UserRemoteService } from "../../../mobile/shared/UserRemoteService";
import { WebTransException } from "../../../mobile/shared/wire/WebTransException";
import { handlers } from "../../area";
import { send } from "../../messages";
import { isCardOf, numberOf } from "../../register";
import type { World } from "../../World";
import { isDone, ordersOf } from "../pay/orders";
import { verified } from "./accountNotices";
import { bindLicence } from "./licences";

/** Whether the user has paid with this card for what a licence has taken. */
const hasPaid = (world: World, { userId }: UUser, cardNo: string | null, jszh: string | null) =>
  ordersOf(world).some((order) => {
    const { params } = order.request;
    return order.userId === userId && isDone(order) && params?.get("Cardno") === cardNo && params?.get("Jszh") === jszh;
  });

export default handlers(UserRemoteService, {
  /** Who has paid with the card of his own licence is who he says. */
  userAuthenticate({ world, user }, typed, cardNo, _, dabh) {
    const jszh = numberOf(typed);
    if (
      !isCardOf(world, cardNo, jszh) ||
      !hasPaid(world, user, cardNo, jszh) ||
      !bindLicence(world, user, { jszh, dabh })
    )
      throw new WebTransException(null, "驾驶证与银行卡信息不符");
    send(world, user, verified);
    return Object.assign(user, { status: UserStatus.实名 });
  },
});
