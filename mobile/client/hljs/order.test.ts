import { expect, test } from "vitest";
import { HljsStatus } from "../../shared/_enum/HljsStatus";
import { OrderDetail } from "../../shared/model/hljs/OrderDetail";
import { UUser } from "../../shared/model/UUser";
import * as MySession from "../core/MySession";
import { labelOf, nextStep } from "./order";

const { 解绑: released, 绑定: bound } = HljsStatus;
const user = { userId: 1, phoneNo: "13800010086" };
const own = { userId: 1, phone: "13800010099" };
const free = { ...own, installFree: true };
const installed = { ...own, installState: "01" };

test.each([
  [own, undefined, "已购买", "OrderDetailAZView"],
  [{ ...own, installState: "00" }, undefined, "已购买", "OrderDetailAZView"],
  [{ phone: "13800010086", userId: 2 }, undefined, "已购买", "OrderDetailAZView"],
  [{ ...own, userId: 2 }, undefined, "已购买", "SetupHljsBugMessageView"],
  [free, undefined, "已购买", "SetupHljsActiveView"],
  [{ ...free, activeState: "01" }, undefined, "已获得激活码", "SetupHljsActiveView"],
  [installed, undefined, "已安装", "SetupHljsActiveView"],
  [{ ...installed, activeState: "00" }, undefined, "已安装", "SetupHljsActiveView"],
  [{ ...installed, activeState: "01" }, released, "已获得激活码", "SetupActiveCodeView"],
  [{ ...installed, activeState: "02" }, bound, "已激活", "SetupActiveCodeView"],
  [{ ...installed, activeState: "02" }, released, "已获得激活码", "SetupActiveCodeView"],
  [{ ...free, activeState: "01" }, released, "已获得激活码", "SetupActiveCodeView"],
  [{ ...installed, activeState: "03" }, undefined, "已安装", undefined],
])("%j with a code in state %s is called %s and leads to %s", (values, codeState, label, view) => {
  MySession.setUser(UUser.of(user));
  const order = OrderDetail.of({ installFree: false, ...values });
  expect([labelOf(order, codeState), nextStep(order, codeState)]).toEqual([label, view]);
});
