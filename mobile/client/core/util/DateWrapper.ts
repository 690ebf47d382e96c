import { fromClock, toClock } from "./cityTime";

const lengths = { millisecond: 1, second: 1000, minute: 60_000, hour: 3_600_000, day: 86_400_000 };

const midnight = (year: number, month: number, day: number) => fromClock(Date.UTC(year, month, day));

/** A date to reckon with, in the city's calendar. It never changes; every sum is a new one. */
export class DateWrapper {
  readonly date: Date;

  constructor(date: Date | number);
  /** Midnight of a day; January is month 0. */
  constructor(year: number, month: number, day: number);
  constructor(time: Date | number, month?: number, day = 1) {
    this.date = month === undefined ? new Date(time) : midnight(+time, month, day);
  }

  /** A month after 31 January is the last day of February; a year after 29 February is 1 March. */
  add(field: keyof typeof lengths | "month" | "year", amount: number) {
    if (field !== "month" && field !== "year") return new DateWrapper(+this.date + amount * lengths[field]);
    const clock = toClock(this.date);
    const day = clock.getUTCDate();
    if (field === "year") {
      clock.setUTCFullYear(clock.getUTCFullYear() + amount);
    } else {
      clock.setUTCMonth(clock.getUTCMonth() + amount + 1, 0);
      clock.setUTCDate(Math.min(day, clock.getUTCDate()));
    }
    return new DateWrapper(fromClock(clock));
  }

  daysInMonth() {
    return toClock(this.lastDayOfMonth().date).getUTCDate();
  }

  lastDayOfMonth() {
    const clock = toClock(this.date);
    return new DateWrapper(clock.getUTCFullYear(), clock.getUTCMonth() + 1, 0);
  }

  toString() {
    return String(this.date);
  }
}
