import { type Content, KeptList } from "./KeptList";
import { toText } from "./recordText";
import { type Changes, Storage } from "./Storage";

/** All that the server knows: lists by name, each declared by `keep` where it is used. */
export class World {
  /** Where its photos and films lie; those of a test's world stay in memory. */
  readonly folder: string | undefined;
  readonly files = new Map<string, Uint8Array>();
  private readonly storage: Storage;
  private readonly lists = new Map<string, KeptList>();
  /** Lists that have just begun, as they are to be stored. */
  private begun: Changes[] = [];
  private isCleared = false;
  private isChanging = false;
  private isWaiting = false;

  constructor(folder?: string) {
    this.folder = folder;
    this.storage = new Storage(folder);
  }

  /**
   * Does something with the world and stores what that has changed before it gives the result. When it fails, everything
   * is as it was.
   */
  change<T>(work: () => T): T {
    if (this.isChanging) return work();
    this.isChanging = true;
    try {
      const result = work();
      this.store();
      return result;
    } catch (error) {
      this.putBack();
      throw error;
    } finally {
      this.isChanging = false;
    }
  }

  /** Does something after the call, which stays done although that is refused and changes nothing else. */
  afterwards(work: () => void) {
    queueMicrotask(() => this.change(work));
  }

  private store() {
    const changed = this.changedLists;
    if (changed.length || this.begun.length || this.isCleared) {
      const changes = changed.map((list) => list.changes);
      this.storage.write([...this.begun, ...changes], this.isCleared);
    }
    for (const list of changed) list.markAsStored();
    this.begun = [];
    this.isCleared = false;
  }

  private get changedLists() {
    return [...this.lists.values()].filter((list) => list.isChanged);
  }

  /** What was stored last counts again. */
  private putBack() {
    this.end(this.changedLists.map(({ name }) => name));
    this.end(this.begun.map(({ name }) => name));
    this.begun = [];
    this.isCleared = false;
  }

  private end(names: Iterable<string>) {
    for (const name of names) {
      const list = this.lists.get(name);
      if (list) list.isEnded = true;
      this.lists.delete(name);
    }
  }

  /** What changes on its own, after a time for example, is stored as soon as it is done. */
  private readonly noteChange = () => {
    if (this.isChanging || this.isWaiting) return;
    this.isWaiting = true;
    queueMicrotask(() => {
      this.isWaiting = false;
      try {
        this.change(() => {});
      } catch (error) {
        console.error(error);
      }
    });
  };

  /** The list with this name; see `keep`. */
  list(name: string, first: () => Content): Content {
    const known = this.lists.get(name);
    if (known) return known.view;
    let stored = this.isCleared ? undefined : this.storage.read(name);
    if (!stored) {
      const content = first();
      const isMap = content instanceof Map;
      const rows = Array.from(content.entries(), ([key, value], place) => ({
        place,
        key: isMap ? JSON.stringify(key) : null,
        text: toText(value),
      }));
      stored = { isMap, rows };
      this.begun.push({ name, isMap, removed: [], written: rows });
      this.noteChange();
    }
    const list = new KeptList(name, stored, this.noteChange);
    this.lists.set(name, list);
    return list.view;
  }

  /** Whether it has never been stored. */
  get isNew() {
    return this.storage.isEmpty;
  }

  close() {
    this.storage.close();
  }

  /** Forgets everything. */
  clear() {
    this.end([...this.lists.keys()]);
    this.begun = [];
    this.isCleared = true;
  }
}

/**
 * Something that the server remembers, with what it begins with. Change what it gives as you like: what a call has changed
 * is stored before its answer.
 *
 *     const commentsOf = keep<EventPointComment[]>("eventComments", () => []);
 *     commentsOf(world).push(EventPointComment.of({ … }));
 *
 * The name stands in people's stored worlds: never rename it.
 */
export const keep =
  <T extends Content>(name: string, first: (world: World) => T) =>
  (world: World): T =>
    world.list(name, () => first(world)) as T;

const numbersOf = keep("numbers", () => new Map([["lastId", 1000]]));

/** A number that nothing else in this world has. */
export function nextId(world: World) {
  const numbers = numbersOf(world);
  const id = (numbers.get("lastId") ?? 0) + 1;
  numbers.set("lastId", id);
  return id;
}
