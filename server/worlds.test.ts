import { readdirSync, writeFileSync } from "node:fs";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { makeCityFolder } from "./cityFolder";

let folder: string;
beforeEach(() => {
  folder = makeCityFolder();
  process.env.DATA = folder;
});
afterEach(() => {
  vi.restoreAllMocks();
});

/** The shared city, as a server finds it that starts now. */
async function start() {
  vi.resetModules();
  const { worldOf, startAfresh } = await import("./worlds");
  const { accountsOf, addAccount, findAccount } = await import("./accounts");
  const { keepFile } = await import("./files");
  const world = worldOf();
  return {
    /** Somebody comes, and leaves a photo. */
    settle: () =>
      world.change(() => {
        addAccount(world, "13900000000", "digest");
        keepFile(world, "AAAA");
      }),
    goBack: () => world.change(() => startAfresh(world)),
    residents: () => accountsOf(world).size,
    knows: (phoneNo: string) => findAccount(world, phoneNo) !== undefined,
  };
}

const countPhotos = () => readdirSync(`${folder}/files`).filter((name) => name.endsWith(".jpg")).length;

test.each([
  ["from before there were versions", 0],
  ["of a newer server", 1000],
])("a city %s begins afresh and says so, one of the same version stays", async (_, version) => {
  const said = vi.spyOn(console, "log").mockImplementation(() => {});
  const first = await start();
  const residents = first.residents();
  first.settle();
  writeFileSync(`${folder}/files/notes.txt`, "not the city's");
  const same = await start();
  expect([same.knows("13900000000"), same.residents(), countPhotos()]).toEqual([true, residents + 1, 1]);
  expect(said).not.toHaveBeenCalled();

  globalThis.openDatabases?.get(`${folder}/city.db`)?.exec(`PRAGMA user_version = ${version}`);
  const other = await start();
  expect([other.knows("13900000000"), other.residents(), countPhotos()]).toEqual([false, residents, 0]);
  expect(other.knows("13800010086")).toBe(true);
  expect(readdirSync(`${folder}/files`)).toEqual(["notes.txt"]);
  expect(said.mock.calls).toEqual([[expect.stringContaining("another version")]]);
  other.settle();
  expect((await start()).knows("13900000000")).toBe(true);
  expect(said).toHaveBeenCalledTimes(1);
});

test("back on the first day, the city has its first people and nobody's photos", async () => {
  const city = await start();
  const residents = city.residents();
  city.settle();
  city.goBack();
  expect([city.residents(), countPhotos()]).toEqual([residents, 0]);
  expect((await start()).residents()).toBe(residents);
});
