import { createServer } from "node:http";
import type { AddressInfo } from "node:net";
import { afterAll, beforeAll } from "vitest";
import { Browser } from "./Browser";

/** Starts the server for a test. */
export async function serve() {
  const { answer } = await import("./answer");
  // However long a busy machine takes for a call, or between two
  const server = createServer({ headersTimeout: 0, requestTimeout: 0, keepAliveTimeout: 0 }, answer);
  await new Promise<void>((started) => server.listen(0, "127.0.0.1", started));
  const { port } = server.address() as AddressInfo;
  return { address: `http://127.0.0.1:${port}/`, stop: () => void server.close() };
}

/** Serves the tests of a file. Answers how to open a browser in one of its worlds. */
export function serveTests() {
  let server: Awaited<ReturnType<typeof serve>>;
  beforeAll(async () => {
    server = await serve();
  });
  afterAll(() => server.stop());
  return (world: string, cookies = {}) => new Browser(server.address, world, cookies);
}
