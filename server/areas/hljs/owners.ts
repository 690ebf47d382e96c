// Who drives with a mirror: what its services need to know of him.
import { HljsRemoteService } from "../../../mobile/shared/HljsRemoteService";
import { HljsInsurance } from "../../../mobile/shared/model/HljsInsurance";
import { HljsRegisterData } from "../../../mobile/shared/model/HljsRegisterData";
import { QuerySurveilRequest } from "../../../mobile/shared/model/QuerySurveilRequest";
import { WebTransException } from "../../../mobile/shared/wire/WebTransException";
import { keepPerUser } from "../../accounts";
import { handlers } from "../../area";
import type { Caller } from "../../Caller";
import { insurers } from "../../insurers";
import { takeLastWord } from "../../once";
import { readLicence } from "../../register";
import { bindLicence } from "../user/licences";
import { addVehicle } from "../user/papers";
import { findOwn } from "./orders";

/** By user id. */
export const ownersOf = keepPerUser<HljsRegisterData>("mirrorOwners");

/** Fails unless both numbers belong to one licence, or there are none. */
export function checkLicence(caller: Caller, jszh: string | null, dabh: string | null) {
  if (jszh || dabh) readLicence(caller, { jszh, dabh });
}

/** What an owner has entered; at null it stays as it was. */
export const withoutNulls = <T extends object>(entered: T) =>
  Object.fromEntries(Object.entries(entered).filter(([, value]) => value !== null)) as Partial<T>;

export default handlers(HljsRemoteService, {
  getHljsInsurances: () => insurers.map((insurer) => HljsInsurance.of(insurer)),

  getHljsRegisterData(caller, userId) {
    const owner = ownersOf(caller.world).get(Number(caller.userNamed(userId).userId));
    if (!owner) throw new WebTransException("L-C14", "您还没有登记资料！");
    return owner;
  },

  registerMirav(
    caller,
    orderId,
    userId,
    name,
    otherName,
    otherPhone,
    insureCode,
    insureName,
    otherJszh,
    otherDabh,
    jszh,
    dabh,
    phone,
    hphm,
    carType,
    clsbdh,
  ) {
    const { world } = caller;
    const user = caller.userNamed(userId);
    caller.userNamed(phone);
    if (!takeLastWord(caller, "mirror owner")) return;
    if (orderId) findOwn(caller, orderId);
    checkLicence(caller, otherJszh, otherDabh);
    if ((jszh || dabh) && !bindLicence(caller, { jszh, dabh }))
      throw new WebTransException(null, "您的驾驶证号不能更改，请核对后重新输入！");
    if (hphm) {
      if (!clsbdh?.trim()) throw new WebTransException(null, "请输入车辆识别代码后六位");
      addVehicle(caller, QuerySurveilRequest.of({ hphm, hpzl: carType, clsbdh }));
      user.currentVehicle = user.vehicles?.find((vehicle) => vehicle.hphm === hphm) ?? user.currentVehicle;
    }
    const driver = { orderId, name, phone, insureCode, insureName, jszh, dabh, hphm, carType, clsbdh };
    const otherDriver = { otherName, otherPhone, otherJszh, otherDabh };
    const entered = withoutNulls({ ...driver, ...otherDriver });
    const owners = ownersOf(world);
    const known = owners.get(Number(user.userId));
    owners.set(Number(user.userId), HljsRegisterData.of({ ...known, ...entered, userId }));
  },
});
