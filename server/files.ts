// Photos, sounds and films lie as files beside the rest of the city.
import { randomUUID } from "node:crypto";
import { existsSync, mkdirSync, readdirSync, rmSync, writeFileSync } from "node:fs";
import { readFile } from "node:fs/promises";
import type { Download } from "./area";
import type { World } from "./World";

/** What can be kept, by the ending of its name. Nothing of it can run in a page. */
const types = {
  jpg: "image/jpeg",
  png: "image/png",
  mp3: "audio/mpeg",
  amr: "audio/amr",
  wav: "audio/wav",
  mp4: "video/mp4",
  webm: "video/webm",
};

/** None where the name isn't one that `keepFile` gives. */
function endingOf(name: string) {
  const [, ending = ""] = /^[\da-f-]{36}\.(\w+)$/.exec(name) ?? [];
  return ending in types ? (ending as keyof typeof types) : undefined;
}

/**
 * Keeps a photo, sound or film and gives its address, "files/….jpg". Nobody can guess it: who has it may look. Texts are
 * Base64, as forms carry photos.
 */
export function keepFile(world: World, content: Uint8Array | string, ending: keyof typeof types = "jpg") {
  const { folder, files } = world;
  const name = `${randomUUID()}.${ending}`;
  // Nobody knows it when the call fails
  world.atEnd("failed", () => removeFile(world, name));
  const bytes = typeof content === "string" ? Buffer.from(content, "base64") : content;
  if (folder === undefined) {
    files.set(name, bytes);
  } else {
    mkdirSync(`${folder}/files`, { recursive: true, mode: 0o700 });
    writeFileSync(`${folder}/files/${name}`, bytes);
  }
  return `files/${name}`;
}

/** Ends an address that `keepFile` gave, once nothing leads there any more. */
export const deleteFile = (world: World, address: string) =>
  world.atEnd("stored", () => removeFile(world, address.replace(/.*\//, "")));

/** Ends all addresses that have been given until now. */
export function deleteFiles(world: World) {
  const folder = `${world.folder}/files`;
  const stored = world.folder !== undefined && existsSync(folder) ? readdirSync(folder) : [];
  for (const name of [...world.files.keys(), ...stored]) if (endingOf(name)) deleteFile(world, name);
}

function removeFile({ folder, files }: World, name: string) {
  files.delete(name);
  if (folder !== undefined) rmSync(`${folder}/files/${name}`, { force: true });
}

/** What lies at such an address, whose last part is enough. */
export async function findFile({ folder, files }: World, address: string): Promise<Download | undefined> {
  const name = address.replace(/.*\//, "");
  const ending = endingOf(name);
  if (!ending) return undefined;
  const content = files.get(name) ?? (await readFile(`${folder}/files/${name}`).catch(() => undefined));
  return content && { type: types[ending], content };
}
