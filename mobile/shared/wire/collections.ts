import { ObjectKind, type ObjectTypes } from "./Kind";
import type { ObjectReader } from "./ObjectReader";
import type { ObjectWriter } from "./ObjectWriter";
import { RecordArrayList } from "./RecordArrayList";
import { one, type RecordType } from "./record";
import { SerializationException } from "./SerializationException";
import { mapArrays, types } from "./standardTypes";

/** What lists and maps hold: a kind, or a record's class. */
type Element<T> = ObjectKind<T> | RecordType<T>;

function kindOf<T>(element: Element<T>): ObjectKind<T> {
  return typeof element === "function" ? one(element) : element;
}

class ListKind<T> extends ObjectKind<T[]> {
  readonly declared = types.list;
  private readonly element: ObjectKind<T>;

  constructor(element: ObjectKind<T>) {
    super();
    this.element = element;
  }

  override addTo(known: ObjectTypes) {
    for (const type of [
      types.arrayList,
      types.arrayViewList,
      types.emptyList,
      types.linkedList,
      types.oneElementList,
      types.recordArrayList,
      types.stack,
      types.vector,
      ...this.element.arrays(),
    ]) {
      known.set(type, this as ObjectKind<unknown>);
    }
    this.element.addTo(known);
  }

  accept(value: unknown): T[] | undefined {
    return Array.isArray(value) ? value : undefined;
  }

  override signatureOf(value: T[]) {
    return value instanceof RecordArrayList ? types.recordArrayList : types.arrayList;
  }

  writeContent(writer: ObjectWriter, value: T[]) {
    if (value instanceof RecordArrayList) writer.writeText(value.extra);
    writer.writeInt(value.length);
    for (const item of value) writer.writeObject(this.element, item);
  }

  readContent(reader: ObjectReader, signature: string, id: number): T[] | undefined {
    const { element } = this;
    switch (signature) {
      case types.arrayList:
      case types.linkedList:
      case types.stack:
      case types.vector: {
        const list: T[] = reader.keep(id, []);
        reader.repeat(() => list.push(reader.readObject(element) as T));
        return list;
      }
      case types.recordArrayList: {
        const list = reader.keep(id, new RecordArrayList<T>());
        list.extra = reader.readText();
        reader.repeat(() => list.push(reader.readObject(element) as T));
        return list;
      }
      case types.emptyList:
        return [];
      case types.oneElementList:
        return [reader.readObject(element) as T];
      case types.arrayViewList:
        return reader.readObject(this) ?? [];
      default: {
        const candidates = element === anything ? [...reader.types.values()] : [element];
        const item = candidates.find((kind) => kind.arrays().includes(signature));
        if (!item) return undefined;
        // The array behind a view; texts are no objects in it
        const list: T[] = reader.keep(id, []);
        reader.repeat(() => list.push(item.read(reader) as T));
        return list;
      }
    }
  }
}

/* @__NO_SIDE_EFFECTS__ */
export function listOf<T>(element: Element<T>): ObjectKind<T[]> {
  return new ListKind(kindOf(element));
}

class MapKind<K, V> extends ObjectKind<Map<K, V>> {
  readonly declared: string;
  private readonly key: ObjectKind<K>;
  private readonly value: ObjectKind<V>;

  constructor(declared: string, key: ObjectKind<K>, value: ObjectKind<V>) {
    super();
    this.declared = declared;
    this.key = key;
    this.value = value;
  }

  override arrays(): readonly string[] {
    return mapArrays;
  }

  override addTo(known: ObjectTypes) {
    for (const type of [types.hashMap, types.linkedHashMap, types.identityMap, types.sortedMap, types.emptyMap])
      known.set(type, this as ObjectKind<unknown>);
    this.key.addTo(known);
    this.value.addTo(known);
  }

  accept(value: unknown): Map<K, V> | undefined {
    return value instanceof Map ? value : undefined;
  }

  writeContent(writer: ObjectWriter, map: Map<K, V>) {
    let entries = [...map];
    if (this.declared === types.sortedMap) {
      writer.writeObject(anything, null); // no ordering of its own
      entries = entries.sort(([a], [b]) => (a < b ? -1 : 1));
    }
    writer.writeInt(entries.length);
    for (const [key, value] of entries) {
      writer.writeObject(this.key, key);
      writer.writeObject(this.value, value);
    }
  }

  readContent(reader: ObjectReader, signature: string, id: number): Map<K, V> | undefined {
    const map = new Map<K, V>();
    switch (signature) {
      case types.emptyMap:
        return map;
      case types.linkedHashMap:
        reader.readBoolean();
        break;
      case types.sortedMap:
        reader.readObject(anything); // the ordering
        break;
      case types.hashMap:
      case types.identityMap:
        break;
      default:
        return undefined;
    }
    reader.keep(id, map);
    reader.repeat(() => map.set(reader.readObject(this.key) as K, reader.readObject(this.value) as V));
    return map;
  }
}

/* @__NO_SIDE_EFFECTS__ */
export function mapOf<K, V>(key: Element<K>, value: Element<V>): ObjectKind<Map<K, V>> {
  return new MapKind(types.hashMap, kindOf(key), kindOf(value));
}

/** A map that travels in the order of its keys. */
/* @__NO_SIDE_EFFECTS__ */
export function sortedMapOf<K, V>(key: Element<K>, value: Element<V>): ObjectKind<Map<K, V>> {
  return new MapKind(types.sortedMap, kindOf(key), kindOf(value));
}

class EitherKind<A, B> extends ObjectKind<A | B> {
  private readonly first: ObjectKind<A>;
  private readonly second: ObjectKind<B>;

  constructor(first: ObjectKind<A>, second: ObjectKind<B>) {
    super();
    this.first = first;
    this.second = second;
  }

  get declared(): string {
    return this.first.declared;
  }

  override arrays(): readonly string[] {
    return [...this.first.arrays(), ...this.second.arrays()];
  }

  override addTo(known: ObjectTypes) {
    this.first.addTo(known);
    this.second.addTo(known);
  }

  accept(value: unknown): A | B | undefined {
    return this.first.accept(value) ?? this.second.accept(value);
  }

  override identity(value: A | B): unknown {
    return this.kindFor(value).identity(value);
  }

  override signatureOf(value: A | B) {
    return this.kindFor(value).signatureOf(value);
  }

  writeContent(writer: ObjectWriter, value: A | B) {
    this.kindFor(value).writeContent(writer, value);
  }

  readContent(reader: ObjectReader, signature: string, id: number): A | B | undefined {
    return this.first.readContent(reader, signature, id) ?? this.second.readContent(reader, signature, id);
  }

  private kindFor(value: A | B): ObjectKind<A | B> {
    return (this.first.accept(value) === undefined ? this.second : this.first) as ObjectKind<A | B>;
  }
}

/** One of two kinds, such as a record and its subclass: `listOf(either(() => Event, () => OwnEvent))`. */
/* @__NO_SIDE_EFFECTS__ */
export function either<A, B>(first: Element<A>, second: Element<B>): ObjectKind<A | B> {
  return new EitherKind(kindOf(first), kindOf(second));
}

class AnythingKind extends ObjectKind<unknown> {
  readonly declared = "";

  override addTo(): void {}

  accept(value: unknown): unknown {
    return value;
  }

  writeContent() {
    throw new SerializationException("A value whose kind no table gives");
  }

  readContent(reader: ObjectReader, signature: string, id: number): unknown {
    return (
      listOf(anything).readContent(reader, signature, id) ??
      mapOf(anything, anything).readContent(reader, signature, id) ??
      reader.types.get(signature)?.readContent(reader, signature, id)
    );
  }
}

/** What the app only carries along: read whatever the service knows, never sent but as null. */
export const anything: ObjectKind<unknown> = /* @__PURE__ */ new AnythingKind();
