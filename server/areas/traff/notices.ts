import { PushType } from "../../../mobile/shared/model/PushType";
import { ReadStatus } from "../../../mobile/shared/model/ReadStatus";
import type { TraffRecord } from "../../../mobile/shared/model/TraffRecord";
import { formatFenBriefly } from "../../../mobile/shared/money";
import { accountsOf } from "../../accounts";
import { firstDay } from "../../area";
import { past, todayAt } from "../../cityTime";
import { type Notice, send, setReadStatus } from "../../messages";
import { holdersOf } from "../../register";
import type { World } from "../../World";
import { createViolation, pastViolationsOf, type Seen, violationsOf } from "./violations";

const violationNotice = ({ hphm, wfdz }: TraffRecord): Notice => ({
  service: "clwz",
  type: PushType.电子警察.code,
  title: "电子警察",
  line: `您的车辆${hphm}有1笔新的违法记录，请及时处理`,
  text: `您的车辆${hphm}在${wfdz}有1笔新的违法记录，请及时处理。`,
  hphm,
});

export function paymentNotice({ hphm, fkje, znj }: TraffRecord, isHis = true): Notice {
  const line = `${isHis ? "您的" : ""}车辆${hphm}已缴款${formatFenBriefly(Number(fkje) + Number(znj))}元`;
  const text = `${line}，违法记录已更新。感谢您及时处理。`;
  return { service: "clwz", type: "DZY_JKCG", title: "缴款成功", line, text };
}

/** A car has done something: everybody who has it hears of that. */
export function addViolation(world: World, seen: Seen, code?: string) {
  const violation = createViolation(world, seen, code);
  violationsOf(world).unshift(violation);
  for (const user of holdersOf(world, violation)) send(world, user, violationNotice(violation));
}

/** Everybody has heard of the newest violation of each of his vehicles, and has read what he heard of those before. */
export default firstDay("violation notices", (world) => {
  for (const { user } of accountsOf(world).values()) {
    const plates = user.cars.map(({ hphm }) => hphm);
    const read = pastViolationsOf(world)
      .filter(({ hphm }) => plates.includes(hphm))
      .flatMap((violation) => [
        send(world, user, violationNotice(violation), violation.wfsj ?? ""),
        send(world, user, paymentNotice(violation), violation.clsj ?? ""),
      ]);
    const ids = read.map((message) => String(message?.pushId));
    setReadStatus(world, user, ids, ReadStatus.已读);
    for (const [index, { hphm }] of user.cars.entries()) {
      const newest = violationsOf(world).find((violation) => violation.hphm === hphm);
      if (newest) send(world, user, violationNotice(newest), index ? past(1, "18:20") : todayAt("07:42"));
    }
  }
});
