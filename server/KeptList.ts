import { fromText, toText } from "./recordText";
import type { Changes, Row, StoredList } from "./Storage";
import { type Owner, watch } from "./watched";

export type Content = object[] | Map<string | number, unknown>;

/**
 * A list or map of a world. Each entry is stored by itself, and only when it was changed. What names an entry in here is
 * its object in a list, its key in a map.
 */
export class KeptList {
  /** As callers get it. */
  readonly view: Content;
  readonly name: string;
  /** Whether another state has taken its place: that of the first day, or the one before a call that failed. */
  isEnded = false;
  private readonly content: Content;
  /** Where each stored entry stands; what comes between two of them gets a place between. */
  private readonly places = new Map<unknown, number>();
  private lastPlace: number;
  /** The entries that are to be stored. */
  private readonly changed = new Set<unknown>();
  /** Whether a list has got or lost entries, or stands in another order. */
  private isMoved = false;

  /** `changing` hears of each change before it happens. */
  constructor(name: string, stored: StoredList, changing: () => void) {
    this.name = name;
    const { isMap, rows } = stored;
    const values = rows.map(({ text }) => fromText(text));
    const entries = isMap ? rows.map(({ key }) => JSON.parse(String(key))) : values;
    this.content = isMap ? new Map(entries.map((key, index) => [key, values[index]])) : (values as object[]);
    for (const [index, { place }] of rows.entries()) this.places.set(entries[index], place);
    this.lastPlace = rows.at(-1)?.place ?? 0;

    const change = (entry?: unknown) => {
      if (this.isEnded) console.error(`Too late to change this in "${name}": look it up again before`);
      changing();
      if (entry === undefined) this.isMoved = true;
      else this.changed.add(entry);
    };
    const owners = (isMap ? new Map() : new WeakMap()) as Pick<Map<unknown, Owner>, "get" | "set">;
    this.view = watch(this.content, {
      changing: change,
      views: new WeakMap(),
      ownerOf(value, key) {
        const entry = isMap ? key : value;
        let owner = owners.get(entry);
        if (!owner) {
          owner = { changing: () => change(entry), views: new WeakMap() };
          owners.set(entry, owner);
        }
        return owner;
      },
    });
  }

  get isChanged() {
    return this.isMoved || this.changed.size > 0;
  }

  /** What is to be stored since the last time. */
  get changes(): Changes {
    const { name, content, places, changed } = this;
    const isMap = content instanceof Map;
    const moves = isMap ? this.movesOfKeys(content) : this.movesOfObjects(content);
    const removed = [...moves.keys()].flatMap((entry) => places.get(entry) ?? []);
    for (const [entry, place] of moves) {
      if (place === undefined) places.delete(entry);
      else places.set(entry, place);
      changed.add(entry);
    }
    const written: Row[] = [];
    for (const entry of changed) {
      const place = places.get(entry);
      if (place === undefined) continue;
      const text = toText(isMap ? content.get(entry as string) : entry);
      written.push({ place, key: isMap ? JSON.stringify(entry) : null, text });
    }
    return { name, isMap, removed, written };
  }

  markAsStored() {
    this.changed.clear();
    this.isMoved = false;
  }

  /** New places, none for what has gone. */
  private movesOfKeys(map: Map<unknown, unknown>) {
    const moves = new Map<unknown, number | undefined>();
    for (const key of this.changed) {
      if (!map.has(key)) moves.set(key, undefined);
      else if (!this.places.has(key)) moves.set(key, ++this.lastPlace);
    }
    return moves;
  }

  private movesOfObjects(list: object[]) {
    const moves = new Map<unknown, number | undefined>();
    if (!this.isMoved) return moves;
    const present = new Set<unknown>();
    let last = Number.NEGATIVE_INFINITY;
    for (let index = 0; index < list.length; index++) {
      // One that stands there twice becomes two
      if (present.has(list[index])) list[index] = fromText(toText(list[index])) as object;
      const item = list[index];
      present.add(item);
      let place = this.places.get(item);
      if (place === undefined || place <= last) {
        place = placeBetween(last, this.places.get(list[index + 1]));
        moves.set(item, place);
      }
      last = place;
    }
    for (const item of this.places.keys()) if (!present.has(item)) moves.set(item, undefined);
    return moves;
  }
}

/** A number above the last one and, where there is room, below the next. */
function placeBetween(last: number, next = Number.POSITIVE_INFINITY) {
  if (last === Number.NEGATIVE_INFINITY) return Number.isFinite(next) ? next - 1 : 1;
  const middle = (last + next) / 2;
  return middle > last && middle < next ? middle : Math.floor(last) + 1;
}
