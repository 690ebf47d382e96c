import { WebTransException } from "../../../mobile/shared/wire/WebTransException";
import { city } from "../../../platform/map/city/city";
import { edition } from "../../../settings.json";
import { isOwnCity } from "../../cities";
import { toDate, toDayText } from "../../cityTime";

/** Closed to odd plates on odd days and to even ones on even days. */
const restricted = ["Oskelbrug", "Hennetbrug"];
const free = ["Larrowbrug", "Oskelbrug2", "Oskeltunnel"];
export const hours = "7:00至22:00";
export const detour = "Oskeltunnel";
/** For so many days ahead it is known what will be restricted. */
const publishedDays = 7;
const digits = ["0", "1", "2", "3", "4", "5", "6", "7", "8", "9"];

/** Road works and other controls; their days count from today. */
const controls = [
  {
    title: "滨江东路路面维修",
    days: [-3, 12],
    hours: ["22:00", "06:00"],
    road: ["滨江东路云桥路口", "滨江东路书院路口"],
    lanes: "3",
    text: "夜间占用两条车道施工，请减速慢行。",
    detour: "云台大道",
  },
  {
    title: "Oskelbrug2桥面检查",
    days: [-1, 2],
    hours: ["09:30", "16:30"],
    road: ["Oskelbrug2"],
    lanes: "1",
    text: "全桥封闭检查，夜间恢复通行。",
    detour: "Oskeltunnel",
  },
  {
    title: "站前大道管线施工",
    days: [-11, 49],
    hours: ["00:00", "24:00"],
    road: ["站前大道汀兰路口", "站前大道棠溪路口"],
    lanes: "5",
    text: "半幅封闭，双向借道通行。",
    detour: "南汀大道",
  },
  {
    title: "柳桥路公交专用道",
    days: [-120],
    hours: ["07:00", "09:00"],
    road: ["柳桥路"],
    lanes: null,
    text: "早高峰期间其他车辆不得驶入公交专用道。",
    detour: null,
  },
  {
    title: "桂枝街路灯检修",
    days: [0, 0],
    hours: ["00:00", "24:00"],
    road: ["桂枝街200号"],
    lanes: "2",
    text: "一条车道停放检修车，今天完工。",
    detour: null,
    district: "云桥区",
  },
] as const;

const mapTo = <T>(keys: readonly string[], value: (key: string) => T) =>
  Object.fromEntries(keys.map((key) => [key, value(key)]));

const isBarred = (day: string, digit: string) => Number(digit) % 2 === Number(day.at(-1)) % 2;

/**
 * What a day restricts, as four JSON texts: by last digit of the plate, by crossing, road works, notes on the crossings.
 * Other cities know nothing of the kind.
 */
export function restrictionsOn(day: string, cityName: string | null) {
  if (day > toDayText(publishedDays)) throw new WebTransException(null, "这一天的限行安排还没有公布，请稍后再查询。");
  const isHere = isOwnCity(cityName);
  const barred = digits.filter((digit) => isHere && isBarred(day, digit));
  const byDigit = mapTo(digits, (digit) =>
    barred.includes(digit)
      ? {
          permits: free,
          prohibits: restricted.map((name) => `${name}$${hours}`),
          detouradvice: [`请绕行${detour}`],
        }
      : { permits: isHere ? [...restricted, ...free] : null, prohibits: null, detouradvice: null },
  );
  const byCrossing = {
    ...mapTo(restricted, () => (isHere ? `${barred}$${hours.replace("至", "-")}` : "")),
    ...mapTo(free, () => ""),
  };
  const works = isHere ? controls.map(toRecord) : [];
  const notes = isHere ? mapTo(restricted, () => "公交车不受限制") : {};
  return [byDigit, byCrossing, { ...works }, notes].map((part) => JSON.stringify(part));
}

const toRecord = ({
  title,
  days: [first, last],
  hours,
  road: [from, to],
  lanes,
  text,
  detour,
  ...place
}: (typeof controls)[number]) => ({
  title,
  startdate: toDayText(first),
  starttime: hours[0],
  enddate: last === undefined ? null : toDayText(last),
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
export function newestWork() {
  const { title, days, hours, detour } = controls.reduce<(typeof controls)[number]>(
    (newest, work) => (work.detour && work.days[0] > newest.days[0] ? work : newest),
    controls[0],
  );
  const start = toDate(toDayText(days[0]));
  return {
    line: `${title}，请绕行${detour}`,
    text: `${title}：${start}起，每天${hours.join("至")}。请绕行${detour}。`,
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
