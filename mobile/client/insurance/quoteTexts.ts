import { daysLeft } from "../../shared/SharedUtil";
import * as DateUtil from "../core/util/DateUtil";

/** The lines of a quote's text; empty ones at its end don't count. */
export const splitLines = (text: string | null) => (text === null ? [] : text.replace(/\n+$/, "").split("\n"));

/** What the user reads of the car above its quote. The last day of its insurance is "yyyy-MM-dd", where it is known. */
export function describeCar(plate: string, lastDay: string | null | undefined, now = Date.now()) {
  const [, year, month, day] = /^(\d{4})-(\d\d)-(\d\d)$/.exec(lastDay ?? "") ?? [];
  if (!lastDay || !day) return `车牌号码: ${plate}`;
  const days = daysLeft(DateUtil.parseDate(lastDay), now);
  return `您的爱车${plate}车险将于${year}年${month}月${day}日到期(${days}天)`;
}
