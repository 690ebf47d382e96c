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
  const known = loadToday(city);
  if (known) {
    // Since then the user may have chosen another vehicle, or be another one
    if (known.today) saveRestrictionRemind(city, known.today);
    return;
  }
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

/** What the phone knows of today, if it has asked today. The server may have answered for another day. */
function loadToday(city: string | null) {
  const known = LocalRecordStore.load(LimitInfos, { city });
  const now = new Date();
  if (!known?.lastModified || !DateUtil.isSameDay(known.lastModified, now)) return;
  return { today: known.infos.find(({ queryDate }) => queryDate === DateUtil.format("yyyy-MM-dd", now)) };
}

function save(city: string | null, queryDate: string, info: string[]) {
  const today = LimitInfo.of({ queryDate, info });
  saveRestrictionRemind(city, today);
  LocalRecordStore.save(LimitInfos, LimitInfos.of({ infos: [today] }), { city });
}

/** Keeps the line for the user's vehicle, for the page of the restrictions. */
function saveRestrictionRemind(city: string | null, { queryDate, info: answer }: LimitInfo) {
  if (!MySession.user) return;
  const key = { city, userId: String(MySession.getUserId()) };
  const info = buildRestrictionLine(answer, getPlate());
  const known = LocalRecordStore.load(LimitRemindInfo, key);
  if (known?.queryDate === queryDate && known.info === info) return;
  const showDate = `${queryDate} ${DateUtil.format("HH:mm:ss", new Date())}`;
  LocalRecordStore.save(LimitRemindInfo, LimitRemindInfo.of({ info, queryDate, showDate }), key);
}

const getPlate = () => MySession.user?.currentVehicle?.hphm;

/** Today's line for the user's vehicle, as far as the phone knows the restrictions. */
export function findRestrictionLine() {
  const today = loadToday(MySession.getCurrentCity())?.today;
  return today ? buildRestrictionLine(today.info, getPlate()) : null;
}

/** Whether a message tells what is restricted for another plate than that of the user's vehicle. */
export function isForOtherPlate(message: string | null | undefined) {
  const digit = /^您的车辆尾号是(\d),/.exec(message ?? "")?.[1];
  return digit !== undefined && digit !== FieldCheck.lastDigit(getPlate());
}

/** What the day's restrictions mean for a plate; null for a plate without a digit. */
export function buildRestrictionLine(answer: readonly string[] | null, plate: string | null | undefined) {
  const digit = FieldCheck.lastDigit(plate);
  if (!digit) return null;
  const line = `您的车辆尾号是${digit},`;
  const rules = readMap(answer?.[1]);
  // Rules that can't be read restrict nobody, but they don't allow anything either
  if (!answer || answer.length <= 3 || !rules) return line;
  const restricted = [...rules].filter(([, rule]) => rule.split("$")[0]?.includes(digit)).map(([crossing]) => crossing);
  if (restricted.length === 0) return `${line}今日无须限行。`;
  const notes = [...(readMap(answer[3]) ?? [])]
    .filter(([crossing, note]) => restricted.includes(crossing) && FieldCheck.isNotBlank(note))
    .map(([crossing, note]) => `${crossing}: ${note}`);
  return `${line}今日限行：${restricted.join("、")}。${notes.join(";")}。`;
}

/** Undefined for a damaged text. */
function readMap(text: string | undefined) {
  try {
    return FieldCheck.isNotBlank(text) ? FieldCheck.parseJsonMap(text, true) : new Map<string, string>();
  } catch {
    return undefined;
  }
}
