// What the police have seen in the city of late, whoever it was.
import { fromTimeText, toDayText, toTimeText } from "../../cityTime";
import type { World } from "../../World";
import { others } from "../traff/others.json";
import { pastViolationsOf, violationsOf } from "../traff/violations";
import { places, weeks } from "./drinking.json";

interface Cases {
  /** One of the offences. */
  code: string;
  at: string;
  times: number;
}

const codes = { 酒驾: "1601", 醉驾: "1604" };
export type Drinking = keyof typeof codes;

const days = 30;

/** Days since this week's Monday. */
const weekday = () => (fromTimeText(`${toDayText()} 12:00:00`).getUTCDay() + 6) % 7;

/** How many drove after drinking on each day of the last weeks; -1 is the one before this Monday. */
export const drinkingDays = (kind: Drinking) =>
  weeks.flatMap(({ week, [kind]: counts }) =>
    counts.map((count, day) => ({ week, day: toDayText(7 * week + day - weekday()), count })),
  );

/** They were found at the same places in turn. */
function drunkDrivers(kind: Drinking): Cases[] {
  const since = toDayText(-days);
  const count = drinkingDays(kind).reduce((sum, { day, count }) => sum + (day >= since ? count : 0), 0);
  const timesAt = (i: number) => Math.floor((count + places.length - 1 - i) / places.length);
  return places.map((at, i) => ({ code: codes[kind], at, times: timesAt(i) }));
}

/** What was seen in the last 30 days, by offence and place; the most frequent first. */
export function recentCases(world: World) {
  const [since, now] = [toDayText(-days), toTimeText()];
  const ofResidents = [...violationsOf(world), ...pastViolationsOf(world)]
    .filter(({ wfsj }) => wfsj && wfsj >= since && wfsj <= now)
    .map(({ wfxw, wfdz }) => ({ code: wfxw ?? "", at: wfdz ?? "", times: 1 }));
  const sums = new Map<string, Cases>();
  for (const { code, at, times } of [...others, ...drunkDrivers("酒驾"), ...drunkDrivers("醉驾"), ...ofResidents]) {
    const key = `${code} ${at}`;
    sums.set(key, { code, at, times: times + (sums.get(key)?.times ?? 0) });
  }
  return [...sums.values()].filter(({ times }) => times).sort((one, other) => other.times - one.times);
}
