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

const params = new Map<string, Map<ViewName, Left[]>>();

export const placeChange = new SimpleEvent<SimplePlace>();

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

/** A slot under a place's key, or under a key of its own, for the view that reads it. */
export function slot<T>(key: string, view: ViewName): Slot<T> {
  const all = () => params.get(key)?.get(view) ?? [];
  const get = () => all().findLast(({ owner }) => isPresent(owner))?.value as T | undefined;
  const replace = (...left: Left[]) => {
    const views = params.get(key) ?? new Map<ViewName, Left[]>();
    // Other users may come back, a former guest never does
    const ofOthers = all().filter(({ owner }) => !isPresent(owner) && owner.userId !== null);
    params.set(key, views.set(view, [...ofOthers, ...left]));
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

/** Empties all slots under a key. */
export const removeParams = (key: string) => params.delete(key);
