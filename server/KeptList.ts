import { complain } from "./log";
import { fromText, toText } from "./recordText";
import type { Changes, Row, Storage } from "./Storage";
import { StoredMap } from "./StoredMap";
import { type Owner, watch } from "./watched";

export type Content = object[] | Map<string | number, unknown>;

/**
 * A list or map of a world. Each entry is stored by itself, and only when it was changed. What names an entry in here is
 * its object in a list, its key in a map.
 */
export abstract class KeptList {
  /** As callers get it. */
  abstract readonly view: Content;
  readonly name: string;
  /** Whether another state has taken its place, that of the first day. */
  isEnded = false;
  /** The entries that are to be stored. */
  protected readonly changed = new Set<unknown>();
  /** Whether a list has got or lost entries, or stands in another order. */
  protected isMoved = false;
  protected readonly storage: Storage;
  private readonly changing: () => void;

  /** `changing` hears of each change before it happens. */
  constructor(storage: Storage, name: string, changing: () => void) {
    this.storage = storage;
    this.name = name;
    this.changing = changing;
  }

  /** What the storage holds of it; a list that has just begun brings its entries. */
  static open(storage: Storage, name: string, isMap: boolean, changing: () => void, begun?: Row[]): KeptList {
    const Kind = isMap ? KeptMap : KeptArray;
    return new Kind(storage, name, changing, begun);
  }

  get isChanged() {
    return this.isMoved || this.changed.size > 0;
  }

  /** Hands over what is to be stored since the last time; then `markAsStored` or `putBack` ends it. */
  abstract takeChanges(): Changes;

  markAsStored() {
    this.changed.clear();
    this.isMoved = false;
  }

  /** What was stored last counts again: only the entries that have changed are read. Answers whether that was possible. */
  abstract putBack(): boolean;

  protected watch<T extends Content>(content: T, nameOf: (value: object, key: unknown) => unknown): T {
    const noteChange = (entry?: unknown) => {
      if (this.isEnded) complain(`Too late to change this in "${this.name}": look it up again before`);
      this.changing();
      if (entry === undefined) this.isMoved = true;
      else this.changed.add(entry);
    };
    const owners = (content instanceof Map ? new Map() : new WeakMap()) as Pick<Map<unknown, Owner>, "get" | "set">;
    return watch(content, {
      changing: noteChange,
      views: new WeakMap(),
      ownerOf(value, key) {
        const entry = nameOf(value, key);
        let owner = owners.get(entry);
        if (!owner) {
          owner = { changing: () => noteChange(entry), views: new WeakMap() };
          owners.set(entry, owner);
        }
        return owner;
      },
    });
  }
}

class KeptMap extends KeptList {
  readonly view: Content;
  private readonly content: StoredMap;

  constructor(storage: Storage, name: string, changing: () => void, begun?: Row[]) {
    super(storage, name, changing);
    this.content = new StoredMap(storage, name, begun);
    this.view = this.watch(this.content as Map<string | number, unknown>, (_, key) => key);
  }

  takeChanges(): Changes {
    const { name, content, changed } = this;
    const present = [...changed].filter((key) => content.has(key));
    const removed = [...changed].flatMap((key) => content.takeDeletedPlace(key) ?? []);
    const written = present.map((key) => ({
      place: content.placeOf(key),
      key: JSON.stringify(key),
      text: toText(content.get(key)),
    }));
    return { name, isMap: true, removed, written };
  }

  putBack() {
    this.content.forget(this.changed);
    this.markAsStored();
    return true;
  }
}

class KeptArray extends KeptList {
  readonly view: Content;
  private readonly content: object[];
  /** Where each stored entry stands; what comes between two of them gets a place between. */
  private readonly places: Map<object, number>;
  /** Whether the places are those of a state that may not have been stored. */
  private isWriting = false;

  constructor(storage: Storage, name: string, changing: () => void, begun?: Row[]) {
    super(storage, name, changing);
    const rows = begun ?? storage.read(name);
    this.content = rows.map(({ text }) => fromText(text) as object);
    this.places = new Map(this.content.map((item, index) => [item, rows[index]?.place ?? 0]));
    this.view = this.watch(this.content, (value) => value);
  }

  takeChanges(): Changes {
    const { name, places, changed } = this;
    this.isWriting = true;
    const moves = this.findMoves();
    const removed = [...moves.keys()].flatMap((entry) => places.get(entry) ?? []);
    for (const [entry, place] of moves) {
      if (place === undefined) places.delete(entry);
      else places.set(entry, place);
      changed.add(entry);
    }
    const written = [...changed].flatMap((entry) => {
      const place = places.get(entry as object);
      return place === undefined ? [] : [{ place, key: null, text: toText(entry) }];
    });
    return { name, isMap: false, removed, written };
  }

  override markAsStored() {
    super.markAsStored();
    this.isWriting = false;
  }

  putBack() {
    const { storage, name, content, places, changed } = this;
    if (this.isWriting) return false;
    if (this.isMoved) {
      const stored = [...places].sort(([, place], [, next]) => place - next);
      content.length = 0;
      for (const [item] of stored) content.push(item);
    }
    for (const item of changed as Set<object>) {
      const place = places.get(item);
      if (place === undefined) continue;
      const former = fromText(storage.readText(name, place)) as object;
      content[content.indexOf(item)] = former;
      places.delete(item);
      places.set(former, place);
    }
    this.markAsStored();
    return true;
  }

  /** New places, none for what has gone. */
  private findMoves() {
    const { content: list, places } = this;
    const moves = new Map<object, number | undefined>();
    if (!this.isMoved) return moves;
    const present = new Set<object>();
    let last = Number.NEGATIVE_INFINITY;
    for (let index = 0; index < list.length; index++) {
      // One that stands there twice becomes two
      if (present.has(list[index] as object)) list[index] = fromText(toText(list[index])) as object;
      const item = list[index] as object;
      present.add(item);
      let place = places.get(item);
      if (place === undefined || place <= last) {
        place = placeBetween(last, places.get(list[index + 1] as object));
        moves.set(item, place);
      }
      last = place;
    }
    for (const item of places.keys()) if (!present.has(item)) moves.set(item, undefined);
    return moves;
  }
}

/** A number above the last one and, where there is room, below the next. */
function placeBetween(last: number, next = Number.POSITIVE_INFINITY) {
  if (last === Number.NEGATIVE_INFINITY) return Number.isFinite(next) ? next - 1 : 1;
  const middle = (last + next) / 2;
  return middle > last && middle < next ? middle : Math.floor(last) + 1;
}
