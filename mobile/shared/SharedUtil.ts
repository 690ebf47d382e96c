const EARTH_RADIUS = 6370996.81;
const RADIAN = Math.PI / 180;

/** Accepts 16 to 19 digits, also in groups with a blank or "-" between them, whose check digit is right (Luhn). */
export function isBankCardNumber(text: string) {
  if (!/^(\d{16,19}|\d{6}[- ]\d{10,13}|(\d{4}[- ]){3}\d{4,7})$/.test(text)) return false;
  const digits = text.replace(/\D/g, "").split("").map(Number).reverse();
  const sum = digits.reduce((sum, digit, index) => {
    if (index % 2 === 0) return sum + digit;
    return sum + (digit < 5 ? 2 * digit : 2 * digit - 9);
  }, 0);
  return sum % 10 === 0;
}

/**
 * Writes a date in the time zone of the phone, for who wants to show the user's own clock: so far nobody. All that the app
 * shows is the city's time, which `DateUtil.format` writes. The pattern knows yyyy, MM, dd, HH, mm and ss.
 */
export function formatDate(pattern: string, date: Date) {
  const fields: Record<string, number> = {
    yyyy: date.getFullYear(),
    MM: date.getMonth() + 1,
    dd: date.getDate(),
    HH: date.getHours(),
    mm: date.getMinutes(),
    ss: date.getSeconds(),
  };
  return pattern.replace(/yyyy|MM|dd|HH|mm|ss/g, (field) => String(fields[field]).padStart(field.length, "0"));
}

export function formatDay(date: Date) {
  return formatDate("yyyy-MM-dd", date);
}

/** Reads what `formatDay` writes, as midnight in the phone's time zone. */
export function parseDay(text: string): Date {
  const parts = /^(\d+)-(\d+)-(\d+)$/.exec(text);
  if (!parts) throw new RangeError(`Not a day: ${text}`);
  return new Date(Number(parts[1]), Number(parts[2]) - 1, Number(parts[3]));
}

/** How many days an insurance still has, whoever says it: only whole ones count, and it is negative once it has ended. */
export function daysLeft(lastDay: Date, now = Date.now()) {
  // No "-0"
  return Math.trunc((Number(lastDay) - now) / 86_400_000) || 0;
}

/** Metres between two points of the map. */
export function distance(lng1: number, lat1: number, lng2: number, lat2: number) {
  const phi1 = clampLatitude(lat1) * RADIAN;
  const phi2 = clampLatitude(lat2) * RADIAN;
  const lambda = (wrapLongitude(lng2) - wrapLongitude(lng1)) * RADIAN;
  // unlike the cosine rule, this is exact for points that lie close together, and 0 for the same point
  const chord = Math.sin((phi2 - phi1) / 2) ** 2 + Math.cos(phi1) * Math.cos(phi2) * Math.sin(lambda / 2) ** 2;
  return 2 * EARTH_RADIUS * Math.asin(Math.min(1, Math.sqrt(chord)));
}

function wrapLongitude(lng: number) {
  let wrapped = lng;
  while (wrapped > 180) wrapped -= 360;
  while (wrapped < -180) wrapped += 360;
  return wrapped;
}

function clampLatitude(lat: number) {
  return Math.max(-74, Math.min(74, lat));
}

/** Degrees clockwise from north in which the second point lies from the first; -1 when they are the same. */
export function bearing(lng1: number, lat1: number, lng2: number, lat2: number) {
  const dx = lng2 - lng1;
  const dy = lat2 - lat1;
  const direct = distance(lng1, lat1, lng2, lat2);
  if (direct === 0) return -1;
  if (dx === 0) return dy > 0 ? 0 : 180;
  if (dy === 0) return dx > 0 ? 90 : 270;
  const northOrSouth = distance(lng1, lat1, lng1, lat2);
  const eastOrWest = distance(lng1, lat1, lng2, lat1);
  const angle = (leg: number) => Math.acos(Math.min(1, leg / direct)) / RADIAN;
  if (dx > 0) return dy > 0 ? angle(northOrSouth) : 90 + angle(eastOrWest);
  return dy < 0 ? 180 + angle(northOrSouth) : 270 + angle(eastOrWest);
}

/** The colour in which maps draw traffic of this speed in km/h. */
export function speedColor(speed: number) {
  if (speed <= 8) return "#e50000";
  if (speed <= 15) return "#ff325e";
  if (speed <= 22) return "#ffb700";
  return "#a5d581";
}
