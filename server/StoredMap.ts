import { fromText } from "./recordText";
import type { Row, Storage } from "./Storage";

/** Stands for an entry that nobody has needed yet. One of a map that has just begun isn't stored and brings its text. */
class Packed {
  readonly text: string | undefined;

  constructor(text?: string) {
    this.text = text;
  }
}

/** A map whose entries come out of the storage when somebody needs them: there can be a hundred thousand. */
export class StoredMap extends Map<unknown, unknown> {
  private readonly storage: Storage;
  private readonly name: string;
  /** Where the entries stand that are here. One that was deleted and comes again gets a new place, at the end. */
  private readonly places = new Map<unknown, number>();
  /** Where those are still stored that have been deleted since. */
  private readonly deletedPlaces = new Map<unknown, number>();
  private lastPlace: number;
  private isWhole = false;

  /** One that has just begun brings its entries. */
  constructor(storage: Storage, name: string, begun?: Row[]) {
    super();
    this.storage = storage;
    this.name = name;
    this.lastPlace = begun?.at(-1)?.place ?? storage.lastPlace(name);
    if (begun) this.take(begun);
  }

  override get size() {
    this.fetchAll();
    return super.size;
  }

  override get(key: unknown) {
    if (!this.has(key)) return undefined;
    const value = super.get(key);
    if (!(value instanceof Packed)) return value;
    const unpacked = fromText(value.text ?? this.storage.readText(this.name, this.places.get(key) as number));
    this.set(key, unpacked);
    return unpacked;
  }

  override has(key: unknown) {
    if (super.has(key)) return true;
    if (this.isWhole || this.deletedPlaces.has(key)) return false;
    const place = this.storage.findPlace(this.name, JSON.stringify(key));
    if (place === undefined) return false;
    this.places.set(key, place);
    this.set(key, new Packed());
    return true;
  }

  override set(key: unknown, value: unknown) {
    if (!this.places.has(key)) this.places.set(key, ++this.lastPlace);
    return super.set(key, value);
  }

  override delete(key: unknown) {
    const place = this.places.get(key);
    if (place !== undefined && !this.deletedPlaces.has(key)) this.deletedPlaces.set(key, place);
    this.places.delete(key);
    return super.delete(key);
  }

  override keys() {
    this.fetchAll();
    return super.keys();
  }

  override *[Symbol.iterator](): MapIterator<[unknown, unknown]> {
    for (const key of this.keys()) yield [key, this.get(key)];
  }

  /** Where an entry is to be stored. */
  placeOf(key: unknown) {
    return this.places.get(key) as number;
  }

  /** Where an entry is still stored that was deleted, if it is. The caller removes it there. */
  takeDeletedPlace(key: unknown) {
    const place = this.deletedPlaces.get(key);
    this.deletedPlaces.delete(key);
    return place;
  }

  /** These entries are to come out of the storage again. */
  forget(keys: Iterable<unknown>) {
    this.isWhole = false;
    for (const key of keys) {
      this.places.delete(key);
      this.deletedPlaces.delete(key);
      super.delete(key);
    }
  }

  private fetchAll() {
    if (!this.isWhole) this.take(this.storage.readKeys(this.name));
  }

  /** In the order in which they are stored; new ones come after them. */
  private take(rows: readonly (Omit<Row, "text"> & Partial<Row>)[]) {
    const present = new Map(super.entries());
    this.clear();
    for (const { place, key: name, text } of rows) {
      const key = JSON.parse(String(name));
      if (this.deletedPlaces.has(key)) continue;
      this.places.set(key, place);
      this.set(key, present.has(key) ? present.get(key) : new Packed(text));
      present.delete(key);
    }
    for (const [key, value] of present) this.set(key, value);
    this.isWhole = true;
  }
}
