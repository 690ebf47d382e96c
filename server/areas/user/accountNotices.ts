// What a resident is told of his account and his cars. No service owns these reminders: they have groups of their own.
import { PushType } from "../../../mobile/shared/model/PushType";
import { ReadStatus } from "../../../mobile/shared/model/ReadStatus";
import type { UUser } from "../../../mobile/shared/model/UUser";
import { edition } from "../../../settings.json";
import { accountsOf } from "../../accounts";
import { firstDay } from "../../area";
import { fromTimeText, inDays, past, todayAt, toTimeText } from "../../cityTime";
import { type Notice, send, setReadStatus } from "../../messages";
import { findVehicle, isCarOf } from "../../register";
import type { World } from "../../World";
import { remind, whenDue } from "../../whenDue";

const aboutCars = 5;
const aboutAccount = 6;

export const welcome = ({ userName }: UUser): Notice => ({
  group: aboutAccount,
  type: PushType.注册成功.code,
  title: "注册成功",
  line: `${userName}，欢迎您！`,
  text: `${userName}，欢迎您！登记车辆和驾驶证以后，违法、限行和到期日期我们都会提醒您。`,
});

export const verified: Notice = {
  group: aboutAccount,
  type: PushType.实名认证成功.code,
  title: "实名认证成功",
  line: "您已通过实名认证",
  text: "您已通过实名认证，现在可以在手机上处理需要记分的违法。",
};

export function newNumber(phoneNo: string): Notice {
  const line = `您的登录号码已换成${phoneNo.slice(0, 3)}****${phoneNo.slice(-4)}`;
  const text = `${line}。如果不是您本人操作，请立即联系我们：${edition.hotline}。`;
  return { group: aboutAccount, type: "USER_SJHM", title: "手机号码已更换", line, text };
}

export const followed = (hphm: string): Notice => ({
  group: aboutCars,
  type: PushType.车辆收藏成功.code,
  title: "车辆收藏成功",
  line: `您已关注车辆${hphm}`,
  text: `您已关注车辆${hphm}，有新的违法记录时会提醒您。`,
  hphm,
});

/** So many days ahead, owners hear that their car is to be inspected. */
const ahead = 60;

function inspection(hphm: string, days: number): Notice {
  const line = `您的车辆${hphm}${inDays(days)}检验到期`;
  const text = `${line}，请携带行驶证到任意一家检测站办理。周一至周六8:00至17:00开放。`;
  return { group: aboutCars, type: PushType.机动车检验有效期到期.code, title: "机动车检验", line, text, hphm };
}

/** On the first day they have heard of it when it was time. */
function remindOfInspections(world: World, user: UUser, isFirstDay = false) {
  for (const car of user.cars) {
    const { hphm } = car;
    if (!hphm || !isCarOf(user, hphm)) continue;
    const lastDay = findVehicle(world, car)?.yxqz.slice(0, 10);
    if (!lastDay) continue;
    const due = toTimeText(Number(fromTimeText(`${lastDay} 09:00:00`)) - ahead * 86_400_000);
    const paper = { name: hphm, lastDay, ahead, notice: (days: number) => inspection(hphm, days) };
    remind(world, user, paper, isFirstDay && due < toTimeText() ? due : undefined);
  }
}

whenDue(remindOfInspections);

export default firstDay("account notices", (world) => {
  for (const { user } of accountsOf(world).values()) {
    // Who has neither car nor licence here has just come
    const isNew = !user.cars.length && !user.jszh;
    const told = [send(world, user, welcome(user), isNew ? todayAt("00:05") : past(420, "00:05"))];
    if (user.isRealName) told.push(send(world, user, verified, past(410, "19:20")));
    if (!isNew)
      setReadStatus(
        world,
        user,
        told.map((message) => String(message?.pushId)),
        ReadStatus.已读,
      );
    remindOfInspections(world, user, true);
  }
});
