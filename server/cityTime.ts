// Times as the app's records carry them: texts, in the city's own time.

const clock = new Intl.DateTimeFormat("sv-SE", { timeZone: "Asia/Shanghai", dateStyle: "short", timeStyle: "medium" });

/** "yyyy-MM-dd HH:mm:ss". */
export const toTimeText = (time: Date | number = Date.now()) => clock.format(time);

/** The day so many days from now, "yyyy-MM-dd". */
export const toDayText = (daysFromNow = 0) => toTimeText(Date.now() + daysFromNow * 86_400_000).slice(0, 10);

/** "2024-08-04" as "8月4日". */
export const toMonthDay = (day: string) => `${Number(day.slice(5, 7))}月${Number(day.slice(8, 10))}日`;

/** As notices say when something ends. */
export const inDays = (days: number) => (days ? `将于${days}天后` : "今天");

/** A time such as "07:42", so many days ago. */
export const past = (daysAgo: number, time: string) => `${toDayText(-daysAgo)} ${time}:00`;

export const fromTimeText = (text: string) => new Date(`${text.replace(" ", "T")}+08:00`);

/** "2024-08-04" as "2025-08-04"; 29 February becomes 1 March where there is none. */
export function yearsLater(day: string, years: number) {
  const [year = 0, month = 0, date = 0] = day.slice(0, 10).split("-").map(Number);
  return new Date(Date.UTC(year + years, month - 1, date)).toISOString().slice(0, 10);
}

/** How many days lie between two such as "2024-08-04". */
export const daysBetween = (first: string, last: string) =>
  Math.round((Number(fromTimeText(`${last} 00:00:00`)) - Number(fromTimeText(`${first} 00:00:00`))) / 86_400_000);

/** Whether a text is a time as the app writes it, and has come. */
export function isPastTime(text: string) {
  const time = fromTimeText(text);
  return !Number.isNaN(Number(time)) && toTimeText(time) === text && text.slice(0, 10) <= toDayText();
}

/** A time of today such as "07:42", or the day's beginning while it is still to come. */
export function todayAt(time: string) {
  const text = past(0, time);
  return text <= toTimeText() ? text : past(0, "00:00");
}
