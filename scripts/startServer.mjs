import { spawn } from "node:child_process";
import { once } from "node:events";

/** Starts the built app as `npm start` does, with its city in this folder. */
export async function startServer(folder) {
  const server = spawn("node", ["scripts/start.mjs"], {
    env: { ...process.env, PORT: "0", DATA: folder },
    stdio: ["ignore", "pipe", "inherit"],
  });
  let said = "";
  while (!said.includes("http")) said += (await once(server.stdout, "data"))[0];
  const stop = async () => {
    server.kill();
    await once(server, "exit");
  };
  return { address: said.match(/http:\S+/)[0], stop };
}
