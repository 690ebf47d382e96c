import { keep, keepEach, type World } from "./World";

/** What belongs to one user each, and is looked for by its number, too: payments, questions, messages. */
export interface Owned<T> {
  /** A user's own, in the order in which they came. */
  of(world: World, userId: number | null | undefined): T[];
  find(world: World, name: Name): T | undefined;
  add(world: World, item: T): void;
  /** For values that change by what it is found. */
  change(world: World, item: T, values: Partial<T>): void;
  /** Those of a user whose account is closed. */
  drop(world: World, userId: number | null): T[];
  /** All that the owners of the latest ones have, for the desk. */
  all(world: World): T[];
}

/** A number, or whatever else only one has. */
type Name = string | number | null;

/**
 * The same as `keepEach`, with a way from a thing's names to its owner. Nobody's is what a guest has left. `first` gives
 * everybody's.
 */
export function keepOwned<T extends object>(
  name: string,
  first: (world: World) => T[],
  namesOf: (item: T) => Name[],
  ownerOf: (item: T, world: World) => number | null | undefined,
): Owned<T> {
  const listOf = keepEach<T[]>(name, () => []);
  const ownersOf = keep<Map<string | number, number>>(`${name} owners`, (world) => {
    const owners = new Map<string | number, number>();
    for (const item of first(world)) put(world, owners, item);
    return owners;
  });
  const enter = (owners: Map<string | number, number>, item: T, owner: number) => {
    for (const name of namesOf(item)) owners.set(name ?? "", owner);
  };
  const strike = (world: World, item: T) => {
    for (const name of namesOf(item)) ownersOf(world).delete(name ?? "");
  };
  const put = (world: World, owners: Map<string | number, number>, item: T) => {
    const owner = ownerOf(item, world) ?? 0;
    listOf(world, owner).push(item);
    enter(owners, item, owner);
  };
  const of = (world: World, userId: number | null | undefined) => {
    ownersOf(world); // brings the first ones
    return listOf(world, userId ?? 0);
  };
  return {
    of,
    find(world, name) {
      const owner = ownersOf(world).get(name ?? "");
      return owner === undefined ? undefined : of(world, owner).find((item) => namesOf(item).includes(name));
    },
    add: (world, item) => put(world, ownersOf(world), item),
    change(world, item, values) {
      strike(world, item);
      Object.assign(item, values);
      enter(ownersOf(world), item, ownerOf(item, world) ?? 0);
    },
    drop(world, userId) {
      const dropped = of(world, userId).splice(0);
      for (const item of dropped) strike(world, item);
      return dropped;
    },
    all(world) {
      const latest = [...ownersOf(world).keys()].slice(-1000);
      return [...new Set(latest.map((name) => ownersOf(world).get(name)))].flatMap((owner) => [...of(world, owner)]);
    },
  };
}
