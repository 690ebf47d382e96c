// What the city does for its people as time goes by. It is made up for as soon as a resident calls again.
import type { UUser } from "../mobile/shared/model/UUser";
import { keepPerUser } from "./accounts";
import { daysBetween, toTimeText } from "./cityTime";
import { type Notice, send } from "./messages";
import type { World } from "./World";

type Step = (world: World, user: UUser) => void;

const steps: Step[] = [];

/** Says what to do for a user: it happens before the first of his calls in an hour is answered. */
export const whenDue = (step: Step) => void steps.push(step);

/** The hour of each user's last call. */
const lastHoursOf = keepPerUser<string>("lastHours");

export function catchUp(world: World, user: UUser) {
  const hour = toTimeText().slice(0, 13);
  if (lastHoursOf(world).get(Number(user.userId)) === hour) return;
  lastHoursOf(world).set(Number(user.userId), hour);
  for (const step of steps) step(world, user);
}

/** What each user has heard of the ends of his papers: by their names, the last days. */
const remindedOf = keepPerUser<Record<string, string>>("reminded");

interface Paper {
  name: string;
  /** "yyyy-MM-dd". */
  lastDay: string;
  /** So many days ahead he hears of it. */
  ahead: number;
  /** What he hears so many days before; they are negative when it has ended. */
  notice(days: number): Notice;
}

/** Tells a user once that a paper of his ends soon, or has ended. */
export function remind(world: World, user: UUser, { name, lastDay, ahead, notice }: Paper, time = toTimeText()) {
  const heard = remindedOf(world).get(Number(user.userId)) ?? {};
  const days = daysBetween(time.slice(0, 10), lastDay);
  if (days > ahead || heard[name] === lastDay) return;
  remindedOf(world).set(Number(user.userId), { ...heard, [name]: lastDay });
  send(world, user, notice(days), time);
}
