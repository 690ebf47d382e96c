// A resident's vehicles and driving licence.
import type { QuerySurveilRequest } from "../../../mobile/shared/model/QuerySurveilRequest";
import type { UUser } from "../../../mobile/shared/model/UUser";
import { UUserVehicleInfo } from "../../../mobile/shared/model/UUserVehicleInfo";
import { Vehicle } from "../../../mobile/shared/model/Vehicle";
import { VehicleId } from "../../../mobile/shared/model/VehicleId";
import { TraffRemoteService } from "../../../mobile/shared/TraffRemoteService";
import { WebTransException } from "../../../mobile/shared/wire/WebTransException";
import { changeHoldings, keepPerUser } from "../../accounts";
import { handlers } from "../../area";
import type { Caller } from "../../Caller";
import { fromTimeText, toTimeText } from "../../cityTime";
import { send } from "../../messages";
import { takeLastWord } from "../../once";
import { checkVehicle, detailsOf, enterVehicle, findVehicle, openLicence } from "../../register";
import { nextId, type World } from "../../World";
import { followed } from "./accountNotices";
import { checkCaptcha } from "./captcha";

const refuse = (message: string) => new WebTransException(null, message);

const year = 365 * 24 * 60 * 60 * 1000;

/** When each user has replaced his registered vehicle last, in milliseconds. */
const replacementsOf = keepPerUser<number>("vehicleReplacements");

/** Fails when the user has another registered vehicle than a year ago already. */
function noteReplacement(world: World, { userId }: UUser) {
  const last = replacementsOf(world).get(Number(userId));
  if (last && Date.now() - last < year) {
    throw refuse(`登记车辆每年只可更改一次，您已于${toTimeText(last).slice(0, 10)}更改过！`);
  }
  replacementsOf(world).set(Number(userId), Date.now());
}

/** A verified user's own vehicles are known by his licence. */
const isOwn = ({ isRealName, jszh }: UUser, { ownerJszh }: UUserVehicleInfo) =>
  isRealName && jszh !== null && ownerJszh === jszh;

/**
 * A vehicle that nobody knows is registered as the user describes it. Without the end of its identification number it is
 * only noted: whoever reads a plate in the street learns nothing from the register.
 */
export const addVehicle = (caller: Caller, request: QuerySurveilRequest) =>
  changeHoldings(caller.world, caller.user, () => putVehicle(caller, request));

function putVehicle(caller: Caller, request: QuerySurveilRequest) {
  const { world, user } = caller;
  const { hphm, hpzl, mobileSource } = request;
  if (!hphm || !hpzl) throw refuse("车辆信息输入有误，请核对后重新输入！");
  checkVehicle(caller, request);
  const vehicle = request.clsbdh?.trim() ? enterVehicle(world, request) : undefined;
  const isThis = (own: UUserVehicleInfo) => own.hphm === hphm && own.hpzl === hpzl;
  // The forms that name the app choose the registered vehicle; the others only collect one more
  const registers = mobileSource !== null;
  if (registers && !takeLastWord(caller, "registered car")) return user;
  const { currentVehicle } = user;
  const isCurrent = currentVehicle !== null && isThis(currentVehicle);
  const replaced = registers && !isCurrent ? currentVehicle : null;
  if (replaced) noteReplacement(world, user);

  user.vehicles ??= [];
  const known = user.cars.find(isThis);
  const saved = UUserVehicleInfo.of({
    ...(known ?? { id: nextId(world), hphm, hpzl }),
    ...(vehicle && detailsOf(vehicle)),
  });
  // The registered vehicle's place is free when the user has another one now
  const place = user.vehicles.findIndex(({ id }) => id === (known ?? replaced)?.id);
  if (place >= 0) user.vehicles[place] = saved;
  else if (isOwn(user, saved) || user.vehicles.filter((other) => !isOwn(user, other)).length < 5)
    user.vehicles.push(saved);
  else throw refuse("最多可收藏5辆车，请先删除不再关注的车辆！");
  if (registers || !currentVehicle || isCurrent) user.currentVehicle = saved;
  else if (!known) send(world, user, followed(hphm));
  return user;
}

export default handlers(TraffRemoteService, {
  addUserVeh: addVehicle,

  /** The registered vehicle leaves the list and stays his: only another one takes its place. */
  delUserVeh({ world, user }, id) {
    changeHoldings(world, user, () => {
      user.vehicles = (user.vehicles ?? []).filter((vehicle) => vehicle.id !== id);
    });
    return user;
  },

  getUserVehicleInfo: (caller, userId) => caller.userNamed(userId).vehicles ?? [],

  queryVehicleInfo({ world }, request) {
    const vehicle = findVehicle(world, request);
    if (!vehicle) throw refuse("没有查到该车辆的登记信息，请核对后重新输入！");
    const vehicleId = VehicleId.of({ idPart1: vehicle.hphm, idPart2: vehicle.hpzl });
    return Vehicle.of({ vehicleId, yxqz: fromTimeText(vehicle.yxqz) });
  },

  queryJsz(caller, request) {
    if (request.validatecode) checkCaptcha(caller, request.validatecode);
    return openLicence(caller, request);
  },
});
