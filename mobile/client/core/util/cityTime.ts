// The city's own time. It counts everywhere, also on the phone of somebody who is abroad.

const hour = 3_600_000;

/** When summer time began and ended, from 1986 to 1991, in hours since 1970. */
const changes = [143202, 146393, 151434, 155129, 160338, 163865, 169074, 172769, 177810, 181505, 186546, 190241];

const isSummer = (time: number) => changes.filter((change) => change * hour <= time).length % 2 === 1;

/** A time as the city's clocks show it, to be read and changed through its UTC fields. */
export const toClock = (time: number | Date) => new Date(+time + (isSummer(+time) ? 9 : 8) * hour);

/** Counts the city's days: a new number begins at its midnight. */
export const dayNumber = (time: number | Date) => Math.floor(+toClock(time) / (24 * hour));

/** The time at which the city's clocks show this. */
export function fromClock(clock: number | Date) {
  const inSummer = +clock - 9 * hour;
  return new Date(isSummer(inSummer) ? inSummer : +clock - 8 * hour);
}
