import * as DateUtil from "../core/util/DateUtil";

type Rows = readonly Map<string | null, string | null>[] | null;

const days = [0, 1, 2, 3, 4, 5, 6];

const countOf = (row: Map<string | null, string | null>) => Number(row.get("counts")) || 0;

/** The highest number of any day, also of one outside the week: it sets the measure. */
export const highestOf = (rows: Rows) => Math.max(0, ...(rows ?? []).map(countOf));

/** The seven days before this week's Monday, each with what was counted on it. */
export function countLastWeek(rows: Rows, now: Date) {
  const counts = new Map((rows ?? []).map((row) => [row.get("dates"), countOf(row)]));
  return days.map((offset) => {
    const day = DateUtil.lastWeekDay(now, offset);
    return { name: DateUtil.format("dd", day), count: counts.get(DateUtil.format("MM-dd", day)) ?? 0 };
  });
}

/** "05月06日-05月12日". */
export const lastWeekText = (now: Date) =>
  [0, 6].map((offset) => DateUtil.format("MM月dd日", DateUtil.lastWeekDay(now, offset))).join("-");
