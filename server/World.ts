/** All that the server knows: lists by name, each declared by `keep` where it is used. */
export type World = Record<string, unknown>;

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
  <T extends object[] | Map<string | number, unknown>>(name: string, first: (world: World) => T) =>
  (world: World): T => {
    world[name] ??= first(world);
    return world[name] as T;
  };

const numbersOf = keep("numbers", ({ lastId = 1000 }) => new Map([["lastId", lastId as number]]));

/** A number that nothing else in this world has. */
export function nextId(world: World) {
  const numbers = numbersOf(world);
  const id = (numbers.get("lastId") ?? 0) + 1;
  numbers.set("lastId", id);
  return id;
}
