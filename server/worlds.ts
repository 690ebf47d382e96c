// The world that all browsers share lies in a file and outlives the server. A browser test has one of its own.
import { mkdirSync, readFileSync, renameSync, writeFileSync } from "node:fs";
import { firstDays } from "./areas";
import { dataFolder } from "./dataFolder";
import { settlePeople } from "./firstPeople";
import { fromText, toText } from "./recordText";
import type { World } from "./World";

const folder = dataFolder;
const file = `${folder}/world.json`;

const worlds = new Map<string, World>();
let stored = "";

/** The world with this name; the shared one has none. */
export function worldOf(name = "") {
  let world = worlds.get(name);
  if (!world) {
    world = name ? startAfresh({}) : load();
    worlds.set(name, world);
  }
  return world;
}

function load(): World {
  try {
    stored = readFileSync(file, "utf8");
  } catch {
    return startAfresh({});
  }
  try {
    return fromText(stored) as World;
  } catch (error) {
    renameSync(file, `${folder}/damaged.json`);
    console.error(`${file} could not be read and was put aside as damaged.json: ${error}`);
    return startAfresh({});
  }
}

/** Writes the shared world if a call has changed it. */
export function save() {
  const world = worlds.get("");
  const text = world && toText(world);
  if (!text || text === stored) return;
  mkdirSync(folder, { recursive: true });
  // A file is replaced as a whole or not at all
  writeFileSync(`${file}.new`, text);
  renameSync(`${file}.new`, file);
  stored = text;
}

/** Everything as on the first day. Nobody is logged in any more. */
export function startAfresh(world: World) {
  for (const name of Object.keys(world)) delete world[name];
  settlePeople(world);
  for (const happen of firstDays) happen(world);
  return world;
}
