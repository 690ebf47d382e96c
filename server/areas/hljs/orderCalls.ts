// What owners of a mirror ask about their orders, and the steps that they take with them.
import { HljsStatus } from "../../../mobile/shared/_enum/HljsStatus";
import { UnbundResult } from "../../../mobile/shared/_enum/UnbundResult";
import { HljsRemoteService } from "../../../mobile/shared/HljsRemoteService";
import { AzRetInfo } from "../../../mobile/shared/model/hljs/AzRetInfo";
import { MiravUserScore } from "../../../mobile/shared/model/hljs/MiravUserScore";
import { OrderDetail } from "../../../mobile/shared/model/hljs/OrderDetail";
import { UnbundResp } from "../../../mobile/shared/model/hljs/UnbundResp";
import { WebTransException } from "../../../mobile/shared/wire/WebTransException";
import { handlers } from "../../area";
import { isOwnCity } from "../../cities";
import { takeLastWord } from "../../once";
import { isCarOf } from "../../register";
import { findOwn, isFor, isOwn, isReady, newCode, ordersOf, ownOrders, phoneOf } from "./orders";
import { findWorkshop, workshops } from "./workshops";

export default handlers(HljsRemoteService, {
  /** Also what others have for his cars, or with his money, without what belongs to their owners alone. */
  listHljsOrder(caller, userId, phoneNo) {
    const { world } = caller;
    const user = caller.userNamed(userId);
    caller.userNamed(phoneNo);
    return ordersOf(world).flatMap(({ detail, payerId }) => {
      const phone = phoneOf(world, detail);
      if (isOwn(user, detail)) return OrderDetail.of({ ...detail, phone });
      const { id, hphm, userName, installFree, installState, activeState } = detail;
      const isForHisCar = isCarOf(user, hphm) && isFor(world, detail, hphm);
      const hasPaid = payerId === user.userId;
      if (!isForHisCar && !hasPaid) return [];
      return OrderDetail.of({ id, phone, hphm, userName, installFree, installState, activeState });
    });
  },

  HljsCheckUnbunding(caller, codes) {
    const states = ownOrders(caller).flatMap(({ detail: { activeCode }, isBound }) =>
      activeCode && codes?.has(activeCode) ? [[activeCode, isBound ? HljsStatus.绑定 : HljsStatus.解绑] as const] : [],
    );
    return UnbundResp.of({ retCode: Number(UnbundResult.查询解绑成功), resultMap: new Map(states) });
  },

  getActiveCode(caller, userId, orderId) {
    caller.userNamed(userId);
    const order = findOwn(caller, orderId);
    if (!isReady(order)) throw new WebTransException(null, "请先确认安装完成，再获取激活码！");
    const { detail } = order;
    if (!detail.activeCode) {
      detail.activeCode = newCode();
      detail.activeState = "01";
    }
    return detail.activeCode;
  },

  HljsUnbunding(caller, userId, code) {
    caller.userNamed(userId);
    const order = ownOrders(caller).find(({ detail }) => code && detail.activeCode === code);
    if (order) order.isBound = false;
    return UnbundResp.of({ retCode: Number(order ? UnbundResult.查询解绑成功 : UnbundResult.查询解绑失败) });
  },

  getMiravInstallPoints: (_, city) => (isOwnCity(city) ? workshops : []),

  getAInstallPoint: (_, code) => findWorkshop(code) ?? null,

  loadAzdInfo(_, code) {
    const workshop = findWorkshop(code);
    if (!workshop) return AzRetInfo.of({ retCode: -1 });
    const { name: azdName, longitude, latitude } = workshop;
    return AzRetInfo.of({ retCode: 0, azdName, longitude, latitude });
  },

  sumitAzdInfo(caller, _, userId, orderId, brand, model, code) {
    caller.userNamed(userId);
    const { detail } = findOwn(caller, orderId);
    const workshop = findWorkshop(code);
    if (!workshop) throw new WebTransException(null, "网点编号错误，请重新输入。");
    // The same again comes from a phone that has missed the answer
    if (detail.installState === "01" && detail.installPoint !== workshop.code) {
      throw new WebTransException(null, "该订单已确认安装，不能更改安装点！");
    }
    Object.assign(detail, {
      installState: "01",
      installPoint: workshop.code,
      carPp: brand ?? detail.carPp,
      carModel: model ?? detail.carModel,
    });
  },

  getHljsComment: (caller, orderId) => findOwn(caller, orderId).score,

  UploadHljsComment(caller, orderId, score, comment) {
    const order = findOwn(caller, orderId);
    if (!score || score < 1 || score > 5) throw new WebTransException(null, "请选择评分！");
    if (!takeLastWord(caller, "rating", orderId)) return;
    order.score = MiravUserScore.of({ score, comment, stamp: new Date() });
  },
});
