// Mirrors that are registered by their serial numbers.
import { DictData } from "../../../mobile/shared/model/DictData";
import { DictResponseData } from "../../../mobile/shared/model/DictResponseData";
import { QoxMsg } from "../../../mobile/shared/model/QoxMsg";
import { QoxRegisterRemoteService } from "../../../mobile/shared/QoxRegisterRemoteService";
import { WebTransException } from "../../../mobile/shared/wire/WebTransException";
import { dropWhenClosed, keepForNumbers } from "../../accounts";
import { handlers } from "../../area";
import type { Caller } from "../../Caller";
import { countGuess } from "../../guesses";
import { insurers } from "../../insurers";
import { takeLastWord } from "../../once";
import { isCarOf } from "../../register";
import { keep, nextId } from "../../World";
import { isFor, isOwn, ordersOf, phoneOf } from "./orders";
import { checkLicence, withoutNulls } from "./owners";

export const registeredOf = keep<QoxMsg[]>("registeredMirrors", () => []);

keepForNumbers(registeredOf);
dropWhenClosed(registeredOf);

const hide = (text: string | null, start: number, end: number) =>
  text ? `${text.slice(0, start)}***${text.slice(-end)}` : null;

/** The mirror as the caller may know it: all of his own, and of another one enough to see that it isn't his. */
function find({ world, user }: Caller, serial: string | null) {
  const mirror = registeredOf(world).find(({ imei }) => imei === serial?.trim());
  if (!mirror) return null;
  const phone = phoneOf(world, mirror);
  if (isOwn(user, mirror)) return QoxMsg.of({ ...mirror, phone });
  const { id, imei, hphm } = mirror;
  return QoxMsg.of({
    id,
    imei,
    phone: phone === user.phoneNo ? phone : hide(phone, 3, 4),
    hphm: isCarOf(user, hphm) ? hphm : hide(hphm, 2, 2),
  });
}

/** The number of a mirror that exists. Whoever has found one out could make it his own. */
function findSerial(caller: Caller, typed: string | null) {
  const found = ordersOf(caller.world).find(({ serial }) => serial === typed?.trim())?.serial;
  countGuess(caller, `mirror by ${caller.user.userId}`, "序列号", found !== undefined);
  return found;
}

/** What the app tells apart when phone number, plate or both have another mirror. */
const refusals = { both: -200, phone: -201, plate: -202 };

export default handlers(QoxRegisterRemoteService, {
  loadQoxMsg(caller, userId, phoneNo, plate) {
    const user = caller.userNamed(userId);
    caller.userNamed(phoneNo);
    const own = registeredOf(caller.world).find((mirror) => mirror.hphm === plate && isOwn(user, mirror));
    return find(caller, own?.imei ?? null);
  },

  checkQoxMsgByImei: (caller, serial) =>
    find(caller, serial) ?? QoxMsg.of({ imei: findSerial(caller, serial) ?? null }),

  loadQoxMsgByImei: find,

  loadQoxDictResponseData: () =>
    DictResponseData.of({
      list: insurers.map(({ code, name }) => DictData.of({ value: code, label: name })),
    }),

  registerQox(
    caller,
    _id,
    userId,
    phone,
    serial,
    jszh,
    dabh,
    name,
    hphm,
    _clsbdh,
    hpzl,
    otherName,
    otherPhone,
    otherJszh,
    otherDabh,
    insureCode,
  ) {
    const { world } = caller;
    const user = caller.userNamed(userId);
    caller.userNamed(phone);
    const imei = findSerial(caller, serial);
    if (!imei) throw new WebTransException(null, "序列号错误");
    if (!isCarOf(user, hphm)) {
      throw new WebTransException(null, "你还没登记车辆信息，请先登记车辆信息！");
    }
    const mirrors = registeredOf(world);
    const known = mirrors.find((mirror) => mirror.imei === imei);
    if (known && !isOwn(user, known)) throw new WebTransException(null, "登记失败：该Miravin已被其他用户绑定");
    const others = mirrors.filter((mirror) => mirror.imei !== imei);
    const isPhoneTaken = others.some((mirror) => isOwn(user, mirror));
    const isPlateTaken = others.some((mirror) => isFor(world, mirror, hphm));
    if (isPhoneTaken && isPlateTaken) return refusals.both;
    if (isPhoneTaken) return refusals.phone;
    if (isPlateTaken) return refusals.plate;
    checkLicence(caller, jszh, dabh);
    checkLicence(caller, otherJszh, otherDabh);
    if (!takeLastWord(caller, "registered mirror", imei)) return 0;
    const insureName = insurers.find(({ code }) => code === insureCode)?.name ?? null;
    const driver = { jszh, dabh, name, hphm, hpzl, insureCode, insureName };
    const otherDriver = { otherName, otherPhone, otherJszh, otherDabh };
    const entered = { ...withoutNulls({ ...driver, ...otherDriver }), userId: user.userId, phone: user.phoneNo };
    if (known) Object.assign(known, entered);
    else mirrors.push(QoxMsg.of({ ...entered, id: BigInt(nextId(world)), imei }));
    return 0;
  },
});
