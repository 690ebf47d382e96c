import { HljsRegisterData } from "../../../mobile/shared/model/HljsRegisterData";
import { MiravUserScore } from "../../../mobile/shared/model/hljs/MiravUserScore";
import { QoxMsg } from "../../../mobile/shared/model/QoxMsg";
import { findAccount } from "../../accounts";
import { firstDay } from "../../area";
import { fromTimeText, past } from "../../cityTime";
import { nextId } from "../../World";
import { registeredOf } from "./mirrors";
import { addOrder, newSerial } from "./orders";
import { ownersOf } from "./owners";

/** A model's code begins with that of its brand; "-1" is another one. */
const orders = [
  {
    name: "林小路",
    phone: "13800010086",
    plate: "特A8K356",
    model: "0902",
    workshop: "1201",
    installed: 206,
    code: "48261937",
    serial: "900100000481266",
    isBound: true,
    stars: 5,
    comment: "师傅很细心，线都藏在内饰里，四十分钟装好。",
  },
  { name: "周一鸣", phone: "13800010001", plate: "特A5R721", model: "0603" },
  { name: "何大勇", phone: "13800010005", plate: "特A2F683", model: "1801", installFree: true },
  { name: "林建国", phone: "13800010012", plate: "特A3M914", model: "1202" },
  { name: "魏安然", phone: "13800010013", plate: "特A7L052", model: "0602", workshop: "1203" },
  { name: "邹一苇", phone: "13800010014", plate: "特A4D918", model: "-1", workshop: "1208", code: "70518426" },
  {
    name: "骆天青",
    phone: "13800010015",
    plate: "特A1H367",
    model: "0902",
    workshop: "1205",
    installed: 90,
    code: "15937264",
    serial: "900100000512706",
    isBound: true,
    stars: 4,
    comment: "装得不错，就是等了一会儿。",
  },
  {
    name: "江以南",
    phone: "13800010016",
    plate: "特A6W240",
    model: "2003",
    workshop: "1202",
    installed: 151,
    code: "92640381",
    serial: "900100000539428",
    isBound: false,
    stars: 3,
    comment: "支架不合适，换了一次才装稳。",
  },
];

export default firstDay("mirrorOrders", (world) => {
  for (const [index, order] of orders.entries()) {
    const { name, phone, plate, model, installFree = false, workshop, installed = 0, code, serial } = order;
    const activeState = serial ? "02" : code ? "01" : "00";
    const values = {
      id: String(index + 1), // all other numbers begin above 1000
      userId: findAccount(world, phone)?.user.userId ?? null,
      userName: name,
      phone,
      hphm: plate,
      carPp: model === "-1" ? model : model.slice(0, 2),
      carModel: model,
      installFree,
      installPoint: workshop ?? null,
      installState: workshop ? "01" : "00",
      activeCode: code ?? null,
      activeState,
    };
    const { stars: score, comment } = order;
    const stamp = fromTimeText(past(installed, "16:00"));
    const { detail } = addOrder(world, values, {
      serial: serial ?? newSerial(),
      isBound: order.isBound ?? false,
      score: score ? MiravUserScore.of({ score, comment, stamp }) : null,
    });
    if (!serial) continue;
    // Who has activated his mirror has registered before
    const { userId } = values;
    const owner = { name, phone, hphm: plate };
    registeredOf(world).push(QoxMsg.of({ ...owner, id: BigInt(nextId(world)), imei: serial, hpzl: "02", userId }));
    if (userId) ownersOf(world).set(userId, HljsRegisterData.of({ ...owner, orderId: detail.id }));
  }
});
