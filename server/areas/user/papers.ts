// A resident's vehicles and driving licence.
import { UUserVehicleInfo } from "../../../mobile/shared/model/UUserVehicleInfo";
import { Vehicle } from "../../../mobile/shared/model/Vehicle";
import { VehicleId } from "../../../mobile/shared/model/VehicleId";
import { TraffRemoteService } from "../../../mobile/shared/TraffRemoteService";
import { WebTransException } from "../../../mobile/shared/wire/WebTransException";
import { handlers } from "../../area";
import { fromTimeText } from "../../cityTime";
import {
  createVehicle,
  detailsOf,
  findLicence,
  findVehicle,
  type Vehicle as Registered,
  vehiclesOf,
} from "../../register";
import { nextId } from "../../World";

export default handlers(TraffRemoteService, {
  /**
   * A vehicle that nobody knows is registered as the user describes it. Without the last six characters of its
   * identification number it is only noted: whoever reads a plate in the street learns nothing from the register.
   */
  addUserVeh({ world, user }, { hphm, hpzl, clsbdh, mobileSource }) {
    const code = clsbdh?.trim().toUpperCase() ?? "";
    if (!hphm || !hpzl) throw new WebTransException(null, "车辆信息输入有误，请核对后重新输入！");
    let vehicle: Registered | undefined;
    if (code.length >= 6) {
      vehicle = findVehicle(world, { hphm, hpzl });
      if (!vehicle) {
        vehicle = createVehicle(900, 195, { hphm, hpzl, clsbdh: code.padStart(17, "LVNHT000000"), jszh: null });
        vehiclesOf(world).push(vehicle);
      }
      if (!vehicle.clsbdh.endsWith(code)) {
        throw new WebTransException(null, "车牌号码与车辆识别代码不符，请核对后重新输入！");
      }
    }
    user.vehicles ??= [];
    let saved = user.vehicles.find((own) => own.hphm === hphm && own.hpzl === hpzl);
    if (!saved) {
      saved = UUserVehicleInfo.of({ id: nextId(world), hphm, hpzl, clsbdh: code || null });
      user.vehicles.push(saved);
    }
    if (vehicle) Object.assign(saved, detailsOf(vehicle));
    // The forms that name the app choose the current vehicle; the others only collect one more
    if (mobileSource || !user.currentVehicle) user.currentVehicle = saved;
    return user;
  },

  getUserVehicleInfo: (caller, userId) => caller.userNamed(userId).vehicles ?? [],

  queryVehicleInfo({ world }, request) {
    const vehicle = findVehicle(world, request);
    if (!vehicle) throw new WebTransException(null, "没有查到该车辆的登记信息，请核对后重新输入！");
    const vehicleId = VehicleId.of({ idPart1: vehicle.hphm, idPart2: vehicle.hpzl });
    return Vehicle.of({ vehicleId, yxqz: fromTimeText(vehicle.yxqz) });
  },

  queryJsz: ({ world }, request) => findLicence(world, request),
});
