import { deleteFiles } from "./files";
import { type Content, KeptList } from "./KeptList";
import { complain } from "./log";
import { toText } from "./recordText";
import { type Changes, type Row, Storage } from "./Storage";

/** How a call ends: what it has changed is stored, or nothing has changed. */
type End = "stored" | "failed";

/** So much stays in memory: each user has some lists of his own, and they can be long. */
const room = { lists: 5000, characters: 100_000_000 };

/** All that the server knows: lists by name, each declared by `keep` where it is used. */
export class World {
  /** Where its photos and films lie; those of a test's world stay in memory. */
  readonly folder: string | undefined;
  readonly files = new Map<string, Uint8Array>();
  private readonly storage: Storage;
  private readonly lists = new Map<string, KeptList>();
  /** Those that have changed since the last time. */
  private readonly touched = new Set<KeptList>();
  /** Lists that have just begun, as they are to be stored. */
  private begun: Changes[] = [];
  private isCleared = false;
  private isChanging = false;
  private isWaiting = false;
  private isClosed = false;
  /** What the present call leaves outside of the lists: by its end, what to do then. */
  private ends: Record<End, (() => void)[]> = { stored: [], failed: [] };

  constructor(folder?: string) {
    this.folder = folder;
    this.storage = new Storage(folder, () => deleteFiles(this));
  }

  /**
   * Does something with the world and stores what that has changed before it gives the result. When it fails, everything
   * is as it was.
   */
  change<T>(work: () => T): T {
    if (this.isChanging) return work();
    this.isChanging = true;
    let end: End = "failed";
    try {
      const result = work();
      this.store();
      end = "stored";
      return result;
    } catch (error) {
      this.putBack();
      throw error;
    } finally {
      this.isChanging = false;
      const steps = this.ends[end];
      this.ends = { stored: [], failed: [] };
      for (const step of steps) attempt(step);
    }
  }

  /** Does something that can't be taken back once what the call has changed is stored, or only when the call has failed. */
  atEnd(end: End, step: () => void) {
    if (this.isChanging) this.ends[end].push(step);
    else if (end === "stored") step();
  }

  /** Does something after the call, which stays done although that is refused and changes nothing else. */
  afterwards(work: () => void) {
    queueMicrotask(() => this.changeAlone(work));
  }

  /** Does something after so many milliseconds, unless the city has been closed by then. */
  later(ms: number, work: () => void) {
    setTimeout(() => this.changeAlone(work), ms).unref();
  }

  /** For what no call waits for: a failure must not end the server. */
  private changeAlone(work: () => void) {
    if (!this.isClosed) attempt(() => this.change(work));
  }

  private store() {
    const changed = this.changedLists;
    if (changed.length || this.begun.length || this.isCleared) {
      const changes = changed.map((list) => list.takeChanges());
      this.storage.write([...this.begun, ...changes], this.isCleared);
    }
    for (const list of changed) list.markAsStored();
    this.forgetChanges();
    if (this.lists.size > room.lists || this.storage.moved > room.characters) this.makeRoom();
  }

  /** Whoever needs the lists has them read again. */
  private makeRoom() {
    this.end([...this.lists.keys()]);
    this.storage.moved = 0;
  }

  private forgetChanges() {
    this.touched.clear();
    this.begun = [];
    this.isCleared = false;
  }

  private get changedLists() {
    return [...this.touched].filter((list) => list.isChanged && !list.isEnded);
  }

  /** What was stored last counts again. */
  private putBack() {
    this.end(this.begun.map(({ name }) => name));
    for (const list of this.changedLists) if (!list.putBack()) this.end([list.name]);
    this.forgetChanges();
  }

  private end(names: Iterable<string>) {
    for (const name of names) {
      const list = this.lists.get(name);
      if (list) list.isEnded = true;
      this.lists.delete(name);
    }
  }

  /** What changes on its own, after a time for example, is stored as soon as it is done. */
  private noteChange() {
    if (this.isChanging || this.isWaiting) return;
    this.isWaiting = true;
    queueMicrotask(() => {
      this.isWaiting = false;
      this.changeAlone(() => {});
    });
  }

  /** The list with this name; see `keep`. */
  list(name: string, first: () => Content): Content {
    const known = this.lists.get(name);
    if (known) return known.view;
    let isMap = this.isCleared ? undefined : this.storage.isMap(name);
    let begun: Row[] | undefined;
    if (isMap === undefined) {
      const content = first();
      isMap = content instanceof Map;
      begun = Array.from(content.entries(), ([key, value], place) => ({
        place,
        key: isMap ? JSON.stringify(key) : null,
        text: toText(value),
      }));
      this.begun.push({ name, isMap, removed: [], written: begun });
      this.noteChange();
    }
    const changing = () => {
      this.touched.add(list);
      this.noteChange();
    };
    const list: KeptList = KeptList.open(this.storage, name, isMap, changing, begun);
    this.lists.set(name, list);
    return list.view;
  }

  close() {
    this.isClosed = true;
    this.storage.close();
  }

  /** Forgets everything. */
  clear() {
    this.end([...this.lists.keys()]);
    this.begun = [];
    this.isCleared = true;
    deleteFiles(this);
  }
}

function attempt(work: () => void) {
  try {
    work();
  } catch (error) {
    complain(error);
  }
}

/**
 * Something that the server remembers, with what it begins with. Change what it gives as you like: what a call has changed
 * is stored before its answer.
 *
 *     const commentsOf = keep<EventPointComment[]>("eventComments", () => []);
 *     commentsOf(world).push(EventPointComment.of({ … }));
 *
 * The name and what lies under it stand in people's stored cities: whoever changes that raises `version` in `Storage.ts`.
 */
export const keep =
  <T extends Content>(name: string, first: (world: World) => T) =>
  (world: World): T =>
    world.list(name, () => first(world)) as T;

/** The same for each of many, such as the users: a list of his own, which is read when somebody needs it. */
export const keepEach =
  <T extends Content>(name: string, first: (world: World, id: number) => T) =>
  (world: World, id: number): T =>
    world.list(`${name} ${id}`, () => first(world, id)) as T;

const numbersOf = keep("numbers", () => new Map([["lastId", 1000]]));

/** A number that nothing else in this world has. */
export function nextId(world: World) {
  const numbers = numbersOf(world);
  const id = (numbers.get("lastId") ?? 0) + 1;
  numbers.set("lastId", id);
  return id;
}
