// The owner of a mirror, as its services know him.
import type { HljsRegisterData } from "../../shared/model/HljsRegisterData";
import { WebTransException } from "../../shared/wire/WebTransException";
import { MyAsyncCallback, reportFailure } from "../core/MyAsyncCallback";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import type { AsyncCallback } from "../core/rpc/RemoteServiceStub";
import type { Facts } from "../core/ui/facts";
import { maskMiddle } from "../core/util/FieldCheck";
import type { OwnerFields } from "./OwnerFields";

/** Fills the form with what is stored. Who has registered nothing yet begins with an empty one. */
export function loadOwner(fields: OwnerFields, onFailure = reportFailure) {
  const take = (owner: HljsRegisterData | null) => owner && fields.fill(owner);
  const fail = (failure: unknown) => {
    if (failure instanceof WebTransException && failure.code === "L-C14") fields.fill({});
    else onFailure(failure);
  };
  MyRPC.getHljsRemoteService().getHljsRegisterData(String(MySession.getUserId()), new MyAsyncCallback(take, fail));
}

/** Fields at null stay as they are stored. */
export function registerOwner(owner: HljsRegisterData, answer: AsyncCallback<unknown>) {
  const { orderId, name, otherName, otherPhone, insureCode, insureName, otherJszh, otherDabh } = owner;
  MyRPC.getHljsRemoteService().registerMirav(
    orderId,
    String(MySession.getUserId()),
    name,
    otherName,
    otherPhone,
    insureCode,
    insureName,
    otherJszh,
    otherDabh,
    owner.jszh,
    owner.dabh,
    MySession.user?.phoneNo ?? null,
    owner.hphm,
    owner.carType,
    owner.clsbdh,
    answer,
  );
}

/** What the account knows already: names with their values. */
export function accountRows({ hasPlate = true, hasLicence = true } = {}): Facts {
  const { phoneNo, currentVehicle, jszh } = MySession.user ?? {};
  return [
    ["手机", phoneNo],
    hasPlate ? ["车牌号码", currentVehicle?.hphm] : undefined,
    hasLicence ? ["驾驶证", maskMiddle(jszh, 5, 5)] : undefined,
  ];
}
