import type { OrderDetail } from "../../shared/model/hljs/OrderDetail";
import * as MySession from "../core/MySession";
import { isBlank } from "../core/util/FieldCheck";
import { factsCard } from "./factsCard";

/** Whose order it is. */
export const orderCard = ({ phone, hphm, userName }: Partial<OrderDetail>) =>
  factsCard([
    ["用户姓名", isBlank(userName) ? MySession.user?.userName : userName],
    ["手机号码", phone],
    ["车牌号码", hphm],
  ]);
