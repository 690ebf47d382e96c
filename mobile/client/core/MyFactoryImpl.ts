// Where the app stands, and what one screen leaves for another. Every change of screen begins with goTo.
import { SimpleEvent } from "../../../sdk/SimpleEvent";
import type { SimplePlace } from "../../../sdk/SimplePlace";
import { isSilent } from "../../../sdk/screenBound";
import type { ViewName } from "./places";
import { getPerson, isPresent } from "./session/person";

let place: SimplePlace | undefined;

interface Left {
  value: unknown;
  owner: ReturnType<typeof getPerson>;
}

/** When a slot empties by itself. Without one of these its value waits as long as the app runs. */
type Lasting =
  /** When the home page comes: whatever the user did before is over. */
  | "untilHome"
  /** When he opens a service from its tile there: it starts anew, not as he left it. */
  | "untilTile";

/** By the slots' names. */
const values = new Map<string, Left[]>();
const lastings = new Map<string, Lasting>();

export const placeChange = new SimpleEvent<SimplePlace>();

/** The user will probably open these screens next. */
export const expected = new SimpleEvent<readonly ViewName[]>();

/** The place last gone to; none before the first. */
export const currentPlace = () => place;

export function goTo(next: SimplePlace) {
  if (next === place || isSilent()) return;
  place = next;
  placeChange.fire(next);
}

/**
 * One value that a screen leaves for another. It is declared once, beside the screen that reads it. It belongs to who left
 * it: the next user of the phone finds the slot empty and fills it for himself, but a guest keeps his values when he logs in.
 * So what is meant for whoever logs in next is left after the logout.
 */
export interface Slot<T> {
  put(value: T): void;
  get(): T | undefined;
  /** Reads the value and empties the slot. */
  take(): T | undefined;
}

/** It has the name of its constant, by which tests fill it. */
export function slot<T>(name: string, lasting?: Lasting): Slot<T> {
  if (lasting) lastings.set(name, lasting);
  const all = () => values.get(name) ?? [];
  const get = () => all().findLast(({ owner }) => isPresent(owner))?.value as T | undefined;
  const replace = (...left: Left[]) => {
    // Other users may come back, a former guest never does
    const ofOthers = all().filter(({ owner }) => !isPresent(owner) && owner.userId !== null);
    values.set(name, [...ofOthers, ...left]);
  };
  return {
    put: (value) => replace({ value, owner: getPerson() }),
    get,
    take() {
      const value = get();
      replace();
      return value;
    },
  };
}

/** The screen that a guest wanted to see when the login came in its place. */
export const wished = slot<SimplePlace>("wished", "untilHome");

/** Empties all slots that last until now, whoever has filled them. */
export function emptySlots(until: Lasting) {
  for (const [name, lasting] of lastings) if (lasting === until) values.delete(name);
}
