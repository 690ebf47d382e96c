// The registers go on with the year: cars are inspected and licences renewed by their last day, and points are cleared.
import type { JszResponse } from "../mobile/shared/model/JszResponse";
import { toDayText, yearsLater } from "./cityTime";
import { people } from "./people";
import { keep, type World } from "./World";

/** Days until a first licence ends. */
export const firstTerm = 2191;
/** Days until a renewed one does. */
export const laterTerm = 3652;

/** `yxqz` is the last day, "yyyy-MM-dd HH:mm:ss". */
export function renewInspection(vehicle: { yxqz: string }) {
  while (vehicle.yxqz.slice(0, 10) < toDayText()) vehicle.yxqz = `${yearsLater(vehicle.yxqz, 1)} 00:00:00`;
}

/** The day from which on the points of each licence count. */
const pointsSinceOf = keep<Map<string, string>>("pointsSince", () => new Map());

const nameOf = ({ sfzmhm, dabh }: JszResponse) => `${sfzmhm} ${dabh}`;

/** Whoever had let his licence run out before the first day stays without one. */
const isNeglected = ({ sfzmhm }: JszResponse) =>
  people.some(({ licence }) => licence?.jszh === sfzmhm && licence.age > firstTerm + laterTerm);

function renewLicence(licence: JszResponse) {
  if (isNeglected(licence)) return;
  while (licence.yxqz && licence.yxqz < toDayText()) {
    licence.yxqs = licence.yxqz;
    licence.yxqz = yearsLater(licence.yxqz, 10);
  }
}

/** The points go each year on the day of the first licence. */
function clearPoints(world: World, licence: JszResponse) {
  const today = toDayText();
  const dayOf = (year: number) => `${year}${licence.cclzrq?.slice(4)}`;
  const year = Number(today.slice(0, 4));
  const since = dayOf(year) <= today ? dayOf(year) : dayOf(year - 1);
  const known = pointsSinceOf(world).get(nameOf(licence));
  if (known === since) return;
  if (known) licence.ljjf = 0;
  pointsSinceOf(world).set(nameOf(licence), since);
}

/** Makes up for what has happened to a licence since somebody last looked at it. */
export function bringUpToDate(world: World, licence: JszResponse) {
  renewLicence(licence);
  clearPoints(world, licence);
}

export const forgetLicence = (world: World, licence: JszResponse) => void pointsSinceOf(world).delete(nameOf(licence));
