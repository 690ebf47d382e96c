import { UserStatus } from "../../../mobile/shared/model/UserStatus";
import { UserRemoteService } from "../../../mobile/shared/UserRemoteService";
import { WebTransException } from "../../../mobile/shared/wire/WebTransException";
import { handlers } from "../../area";
import { send } from "../../messages";
import { isCardOf, licencesOf } from "../../register";
import { verified } from "./accountNotices";

export default handlers(UserRemoteService, {
  /** Who has paid with the card of his own licence is who he says. */
  userAuthenticate({ world, user }, jszh, cardNo, _, dabh) {
    const licence = licencesOf(world).find((licence) => licence.sfzmhm === jszh && licence.dabh === dabh);
    if (!licence || !isCardOf(world, cardNo, jszh)) throw new WebTransException(null, "驾驶证与银行卡信息不符");
    send(world, user, verified);
    return Object.assign(user, { status: UserStatus.实名, jszh, dabh });
  },
});
