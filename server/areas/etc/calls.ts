import { ETCYywdEnum } from "../../../mobile/shared/_enum/ETCYywdEnum";
import { EtcRemoteService } from "../../../mobile/shared/EtcRemoteService";
import { EtcDetail } from "../../../mobile/shared/model/EtcDetail";
import { EtcPaymentResp } from "../../../mobile/shared/model/EtcPaymentResp";
import { EtcQueryBillResp } from "../../../mobile/shared/model/EtcQueryBillResp";
import { Knowledge } from "../../../mobile/shared/model/Knowledge";
import { WebTransException } from "../../../mobile/shared/wire/WebTransException";
import { handlers } from "../../area";
import { findVehicle, isCarOf, tryRegistrationDay } from "../../register";
import { checkCaptcha } from "../user/captcha";
import { findTollAccount, summaryOf } from "./accounts";

/** The last has opened since the app was built. */
const outlets = [
  ...ETCYywdEnum,
  { district: "苇湖区", title: "渡口街ETC服务点", address: "渡口街320号", phone: "电话：09055500217" },
];

export default handlers(EtcRemoteService, {
  getYywd: () =>
    outlets.map(({ district, title, address, phone }, index) =>
      Knowledge.of({ id: index + 1, type: district, problem: title, answer: `${address}<br/>${phone}` }),
    ),

  queryEtcInfo(caller, hphm, hpzl, registered, captcha) {
    checkCaptcha(caller, captcha);
    const { world } = caller;
    const vehicle = findVehicle(world, { hphm, hpzl });
    if (!tryRegistrationDay(caller, vehicle, registered)) throw new WebTransException("B-ETE01", "车辆信息与登记不符");
    const account = findTollAccount(world, hphm);
    if (!account) throw new WebTransException("B-ETE02", "该车辆没有ETC账户");
    return summaryOf(world, account);
  },

  /** Only the vehicle's owner sees its bill. */
  queryWHEtcInfo({ world, user }, hphm) {
    const account = isCarOf(user, hphm) ? findTollAccount(world, hphm) : undefined;
    if (!account) return null;
    const details = account.years.map(({ year, fee, lateFee, due }) =>
      EtcPaymentResp.of({
        year: String(year),
        ticketFee: String(fee),
        lateFee: String(lateFee),
        amountDue: String(due),
      }),
    );
    return EtcQueryBillResp.of({ etcSummary: summaryOf(world, account), etcDetail: EtcDetail.of({ details }) });
  },
});
