// The server of `npm start`: the app, its pages and the remote services from one address.
import { readdirSync, readFileSync, statSync } from "node:fs";
import { createServer } from "node:http";
import type { AddressInfo } from "node:net";
import { addPhone, withoutPhone } from "./addPhone";
import { answer } from "./answer";
import { BuiltPage } from "./BuiltPage";
import { contentPolicy } from "./contentPolicy";
import { complain } from "./log";
import { port, refusePort } from "./port";
import { worldOf } from "./worlds";

try {
  worldOf();
} catch (error) {
  console.error((error as Error).message);
  process.exit(1);
}

const pages = new Map<string, BuiltPage>();
for (const folder of ["../client/", "../pages/"]) {
  const root = new URL(folder, import.meta.url);
  for (const entry of readdirSync(root, { recursive: true, encoding: "utf8" })) {
    const file = entry.replaceAll("\\", "/");
    if (statSync(new URL(file, root)).isFile())
      pages.set(`/${file}`, new BuiltPage(file, readFileSync(new URL(file, root))));
  }
}
const start = readFileSync(new URL("../client/index.html", import.meta.url), "utf8");
const startPage = (page: string) =>
  new BuiltPage("index.html", page, { "Content-Security-Policy": contentPolicy(page) });
for (const address of ["/", "/index.html"]) pages.set(address, startPage(addPhone(start)));
pages.set(withoutPhone, startPage(start));

const server = createServer(async (request, response) => {
  try {
    if (await answer(request, response)) return;
    const { url = "/" } = request;
    const page = pages.get(url) ?? pages.get(url.replace(/\?.*/, ""));
    if (page) await page.send(request, response);
    else response.writeHead(404, { "Content-Type": "text/plain" }).end("There is no such page.");
  } catch (error) {
    complain(error);
    // Not to be able to store the city, for example, shows only after the answer
    if (!response.headersSent) response.writeHead(500);
    response.end();
  }
});

server.on("error", refusePort);
// Room for two thousand phones that come at once. Each keeps its connection while it waits for its turn
server.keepAliveTimeout = 60_000;
server.listen(port, "127.0.0.1", 4096, () => {
  const address = `http://127.0.0.1:${(server.address() as AddressInfo).port}/`;
  console.log(`The app: ${address}\nThe app with a phone's keys and switches: ${address}device`);
});
