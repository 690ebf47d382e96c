import { mkdirSync, readdirSync, rmSync, statSync, writeFileSync } from "node:fs";
import { beforeEach, expect, test, vi } from "vitest";
import { UUser } from "../mobile/shared/model/UUser";
import { UUserVehicleInfo } from "../mobile/shared/model/UUserVehicleInfo";
import { makeCityFolder } from "./cityFolder";
import { deleteFile, keepFile } from "./files";
import { Storage } from "./Storage";
import { keep, keepEach, World } from "./World";

interface Drive {
  id: number;
  points: { speed: number }[];
  /** Another place for the same points. */
  best?: { speed: number } | undefined;
}

const drivesOf = keep<Drive[]>("drives", () => [{ id: 0, points: [] }]);
const usersOf = keep<Map<string, UUser>>("users", () => new Map());

let folder: string;
beforeEach(() => {
  folder = makeCityFolder();
});

/** What a server finds that starts now. */
function stored() {
  const world = new World(folder);
  return { drives: drivesOf(world), users: usersOf(world) };
}

/** Numbers below a limit, in no order but the same in every run. */
const chances = (seed: number) => {
  let random = seed;
  return (limit: number) => {
    random = (random * 48271) % 2147483647;
    return random % limit;
  };
};

test("whatever a call changes is stored as it then is", () => {
  const world = new World(folder);
  const below = chances(1);
  const drive = () => ({ id: below(1e9), points: [{ speed: below(90) }] });
  const any = (drives: Drive[]) => drives[below(drives.length)];
  const steps: ((drives: Drive[]) => unknown)[] = [
    (drives) => drives.push(drive(), drive()),
    (drives) => drives.unshift(drive()),
    (drives) => drives.splice(below(drives.length), below(3), drive()),
    (drives) => drives.shift(),
    (drives) => drives.sort((a, b) => a.id - b.id),
    (drives) => drives.reverse(),
    (drives) => any(drives)?.points.push({ speed: below(90) }),
    (drives) => Object.assign(any(drives) ?? {}, { best: any(drives)?.points[0] }),
    (drives) => {
      for (const drive of drives) drive.points = drive.points.filter(({ speed }) => speed > 20);
    },
    (drives) => delete any(drives)?.best,
    (drives) => drives.push(any(drives) ?? drive()),
  ];
  for (let round = 0; round < 400; round++) {
    world.change(() => steps[below(steps.length)]?.(drivesOf(world)));
    if (round % 10 === 0) expect(stored().drives).toEqual(drivesOf(world));
  }
  expect(drivesOf(world).length).toBeGreaterThan(10);
});

test("a call that fails has changed nothing of a list or a map, whatever came before", () => {
  let world = new World(folder);
  const below = chances(7);
  const countsOf = keep<Map<string, { count: number }>>("counts", () => new Map([["0", { count: 0 }]]));
  const steps: ((drives: Drive[], counts: Map<string, { count: number }>) => unknown)[] = [
    (drives) => drives.push({ id: below(1e9), points: [{ speed: 1 }] }),
    (drives) => drives.splice(below(drives.length), 1),
    (drives) => drives.reverse(),
    (drives) => drives[below(drives.length)]?.points.push({ speed: below(90) }),
    (_, counts) => counts.set(String(below(30)), { count: below(9) }),
    (_, counts) => counts.delete(String(below(30))),
    (_, counts) => {
      // As in any map, it stands at the end then
      const key = String(below(30));
      counts.delete(key);
      counts.set(key, { count: below(9) });
    },
    (_, counts) => Object.assign(counts.get(String(below(30))) ?? {}, { count: below(9) }),
    (_, counts) => counts.size,
  ];
  for (let round = 0; round < 600; round++) {
    const fails = below(2) === 0;
    const call = () => {
      for (let step = 0; step < 3; step++) steps[below(steps.length)]?.(drivesOf(world), countsOf(world));
      if (fails) throw new Error("No");
    };
    if (fails) expect(() => world.change(call)).toThrow("No");
    else world.change(call);
    if (round % 10 > 0) continue;
    const later = new World(folder);
    expect([...countsOf(world)]).toEqual([...countsOf(later)]);
    expect(drivesOf(world)).toEqual(drivesOf(later));
    world = new World(folder);
  }
});

test("what each of many has is as he left it, also once it has made room for others' in memory", () => {
  const world = new World(folder);
  const ownOf = keepEach<Drive[]>("own", () => []);
  const write = (owner: number) => ownOf(world, owner).push({ id: owner, points: [] });
  for (let start = 0; start < 6000; start += 2000)
    world.change(() => Array.from({ length: 2000 }, (_, i) => write(start + i)));
  world.change(() => write(7));
  expect(ownOf(new World(folder), 7)).toEqual([7, 7].map((id) => ({ id, points: [] })));
});

test("records in maps keep their class, and what stands in two places of one stays one", () => {
  const world = new World(folder);
  world.change(() => {
    const car = UUserVehicleInfo.of({ hphm: "特A8K356" });
    usersOf(world).set("a", UUser.of({ vehicles: [car], currentVehicle: car }));
    usersOf(world).set("b", UUser.of({}));
  });
  const { users } = stored();
  const user = users.get("a") as UUser;
  expect(user).toBeInstanceOf(UUser);
  expect(user.currentVehicle).toBe(user.vehicles?.[0]);
  // What another entry is given is its own
  world.change(() => {
    const car = usersOf(world).get("a")?.currentVehicle as UUserVehicleInfo;
    Object.assign(usersOf(world).get("b") as UUser, { currentVehicle: car });
    car.hphm = "特A5R721";
    usersOf(world).delete("c");
  });
  expect([...stored().users.values()].map(({ currentVehicle }) => currentVehicle?.hphm)).toEqual([
    "特A5R721",
    "特A8K356",
  ]);
  world.change(() => usersOf(world).delete("a"));
  expect([...stored().users.keys()]).toEqual(["b"]);
});

test("what a call has set to null is null, also when it then reads the whole map", () => {
  const namesOf = keep("names", () => new Map<number, string | null>([[1, "林小路"]]));
  const before = new World(folder);
  before.change(() => namesOf(before));
  const world = new World(folder);
  expect(world.change(() => [...namesOf(world).set(1, null)])).toEqual([[1, null]]);
});

test("a call that fails has changed nothing", () => {
  const world = new World(folder);
  world.change(() => drivesOf(world).push({ id: 1, points: [{ speed: 50 }] }));
  const spoil = () => {
    const [, drive] = drivesOf(world);
    drive?.points.push({ speed: 70 });
    drivesOf(world).shift();
    usersOf(world).set("a", UUser.of({}));
    throw new Error("No");
  };
  expect(() => world.change(spoil)).toThrow("No");
  expect(drivesOf(world)).toEqual([
    { id: 0, points: [] },
    { id: 1, points: [{ speed: 50 }] },
  ]);
  expect(usersOf(world).size).toBe(0);
  expect(stored().drives).toEqual(drivesOf(world));
});

test("what happens after a while is stored too", async () => {
  const world = new World(folder);
  setTimeout(() => drivesOf(world).push({ id: 1, points: [] }));
  await vi.waitFor(() => expect(stored().drives).toHaveLength(2));
});

test("what fails later is told to the log, changes nothing and ends nothing", async () => {
  const log = vi.spyOn(console, "error").mockImplementation(() => {});
  const world = new World(folder);
  const spoil = () => {
    drivesOf(world).push({ id: 1, points: [] });
    throw new Error("No");
  };
  world.later(0, spoil);
  world.afterwards(spoil);
  await vi.waitFor(() => expect(log).toHaveBeenCalledTimes(2));
  expect(drivesOf(world)).toHaveLength(1);
  const closed = new World();
  closed.later(0, spoil);
  closed.close();
  await new Promise((resolve) => setTimeout(resolve, 5));
  expect(log).toHaveBeenCalledTimes(2);
  log.mockRestore();
});

test("files follow the call that keeps or deletes them", () => {
  const world = new World(folder);
  const files = () => readdirSync(`${folder}/files`).length;
  const kept = world.change(() => keepFile(world, "AAAA"));
  const fail = (work: () => void) =>
    expect(() =>
      world.change(() => {
        work();
        throw new Error("No");
      }),
    ).toThrow("No");
  fail(() => deleteFile(world, kept));
  fail(() => void keepFile(world, "AAAA"));
  expect(files()).toBe(1);
  world.change(() => deleteFile(world, kept));
  expect(files()).toBe(0);
});

// Windows has rights of another kind
test.skipIf(process.platform === "win32")("nobody else on the machine reads the city", () => {
  const city = `${folder}/new`;
  new World(city).change(() => {});
  const world = new World(city);
  world.change(() => keepFile(world, "AAAA"));
  const rightsOf = (path: string) => (statSync(`${city}/${path}`).mode & 0o777).toString(8);
  expect(["", "files", ...readdirSync(city).filter((name) => name !== "files")].map(rightsOf)).toEqual([
    "700",
    "700",
    ...readdirSync(city).flatMap((name) => (name === "files" ? [] : ["600"])),
  ]);
});

test("a city that can't be read or written says why, and only a damaged one is to be removed", () => {
  writeFileSync(`${folder}/city.db`, "no database".repeat(500));
  expect(() => new World(folder)).toThrow(/is damaged.*Remove it/);
  rmSync(`${folder}/city.db`);
  mkdirSync(`${folder}/city.db`);
  expect(() => new World(folder)).toThrow(/can't be opened.*needs the right/);
});

test("a full disk is told as such, and what is stored next is stored", () => {
  const storage = new Storage();
  const row = (text: string) => [{ name: "a", isMap: false, removed: [], written: [{ place: 1, key: null, text }] }];
  Reflect.get(storage, "database").prepare("PRAGMA max_page_count = 20").get();
  expect(() => storage.write(row("x".repeat(1_000_000)), false)).toThrow("full");
  storage.write(row("x"), false);
  expect(storage.read("a")).toHaveLength(1);
});
