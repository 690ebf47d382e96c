import { mkdirSync, mkdtempSync, rmdirSync, rmSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterAll, beforeEach, expect, test, vi } from "vitest";
import { UUser } from "../mobile/shared/model/UUser";
import { toText } from "./recordText";

const folder = mkdtempSync(join(tmpdir(), "world-"));
afterAll(() => rmSync(folder, { recursive: true }));

/** The server's code, as it is after a reload. */
async function load() {
  vi.resetModules();
  return { ...(await import("./worlds")), ...(await import("./accounts")), ...(await import("./World")) };
}

beforeEach(() => {
  process.env.DATA = folder;
});

test("a world that was stored as one file is taken over once, as soon as it can be read", async () => {
  const file = `${folder}/world.json`;
  mkdirSync(file);
  const { worldOf, accountsOf, loginsOf, findAccount, nextId } = await load();
  expect(() => worldOf()).toThrow();
  rmdirSync(file);
  const user = UUser.of({ userId: 1001, phoneNo: "13900000000", userName: "旧友" });
  const logins = new Map([["session", 1001]]);
  writeFileSync(file, toText({ lastId: 4000, accounts: [{ user, password: "digest" }], logins, vehicles: [] }));
  const world = worldOf();
  expect(accountsOf(world).size).toBe(1);
  expect(loginsOf(world).get("session")).toBe(1001);
  expect(world.change(() => nextId(world))).toBeGreaterThan(4000);
  world.change(() => accountsOf(world).clear());

  const later = await load();
  expect(later.accountsOf(later.worldOf()).size).toBe(0);
  later.worldOf().change(() => later.startAfresh(later.worldOf()));
  expect(later.findAccount(later.worldOf(), "13800010086")?.user.userName).toBe("林小路");
  expect(findAccount(worldOf("test"), "13800010086")?.user.vehicles).toHaveLength(2);
});
