// What a city restricts on one day, read from the answer of `getVehicleLimitLine2`. It has four JSON texts: what each last
// digit of a plate may use, the rules of the crossings, road works and other controls, notes on the crossings. What is
// missing or damaged leaves only its own place empty.
import * as DateUtil from "../core/util/DateUtil";
import * as FieldCheck from "../core/util/FieldCheck";

type Answer = readonly string[] | null | undefined;

/** Whether all four texts have come. */
export const isWhole = (answer: Answer) => (answer?.length ?? 0) > 3;

/** The river crossings of the overview, in its order. */
export const crossings = ["Oskelbrug", "Hennetbrug", "Larrowbrug", "Oskelbrug2", "Oskeltunnel"] as const;

export interface Crossing {
  name: string;
  /** The last digits that may not cross, with whatever stands between them; empty for none. */
  digits: string;
  /** When that holds; empty when nothing is said. */
  time: string;
}

/** Where there is nothing the map is empty; undefined for a damaged text. As JSON its members can be read further. */
function readMap(text: string | undefined, members: "text" | "json" = "text") {
  try {
    return FieldCheck.isNotBlank(text) ? FieldCheck.parseJsonMap(text, members === "text") : new Map<string, string>();
  } catch {
    return undefined;
  }
}

/** Texts say "null" where there is nothing. */
const readText = (text: string | undefined) => (text?.trim() === "null" ? "" : FieldCheck.trimToEmpty(text));

const readList = (text: string | undefined) => readText(text).split(",").map(readText).filter(Boolean);

/** The rules of the crossings; undefined when they can't be read, which doesn't mean that there are none. */
export function readCrossings(answer: Answer): Crossing[] | undefined {
  const rules = readMap(answer?.[1]);
  return (
    rules &&
    Array.from(rules, ([name, rule]) => {
      const [digits = "", time = ""] = readText(rule).split("$");
      return { name, digits, time };
    })
  );
}

/** The crossings that are closed to a plate; none for a plate without a digit, undefined when the rules can't be read. */
export function findClosedCrossings(answer: Answer, plate: string | null | undefined) {
  const digit = FieldCheck.lastDigit(plate);
  return readCrossings(answer)?.filter(({ digits }) => digit !== null && digits.includes(digit));
}

/** Notes by crossing. */
export const readNotes = (answer: Answer) =>
  new Map([...(readMap(answer?.[3]) ?? [])].filter(([, note]) => readText(note)));

/** Which last digits stay at home today; the last crossing of the overview that has a rule says it. */
export function findDayRule(answer: Answer) {
  const rules = readCrossings(answer) ?? [];
  const digits = crossings.map((name) => /\d/.exec(rules.find((rule) => rule.name === name)?.digits ?? "")?.[0]);
  const last = digits.findLast(Boolean);
  return last && (Number(last) % 2 ? "odd" : "even");
}

/** What a car may use whose plate has this last digit; undefined when nothing is said of it. */
export function readDigitRule(answer: Answer, digit: string) {
  const rule = readMap(readMap(answer?.[0], "json")?.get(digit));
  if (!rule?.size) return;
  const listOf = (name: string) => readList(rule.get(name)?.replaceAll("<br/>", ""));
  return {
    permits: listOf("permits"),
    /** The crossings with the hours and exceptions. */
    prohibits: listOf("prohibits").map((item) => {
      const [name = "", ...details] = item.split("$").map(readText);
      return { name, details: details.filter(Boolean) };
    }),
    detouradvice: listOf("detouradvice"),
  };
}

const controlFields = [
  "title",
  // "yyyy-MM-dd"; a control without a last day is open-ended
  "startdate",
  "enddate",
  // From when to when, every day
  "starttime",
  "endtime",
  // The section; without an end it is the start alone
  "startpos",
  "endpos",
  // A code of `lanes`
  "jeeves",
  // May carry markup
  "limitdesc",
  "detouradvice",
  // The city's name with the district's behind it
  "area",
] as const;

/** Road works or another control; what is not given is empty. */
export type Control = Record<(typeof controlFields)[number], string>;

export function readControls(answer: Answer): Control[] {
  const records = [...(readMap(answer?.[2], "json")?.values() ?? [])].map((text) => readMap(text));
  return records.flatMap((record) =>
    record?.size
      ? (Object.fromEntries(controlFields.map((name) => [name, readText(record.get(name))])) as Control)
      : [],
  );
}

const lanes: Record<string, string> = { 1: "全封闭", 2: "一道", 3: "二道", 4: "三道", 5: "半幅封闭" };

/** How much of the road is taken; empty for none. */
export const getLanes = ({ jeeves }: Control) => lanes[jeeves] ?? "";

export function getPeriod({ startdate, enddate }: Control) {
  if (!startdate) return "";
  return enddate ? `${startdate}至${enddate}` : `${startdate}起`;
}

/** From when to when, every day; a control may last over midnight. */
export function getHours({ starttime, endtime }: Control) {
  if (!starttime && !endtime) return "";
  // "9:30" comes before "16:30"
  const isNextDay = starttime.padStart(5, "0") > endtime.padStart(5, "0");
  return `${starttime}-${isNextDay ? "次日" : ""}${endtime}`;
}

/** The part of the road. */
export const getSection = ({ startpos, endpos }: Control) => (endpos ? `${startpos}至${endpos}` : startpos);

const sentenceEnds: Record<string, string> = { "。": "。<br/>", "；": "；<br/>", ";": "；<br/>" };

/** The control's text with its markup, each sentence on a line of its own. */
export const getSentences = ({ limitdesc }: Control) =>
  limitdesc
    // A line feed comes in its written form
    .replace(/\\n|\n/g, "")
    // What stands in tags and entities ends nothing
    .replace(/<[^>]*>|&#?\w+;|[;；。]/g, (found) => sentenceEnds[found] ?? found);

/** Whether it began less than seven days ago, or is still to come. */
export function isNew({ startdate }: Control) {
  const isDay = /^\d{4}-\d\d?-\d\d?$/.test(startdate);
  return isDay && Date.now() - DateUtil.parseDate(startdate).getTime() < 7 * 86_400_000;
}

/** The name behind the first "市". */
export const getDistrict = ({ area }: Control) => area.slice(area.indexOf("市") + 1);
