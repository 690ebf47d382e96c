import { UserRemoteService } from "../../../mobile/shared/UserRemoteService";
import { handlers } from "../../area";
import { toDayText } from "../../cityTime";
import { restrictionsOn } from "./restrictions";

export default handlers(UserRemoteService, {
  getVehicleLimitLine2: ({ world }, day, city) => restrictionsOn(world, day ?? toDayText(), city),
});
