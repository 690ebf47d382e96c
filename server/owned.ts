import { keep, keepEach, type World } from "./World";

/** What belongs to one user each, and is looked for by its number, too: payments, questions, messages. */
export interface Owned<T> {
  /** A user's own, in the order in which they came. */
  of(world: World, userId: number | null | undefined): T[];
  find(world: World, id: string | number | null): T | undefined;
  add(world: World, item: T): void;
  /** Those of a user whose account is closed. */
  drop(world: World, userId: number | null): T[];
  /** Everybody's who has got the latest, for the desk. */
  all(world: World): T[];
}

/**
 * The same as `keepEach`, with a way from a thing's number to its owner. Nobody's is what a guest has left. All of them once
 * lay in one list, and the sample city's begin there.
 */
export function keepOwned<T extends object>(
  name: string,
  first: (world: World) => T[],
  idOf: (item: T) => string | number | null,
  ownerOf: (item: T, world: World) => number | null | undefined,
): Owned<T> {
  const formerOf = keep<T[]>(name, first);
  const listOf = keepEach<T[]>(name, () => []);
  const ownersOf = keep<Map<string | number, number>>(`${name} owners`, (world) => {
    const owners = new Map<string | number, number>();
    for (const item of formerOf(world).splice(0)) put(world, owners, item);
    return owners;
  });
  const put = (world: World, owners: Map<string | number, number>, item: T) => {
    const owner = ownerOf(item, world) ?? 0;
    listOf(world, owner).push(item);
    owners.set(idOf(item) ?? "", owner);
  };
  const of = (world: World, userId: number | null | undefined) => {
    ownersOf(world); // brings those that lay in the one list
    return listOf(world, userId ?? 0);
  };
  return {
    of,
    find(world, id) {
      const owner = ownersOf(world).get(id ?? "");
      return owner === undefined ? undefined : of(world, owner).find((item) => idOf(item) === id);
    },
    add: (world, item) => put(world, ownersOf(world), item),
    drop(world, userId) {
      const dropped = of(world, userId).splice(0);
      for (const item of dropped) ownersOf(world).delete(idOf(item) ?? "");
      return dropped;
    },
    all(world) {
      const latest = [...ownersOf(world).keys()].slice(-1000);
      return [...new Set(latest.map((id) => ownersOf(world).get(id)))].flatMap((owner) => [...of(world, owner)]);
    },
  };
}
