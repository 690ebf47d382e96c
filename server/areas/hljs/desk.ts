import { findUser } from "../../accounts";
import { desk } from "../../area";
import { type Notice, send } from "../../messages";
import { preOrdersOf } from "../preorder/preOrders";
import { activate, addOrder, isOwn, ordersOf, ownOrders } from "./orders";
import { workshops } from "./workshops";

const arrival: Notice = {
  service: "hljs_close",
  type: "HLJS_AZTX",
  title: "互联驾驶",
  line: "您预约的智能后视镜已到店，请前往安装",
};

export default desk({
  news: {
    /** The mirror that the user has paid in advance is there; else one for his current car, unless one is waiting. */
    hljs_close(caller) {
      const { world, user } = caller;
      const preOrders = preOrdersOf(world);
      const paid = preOrders.find((order) => order.payerId === user.userId || isOwn(user, order));
      const hphm = user.currentVehicle?.hphm;
      const isWaiting = ownOrders(caller).some(({ detail }) => detail.hphm === hphm && detail.installState !== "01");
      if (paid) {
        const { name: userName, phone, userId = null, payerId = null } = paid;
        addOrder(world, { hphm: paid.hphm, userName, phone, userId }, { payerId });
        preOrders.splice(preOrders.indexOf(paid), 1);
      } else if (hphm && !isWaiting) {
        addOrder(world, { hphm, userName: user.userName, phone: user.phoneNo, userId: user.userId });
      }
      const owner = findUser(world, paid?.userId) ?? user;
      for (const hearer of new Set([user, owner])) send(world, hearer, arrival);
    },
  },
  switches: {
    /** Somebody types a code into the mirror. */
    activateMirror(caller, { serial, code }: { serial: string; code: string }) {
      if (!activate(caller, serial, code)) throw new Error("The mirror doesn't know this code");
    },
  },
  state: {
    mirrors: ({ world, loggedIn }) =>
      ordersOf(world).map(({ serial, isBound, detail }) => ({
        serial,
        isBound,
        plate: detail.hphm,
        owner: detail.userName,
        isHis: loggedIn !== undefined && isOwn(loggedIn.user, detail),
      })),
    workshops: () => workshops.map(({ name, code }) => ({ name, code })),
  },
});
