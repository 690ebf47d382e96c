// The world that all browsers share lies in a folder and outlives the server. A browser test has one of its own, in memory.
import { firstDays } from "./areas";
import { dataFolder } from "./dataFolder";
import { settlePeople } from "./firstPeople";
import { takeTurn } from "./turns";
import { keep, World } from "./World";

/** The last that were asked for are kept: a test's is gone when a hundred others have begun since. */
const room = 100;
const worlds = new Map<string, World>();

/** The world with this name; the shared one has none. */
export function worldOf(name = "") {
  const world = worlds.get(name) ?? open(name);
  if (!name) {
    worlds.set(name, world);
    return world;
  }
  worlds.delete(name);
  worlds.set(name, world);
  const [oldest] = [...worlds.keys()].filter(Boolean);
  if (worlds.size > room && oldest) {
    worlds.get(oldest)?.close();
    worlds.delete(oldest);
  }
  return world;
}

/** The same for a call. A city takes a moment to begin. */
export async function begin(name = "") {
  if (worlds.has(name)) return;
  await takeTurn();
  worldOf(name);
}

/** The names of what has happened since the first day; see `firstDay`. */
const pastOf = keep<Map<string, true>>("past", () => new Map());

function open(name: string) {
  const world = new World(name ? undefined : dataFolder);
  world.change(() => live(world));
  return world;
}

/** What the server has learnt to know since this world was stored happens now. */
function live(world: World) {
  for (const [name, happen] of [["people", settlePeople] as const, ...firstDays]) {
    if (pastOf(world).has(name)) continue;
    happen(world);
    pastOf(world).set(name, true);
  }
}

/** Everything as on the first day. Nobody is logged in any more. */
export function startAfresh(world: World) {
  world.clear();
  live(world);
}
