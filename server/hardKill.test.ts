// `KILLS=80 npx vitest run server/hardKill.test.ts` takes its time.
import { type ChildProcess, spawn } from "node:child_process";
import { once } from "node:events";
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from "node:fs";
import { resolve } from "node:path";
import { setTimeout as wait } from "node:timers/promises";
import { build } from "vite";
import { afterAll, beforeAll, expect, test } from "vitest";
import { TraffRemoteService } from "../mobile/shared/TraffRemoteService";
import { UserRemoteService } from "../mobile/shared/UserRemoteService";
import { Browser } from "./Browser";

const kills = Number(process.env.KILLS ?? 4);
let folder: string;
let server: ChildProcess | undefined;

beforeAll(async () => {
  mkdirSync("dist", { recursive: true });
  folder = resolve(mkdtempSync("dist/kill-"));
  await build({ configFile: false, logLevel: "warn", build: { ssr: "server/answer.ts", outDir: folder } });
  writeFileSync(
    `${folder}/serve.js`,
    `import { createServer } from "node:http";
    import { answer } from "./answer.js";
    const server = createServer(answer).listen(0, "127.0.0.1", () => console.log(server.address().port));
    // When the test is killed itself
    process.stdin.on("end", () => process.exit()).resume();`,
  );
});

afterAll(() => {
  server?.kill("SIGKILL");
  rmSync(folder, { recursive: true });
});

async function start() {
  server = spawn("node", [`${folder}/serve.js`], {
    env: { ...process.env, DATA: `${folder}/data` },
    stdio: ["pipe", "pipe", "inherit"],
  });
  const [port] = await once(server.stdout as NodeJS.ReadableStream, "data");
  return `http://127.0.0.1:${String(port).trim()}/`;
}

test("whoever was told that he is registered still is after the server was killed", {
  timeout: kills * 150_000,
}, async () => {
  const registered: string[] = [];
  let next = 13900000000;
  for (let kill = 0; kill < kills; kill++) {
    const address = await start();
    const register = async () => {
      for (;;) {
        const phoneNo = String(next++);
        const browser = new Browser(address);
        await browser.call(TraffRemoteService, "getVerificationCode", phoneNo, "REGISTER");
        const { codes } = (await (await browser.get("device/state")).json()) as { codes: [string, string][] };
        await browser.call(UserRemoteService, "checkCode", phoneNo, new Map(codes).get(phoneNo));
        await browser.call(UserRemoteService, "register", phoneNo, "secret");
        registered.push(phoneNo);
      }
    };
    const phones = Array.from({ length: 8 }, register);
    // In the middle of some, also on a slow machine
    const enough = registered.length + 5 + ((kill * 17) % 40);
    while (registered.length < enough) await wait(1);
    server?.kill("SIGKILL");
    await Promise.allSettled(phones);
  }
  const address = await start();
  const lost: string[] = [];
  for (const phoneNo of registered) {
    await new Browser(address)
      .call(UserRemoteService, "login", phoneNo, "secret", null)
      .catch(() => lost.push(phoneNo));
  }
  expect(lost).toEqual([]);
});
