// Finds imports that go up the house: `node scripts/rooms.mjs`, also a part of `npm test`.
import { readdirSync, readFileSync } from "node:fs";
import { dirname, join } from "node:path/posix";
import { pathToFileURL } from "node:url";

/** An area uses those of the lines above it, and none of its own line. */
const areas = [
  ["pay", "insurance", "xxgz", "help", "ssp", "version", "componets"],
  ["traff", "etc", "setting"],
  ["analyse", "preorder"],
  ["location"],
  ["hljs", "claim", "roadvideo", "xcjl"],
  ["user", "home"],
].map((line) => line.map((area) => `mobile/client/${area}/`));

const base = ["mobile/client/core/", "mobile/client/resources/", "mobile/shared/", "sdk/", "platform/"];

/** What each room may use beside itself. Where one lies in another, the inner one counts. */
const rooms = {
  "platform/": [],
  "sdk/": [],
  "mobile/shared/": ["sdk/"],
  "mobile/client/resources/": [],
  "mobile/client/core/": base,
  ...Object.fromEntries(areas.flatMap((line, i) => line.map((area) => [area, [...base, ...areas.slice(0, i).flat()]]))),
  // What the app draws on its maps, and nothing that knows a user
  "html/": [
    "platform/",
    "mobile/shared/",
    "mobile/client/resources/",
    "mobile/client/core/MapApi",
    "mobile/client/core/OverlayLayer",
    "mobile/client/core/ui/NavigationZoomControls",
    "mobile/client/core/ui/cleanHtml",
    "mobile/client/core/ui/openInfoWindow",
    "mobile/client/core/util/cityTime",
    "mobile/client/location/LocationUtil",
  ],
  // It signs a call as the app does, to make some itself
  "server/": ["mobile/shared/", "platform/", "mobile/client/core/RpcPayloadEncoder"],
  "server/device/": ["server/", ...base],
  "server/device/pieces/": [""],
  "mobile/client/": [""],
  "scripts/": [""],
  "tests/": [""],
};

const roomOf = (path) =>
  Object.keys(rooms)
    .filter((room) => path.startsWith(room))
    .sort((one, other) => other.length - one.length)[0];

const isScreen = (path) => /\/(Setup\w+|\w+View)$/.test(path);

/** Why a file may not import another; nothing where it may. Both are paths from the top folder. */
export function findFault(file, imported) {
  const room = roomOf(file);
  // All read the settings
  if (!room || !imported.includes("/") || imported.startsWith(room)) return;
  if (!rooms[room].some((allowed) => imported.startsWith(allowed))) return `${room} doesn't use that`;
  const isOfArea = (path) => areas.flat().includes(roomOf(path));
  if (isOfArea(file) && isOfArea(imported) && isScreen(imported)) return "go to another area's screen by its place";
}

function findFaults() {
  const folders = new Set(Object.keys(rooms).map((room) => room.split("/")[0]));
  const files = [...folders].flatMap((folder) =>
    readdirSync(folder, { recursive: true }).map((file) => join(folder, file.replaceAll("\\", "/"))),
  );
  return files.flatMap((file) => {
    if (!/\.(ts|mjs)$/.test(file)) return [];
    const imports = readFileSync(file, "utf8").matchAll(/\b(?:from|import)\s*\(?\s*"(\.[^"]+)"/g);
    return [...imports].flatMap(([, address]) => {
      const imported = join(dirname(file), address);
      const fault = findFault(file, imported);
      return fault ? `${file} imports ${imported}: ${fault}` : [];
    });
  });
}

if (import.meta.url === pathToFileURL(process.argv[1] ?? "").href) {
  const faults = findFaults();
  if (faults.length) console.error(faults.join("\n"));
  process.exit(faults.length ? 1 : 0);
}
