import { UCardInfo } from "../mobile/shared/model/UCardInfo";
import { UserStatus } from "../mobile/shared/model/UserStatus";
import { city } from "../platform/map/city/city";
import { addAccount } from "./accounts";
import { password, people } from "./people";
import { addLicence, createLicence, findVehicle, toSaved, type Vehicle } from "./register";
import { nextId, type World } from "./World";

/** Opens the sample people's accounts, with their cars, licences and cards. */
export function settlePeople(world: World) {
  for (const person of people) {
    const { name, phoneNo, status = UserStatus.已激活, licence, noCurrentVehicle, cards = [] } = person;
    const vehicles = (person.vehicles ?? []).map((hphm) =>
      toSaved(world, findVehicle(world, { hphm, hpzl: "02" }) as Vehicle),
    );
    addAccount(world, phoneNo, password, {
      userName: name,
      city: city.name,
      status,
      jszh: licence?.jszh ?? null,
      dabh: licence?.dabh ?? null,
      vehicles,
      currentVehicle: noCurrentVehicle ? null : (vehicles[0] ?? null),
      cardInfos: cards.map(({ bankName, cardNo, holder }) =>
        UCardInfo.of({ id: nextId(world), bankName, cardNo, bankNote: "储蓄卡", holderJszh: holder }),
      ),
    });
    if (!licence) continue;
    const { jszh: sfzmhm, dabh, age, points: ljjf, phoneNo: dh = phoneNo, address } = licence;
    const zsxxdz = `${city.name}${address}`;
    addLicence(world, createLicence(age, { sfzmhm, dabh, ljjf, xm: name, dh, lxfs: dh, zsxxdz }));
  }
}
