// Plain objects that notice when they are changed, so that nobody who changes one has to say so.
import { fromText, toText } from "./recordText";

/** What an object belongs to: an entry of a list, or the list itself. */
export interface Owner {
  /** Hears of a change before it happens, in a map also of the key. */
  changing(key?: unknown): void;
  /** The owner of what lies directly in it, when that is another one. */
  ownerOf?(value: object, key: unknown): Owner;
  /** What callers got of it, by what is kept. */
  readonly views: WeakMap<object, object>;
}

/** From what callers hold to what is kept. */
const sources = new WeakMap<object, { target: object; owner: Owner }>();

/** Dates and bytes are values: they are replaced, not changed. */
const isValue = (value: unknown): value is Date =>
  typeof value !== "object" || value === null || value instanceof Date || ArrayBuffer.isView(value);

/** The object as callers get it: always the same one for the same owner. */
export function watch<T>(value: T, owner: Owner): T {
  const target = value as object;
  const known = owner.views.get(target);
  if (known) return known as T;
  if (isValue(value) || sources.has(target)) return value;
  const view = new Proxy(target, target instanceof Map ? mapHandler(target, owner) : objectHandler(owner));
  owner.views.set(target, view);
  sources.set(view, { target, owner });
  return view as T;
}

const watchInside = (value: unknown, owner: Owner, key: unknown) =>
  isValue(value) ? value : watch(value, owner.ownerOf?.(value as object, key) ?? owner);

const objectHandler = (owner: Owner): ProxyHandler<object> => ({
  get: (target, key) => watchInside(Reflect.get(target, key), owner, key),
  set(target, key, value) {
    const kept = toKept(value, owner, key);
    if (!Object.is(Reflect.get(target, key), kept) || !Object.hasOwn(target, key)) {
      owner.changing();
      Reflect.set(target, key, kept);
    }
    return true;
  },
  deleteProperty(target, key) {
    owner.changing();
    return Reflect.deleteProperty(target, key);
  },
});

function mapHandler(map: Map<unknown, unknown>, owner: Owner): ProxyHandler<object> {
  const inside = (value: unknown, key: unknown) => watchInside(value, owner, key);
  function* entries(): Generator<[unknown, unknown]> {
    for (const [key, value] of map) yield [key, inside(value, key)];
  }
  const methods = {
    get: (key: unknown) => inside(map.get(key), key),
    has: (key: unknown) => map.has(key),
    set(key: unknown, value: unknown) {
      const kept = toKept(value, owner, key);
      if (!map.has(key) || map.get(key) !== kept) {
        owner.changing(key);
        map.set(key, kept);
      }
      return watch(map, owner);
    },
    delete(key: unknown) {
      if (map.has(key)) owner.changing(key);
      return map.delete(key);
    },
    clear() {
      for (const key of [...map.keys()]) methods.delete(key);
    },
    keys: () => map.keys(),
    entries,
    [Symbol.iterator]: entries,
    *values() {
      for (const [, value] of entries()) yield value;
    },
    forEach(step: (value: unknown, key: unknown, map: unknown) => void) {
      for (const [key, value] of entries()) step(value, key, watch(map, owner));
    },
  };
  return { get: (_, key) => (key in methods ? methods[key as keyof typeof methods] : Reflect.get(map, key, map)) };
}

/** What is kept of a new value: nothing in it may be a view, and what belongs to another entry is copied. */
function toKept(value: unknown, owner: Owner, key: unknown, seen = new Set<unknown>()): unknown {
  if (isValue(value)) return value;
  const source = sources.get(value as object);
  if (source) {
    const isOwn = source.owner === owner || source.owner === owner.ownerOf?.(source.target, key);
    return isOwn ? source.target : fromText(toText(source.target));
  }
  if (seen.has(value) || owner.views.has(value as object)) return value;
  seen.add(value);
  const inner = owner.ownerOf?.(value as object, key) ?? owner;
  if (value instanceof Map) {
    for (const [name, item] of value) {
      const kept = toKept(item, inner, name, seen);
      if (kept !== item) value.set(name, kept);
    }
  } else {
    const fields = value as Record<string, unknown>;
    for (const name of Object.keys(fields)) {
      const kept = toKept(fields[name], inner, name, seen);
      if (kept !== fields[name]) fields[name] = kept;
    }
  }
  return value;
}
