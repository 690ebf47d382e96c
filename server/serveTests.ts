import { createServer, type Server } from "node:http";
import type { AddressInfo } from "node:net";
import { afterAll, beforeAll } from "vitest";
import { Browser } from "./Browser";

/** Serves the tests of a file. Answers how to open a browser in one of its worlds. */
export function serveTests() {
  let server: Server;
  beforeAll(async () => {
    const { answer } = await import("./answer");
    server = createServer(answer);
    // Longer than a busy machine takes between two calls
    server.keepAliveTimeout = 60_000;
    await new Promise<void>((started) => server.listen(0, "127.0.0.1", started));
  }, 60_000);
  afterAll(() => void server.close());
  return (world: string, cookies = {}) =>
    new Browser(`http://127.0.0.1:${(server.address() as AddressInfo).port}/`, world, cookies);
}
