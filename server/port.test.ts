import { spawnSync } from "node:child_process";
import { createServer } from "node:http";
import type { AddressInfo } from "node:net";
import { expect, test } from "vitest";

test("a port that can't be had ends the server with one line that says why", async () => {
  const other = createServer();
  await new Promise<void>((started) => other.listen(0, "127.0.0.1", started));
  const taken = String((other.address() as AddressInfo).port);
  for (const [script, PORT, why] of [
    ["scripts/start.mjs", "abc", 'PORT is a number up to 65535, not "abc".'],
    ["node_modules/vite/bin/vite.js", "99999", 'PORT is a number up to 65535, not "99999".'],
    ["node_modules/vite/bin/vite.js", taken, `Port ${taken} is taken.`],
  ] as const) {
    const env = { ...process.env, PORT };
    // A developer's own server may run beside it
    const { status, stderr } = spawnSync("node", [script, "--bypass-lock"], { env, encoding: "utf8" });
    expect([status, stderr]).toEqual([1, `${why} Choose another one, such as PORT=8081\n`]);
  }
  other.close();
});
