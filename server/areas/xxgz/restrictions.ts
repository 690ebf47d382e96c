import { WebTransException } from "../../../mobile/shared/wire/WebTransException";
import { city } from "../../../platform/map/city/city";
import { edition } from "../../../settings.json";
import { isOwnCity } from "../../cities";
import { toDayText, toMonthDay } from "../../cityTime";
import type { World } from "../../World";
import { type Work, worksOn } from "./works";

/** Closed to odd plates on odd days and to even ones on even days. */
const restricted = ["Oskelbrug", "Hennetbrug"];
const crossings = [...restricted, "Larrowbrug", "Oskelbrug2", "北渡大桥", "Oskeltunnel"];
const hours = "7:00至22:00";
const detour = "Oskeltunnel";
/** For so many days ahead it is known what will be restricted. */
const publishedDays = 7;
/** As controls say how much of a road they take. */
const wholeRoad = "1";
const digits = ["0", "1", "2", "3", "4", "5", "6", "7", "8", "9"];

const mapTo = <T>(keys: readonly string[], value: (key: string) => T) =>
  Object.fromEntries(keys.map((key) => [key, value(key)]));

const isBarred = (day: string, digit: string) => Number(digit) % 2 === Number(day.at(-1)) % 2;

/**
 * What a day restricts, as four JSON texts: by last digit of the plate, by crossing, road works, notes on the crossings.
 * Other cities know nothing of the kind.
 */
export function restrictionsOn(world: World, day: string, cityName: string | null) {
  if (day > toDayText(publishedDays)) throw new WebTransException(null, "这一天的限行安排还没有公布，请稍后再查询。");
  const isHere = isOwnCity(cityName);
  const works = isHere ? worksOn(world, day) : [];
  const closed = works.filter(({ lanes, road: [from] }) => lanes === wholeRoad && crossings.includes(from));
  const barred = digits.filter((digit) => isHere && isBarred(day, digit));
  const byDigit = mapTo(digits, (digit) => {
    // Works close a crossing to all, for some hours
    const prohibits = [
      ...(barred.includes(digit) ? restricted.map((name) => ({ name, hours, detour })) : []),
      ...closed.map(({ road: [name], hours, detour }) => ({ name, hours: hours.join("至").replace(/^0/, ""), detour })),
    ];
    const names = prohibits.map(({ name }) => name);
    return {
      permits: isHere ? crossings.filter((name) => !names.includes(name)) : null,
      prohibits: prohibits.length ? prohibits.map(({ name, hours }) => `${name}$${hours}`) : null,
      detouradvice: prohibits.length ? [...new Set(prohibits.map(({ detour }) => `请绕行${detour}`))] : null,
    };
  });
  const byCrossing = mapTo(crossings, (name) =>
    isHere && restricted.includes(name) ? `${barred}$${hours.replace("至", "-")}` : "",
  );
  const notes = isHere ? mapTo(restricted, () => "公交车不受限制") : {};
  return [byDigit, byCrossing, { ...works.map(toRecord) }, notes].map((part) => JSON.stringify(part));
}

const toRecord = ({ title, first, last, hours, road: [from, to], lanes, text, detour, ...place }: Work) => ({
  title,
  startdate: first,
  starttime: hours[0],
  enddate: last,
  endtime: hours[1],
  startpos: from,
  endpos: to ?? null,
  jeeves: lanes,
  limitdesc: text,
  detouradvice: detour,
  // The app looks for the district behind the first "市"
  area: city.name + ("district" in place ? place.district : edition.restrictionDistricts),
});

/** The latest works that have a way round them, in a line and with their times. */
export function newestWork(world: World) {
  // There is always one
  const [newest] = worksOn(world, toDayText())
    .filter(({ detour }) => detour)
    .sort((one, other) => (one.first < other.first ? 1 : -1));
  const { title, first, hours, detour } = newest as Work;
  return {
    line: `${title}，请绕行${detour}`,
    text: `${title}：${toMonthDay(first)}起，每天${hours.join("至")}。请绕行${detour}。`,
  };
}

/** What a day means for a plate: in a line, and with all that its driver needs; undefined for a plate without a digit. */
export function restrictionFor(day: string, hphm: string) {
  const digit = /\d(?=\D*$)/.exec(hphm)?.[0];
  if (!digit) return;
  const bridges = restricted.join("、");
  const line = `您的车辆尾号是${digit},`;
  return isBarred(day, digit)
    ? {
        line: `${line}今日限行：${bridges}。`,
        text: `今天${hours}，您的车辆${hphm}不能通过${bridges}。过江请走${detour}。`,
      }
    : { line: `${line}今日无须限行。`, text: `今天您的车辆${hphm}不受单双号限制，祝您一路平安！` };
}
