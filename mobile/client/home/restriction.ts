// What the city restricts today. The home page asks for it once a day; the restriction screens read it from the phone.

import * as LocalRecordStore from "../core/LocalRecordStore";
import { MyAsyncCallbackWithoutMessage } from "../core/MyAsyncCallback";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import * as DateUtil from "../core/util/DateUtil";
import * as FieldCheck from "../core/util/FieldCheck";
import { LimitInfo, LimitInfos } from "../xxgz/LimitInfos";
import { LimitRemindInfo } from "../xxgz/LimitRemindInfo";

/** Asks for today's restrictions unless the phone has them. */
export function updateRestriction() {
  const city = MySession.getCurrentCity();
  const known = LocalRecordStore.load(LimitInfos, { city })?.lastModified;
  if (known && DateUtil.isSameDay(known, new Date())) return;
  const service = MyRPC.getUserRemoteService();
  service.getCurrentDate(
    new MyAsyncCallbackWithoutMessage((day) => {
      if (day === null) return;
      service.getVehicleLimitLine2(
        day,
        city,
        new MyAsyncCallbackWithoutMessage((answer) => answer && save(city, day, answer)),
      );
    }),
  );
}

function save(city: string | null, day: string, answer: string[]) {
  const infos = LocalRecordStore.load(LimitInfos, { city }) ?? new LimitInfos();
  infos.lastModified = new Date();
  infos.infos = [Object.assign(new LimitInfo(), { queryDate: day, info: answer })];
  LocalRecordStore.save(LimitInfos, infos, { city });
  saveRestrictionRemind(day, answer);
}

/** Keeps the line for the user's vehicle, for the page of the restrictions. */
function saveRestrictionRemind(day: string, answer: string[]) {
  if (!MySession.user) return;
  const key = { city: MySession.getCurrentCity(), userId: String(MySession.getUserId()) };
  const remind = LocalRecordStore.load(LimitRemindInfo, key) ?? new LimitRemindInfo();
  remind.lastModified = new Date();
  remind.queryDate = day;
  remind.info = buildRestrictionLine(answer, MySession.user.currentVehicle?.hphm);
  remind.showDate = `${day} ${DateUtil.format("HH:mm:ss", remind.lastModified)}`;
  LocalRecordStore.save(LimitRemindInfo, remind, key);
}

/** What the day's restrictions mean for a plate; null for a plate without a digit. */
export function buildRestrictionLine(answer: string[], plate: string | null | undefined) {
  const digit = FieldCheck.lastDigit(plate);
  if (!digit) return null;
  const line = `您的车辆尾号是${digit},`;
  if (answer.length <= 3) return line;
  const restricted = [...readMap(answer[1])]
    .filter(([, rule]) => rule.split("$")[0]?.includes(digit))
    .map(([crossing]) => crossing);
  if (restricted.length === 0) return `${line}今日无须限行。`;
  const notes = [...readMap(answer[3])]
    .filter(([crossing, note]) => restricted.includes(crossing) && FieldCheck.isNotBlank(note))
    .map(([crossing, note]) => `${crossing}: ${note}`);
  return `${line}今日限行：${restricted.join("、")}。${notes.join(";")}。`;
}

const readMap = (text: string | undefined) =>
  FieldCheck.isNotBlank(text) ? FieldCheck.parseJsonMap(text, true) : new Map<string, string>();
