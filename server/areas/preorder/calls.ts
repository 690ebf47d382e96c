import { PreordersQueryResponse } from "../../../mobile/shared/model/preorders/PreordersQueryResponse";
import { PreOrdersService } from "../../../mobile/shared/PreOrdersService";
import { city } from "../../../platform/map/city/city";
import { handlers } from "../../area";
import { toDayText } from "../../cityTime";
import { checkPreOrder, deposit } from "./preOrders";

/** Days until an ordered mirror is there. */
const delivery = 21;

export default handlers(PreOrdersService, {
  judgePreOrder({ world }, phone, plate) {
    checkPreOrder(world, phone, plate);
    return PreordersQueryResponse.of({
      preordermoney: deposit,
      scheduleDueTime: `${toDayText(delivery)} 09:00:00`,
      city: city.name,
      province: city.province,
    });
  },
});
