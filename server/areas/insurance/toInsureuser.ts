import { Insureuser } from "../../../mobile/shared/model/insurance/Insureuser";
import { Org } from "../../../mobile/shared/model/insurance/Org";
import { Service } from "../../../mobile/shared/model/insurance/Service";
import { distance } from "../../../mobile/shared/SharedUtil";
import { findPoint } from "../../../platform/map/city/addresses";
import type { World } from "../../World";
import content from "./insurance.json";
import type { Manager } from "./managers";
import { currentOffer, offersOf } from "./offers";

const stores = new Map(
  content.stores.map(({ name, street, number, about, services }, index) => {
    const address = `${street}${number}号`;
    const { lng, lat } = findPoint(address) ?? {};
    const store = Org.of({
      id: index + 1,
      name,
      address,
      contents: about,
      longitude: lng ?? null,
      latitude: lat ?? null,
      services: services.map((id, index) =>
        Service.of({
          id: index + 1,
          mediapath: `images/bx/${id}.svg`,
          text: content.services.find((service) => service.id === id)?.name ?? null,
        }),
      ),
    });
    return [name, store];
  }),
);

/** A manager as the app gets him; how far away he is depends on where the user stands. */
export function toInsureuser(world: World, manager: Manager, longitude = 0, latitude = 0) {
  const org = stores.get(manager.store) ?? null;
  const isLocated = org && longitude && latitude;
  return Insureuser.of({
    id: manager.id,
    displyName: manager.name,
    phoneNo: manager.phone,
    introduction: manager.introduction,
    headMediapath: `insurance/portrait?of=${manager.id}`,
    serviceCustomernum: String(manager.served),
    allCustomernum: String(manager.all),
    enableChat: manager.chat,
    org,
    orgId: org?.id ?? null,
    distance: isLocated ? Math.round(distance(longitude, latitude, Number(org.longitude), Number(org.latitude))) : null,
    activityInfo: currentOffer(world, manager.id) ?? null,
    activityList: offersOf(world).filter(({ insureUid }) => insureUid === manager.id),
  });
}
