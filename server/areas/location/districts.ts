import { Address } from "../../../mobile/shared/model/baidu/Address";
import { RoadRemoteService } from "../../../mobile/shared/RoadRemoteService";
import { findDistrict } from "../../../platform/map/city/addresses";
import { city } from "../../../platform/map/city/city";
import { handlers } from "../../area";

export default handlers(RoadRemoteService, {
  getLocation(_, points) {
    const names = new Set(points?.map((point) => point && findDistrict([point.lng, point.lat])?.name));
    return [...names].flatMap((district) =>
      district ? Address.of({ province: city.province, city: city.name, district }) : [],
    );
  },
});
