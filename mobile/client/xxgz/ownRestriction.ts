// What the city restricts today for the user's vehicle. The home page and the page of the restrictions ask for it once a day.
import * as LocalRecordStore from "../core/LocalRecordStore";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import { answerOf } from "../core/rpc/answerOf";
import * as DateUtil from "../core/util/DateUtil";
import * as FieldCheck from "../core/util/FieldCheck";
import type { LimitInfo } from "./LimitInfos";
import { LimitRemindInfo } from "./LimitRemindInfo";
import { loadAnswers, needAnswer } from "./restrictionAnswers";
import { findClosedCrossings, isWhole, readNotes } from "./restrictions";

/** Asks for today's restrictions unless the phone has them, and answers whether they say something new to the user. */
export async function updateRestriction() {
  const city = MySession.getCurrentCity();
  const today = findToday(city) ?? (await askForToday(city));
  // Since the phone has heard of it, the user may have chosen another vehicle, or be another one
  return today !== undefined && saveRestrictionRemind(city, today);
}

async function askForToday(city: string | null) {
  const queryDate = await answerOf(MyRPC.getUserRemoteService().getCurrentDate);
  const info = queryDate && (await answerOf(needAnswer, city, queryDate));
  return info ? { queryDate, info } : undefined;
}

/** What the phone knows of today. The server may have answered for another day. */
const findToday = (city: string | null) =>
  loadAnswers(city)?.find(({ queryDate }) => queryDate === DateUtil.format("yyyy-MM-dd", new Date()));

/** Keeps the line for the user's vehicle, and answers whether it is another one than before. */
function saveRestrictionRemind(
  city: string | null,
  { queryDate, info: answer }: Pick<LimitInfo, "queryDate" | "info">,
) {
  if (!MySession.user) return false;
  const key = { city, userId: String(MySession.getUserId()) };
  const info = buildRestrictionLine(answer, getPlate());
  const known = LocalRecordStore.load(LimitRemindInfo, key);
  if (known?.queryDate === queryDate && known.info === info) return false;
  const showDate = `${queryDate} ${DateUtil.format("HH:mm:ss", new Date())}`;
  LocalRecordStore.save(LimitRemindInfo, LimitRemindInfo.of({ info, queryDate, showDate }), key);
  return true;
}

const getPlate = () => MySession.user?.currentVehicle?.hphm;

/** Today's line for the user's vehicle, as far as the phone knows the restrictions. */
export function findRestrictionLine() {
  const today = findToday(MySession.getCurrentCity());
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
  const closed = findClosedCrossings(answer, plate)?.map(({ name }) => name);
  // Rules that can't be read restrict nobody, but they don't allow anything either
  if (!isWhole(answer) || !closed) return line;
  if (closed.length === 0) return `${line}今日无须限行。`;
  const notes = [...readNotes(answer)]
    .filter(([crossing]) => closed.includes(crossing))
    .map(([crossing, note]) => `${crossing}: ${note}`);
  return `${line}今日限行：${closed.join("、")}。${notes.join(";")}。`;
}
