// Who may take a fine on his licence, and with which card.
import { JszInfo } from "../../../mobile/shared/model/JszInfo";
import { PayType } from "../../../mobile/shared/model/PayType";
import { QueryViolationResponse } from "../../../mobile/shared/model/QueryViolationResponse";
import { TraffRemoteService } from "../../../mobile/shared/TraffRemoteService";
import { handlers } from "../../area";
import { toDayText } from "../../cityTime";
import { countGuess } from "../../guesses";
import { people } from "../../people";
import { findByBoth, findOpened, isCardOf, openLicence } from "../../register";
import { violationsOf } from "./violations";

export default handlers(TraffRemoteService, {
  queryJszWithPayTransCode: openLicence,

  checkJszInfo(caller, jszh) {
    const licence = findOpened(caller, jszh);
    const proved = people.find((person) => person.licence?.jszh === licence?.sfzmhm)?.licence?.provedCards;
    return licence ? JszInfo.of({ phoneNo: licence.dh, cardText: proved?.join("~") ?? null }) : null;
  },

  doBankCheck(caller, jszh, dabh, cardNo) {
    const { world } = caller;
    const licence = findByBoth(caller, { jszh, dabh });
    return licence !== undefined && String(licence.yxqz) >= toDayText() && isCardOf(world, cardNo, jszh);
  },

  queryTraffTypeNo: (_, __, { jdsbh }) =>
    new Map([
      ["Typeno", jdsbh ? "01" : "02"],
      ["Paytype", PayType.手机_银联.code],
    ]),

  /** Both texts come as they were typed. */
  queryPunishBook(caller, no, end) {
    const [jdsbh, jszhEnd] = [no?.trim(), end?.trim().toUpperCase()];
    const found = violationsOf(caller.world).filter(
      (violation) => jdsbh && violation.jdsbh === jdsbh && jszhEnd && violation.zjhm?.slice(-4) === jszhEnd,
    );
    // Its driver can't be held up by who guesses elsewhere
    const isHis = found.some(({ zjhm }) => findOpened(caller, zjhm));
    if (!isHis) countGuess(caller, `decision ${jdsbh}`, "驾驶证后4位", found.length > 0);
    return QueryViolationResponse.of({ traffRecords: found });
  },
});
