import { mkdtempSync, rmSync } from "node:fs";
import { createServer, get, type Server } from "node:http";
import type { AddressInfo } from "node:net";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterAll, beforeAll, beforeEach, expect, test, vi } from "vitest";
import { encode } from "../mobile/client/core/RpcPayloadEncoder";
import { TraffRemoteService } from "../mobile/shared/TraffRemoteService";
import { UserRemoteService } from "../mobile/shared/UserRemoteService";
import type { Service } from "../mobile/shared/wire";
import { startCall } from "../mobile/shared/wire/call";
import { transport } from "../settings.json";

const folder = mkdtempSync(join(tmpdir(), "world-"));
/** "123456", as the app sends it. */
const password = "E10ADC3949BA59ABBE56E057F20F883E";
let server: Server;
let address: string;

/** Starts the server, or starts it again. */
async function start() {
  server?.close();
  vi.resetModules();
  const { answer } = await import("./answer");
  server = createServer(answer);
  await new Promise<void>((started) => server.listen(0, "127.0.0.1", started));
  address = `http://127.0.0.1:${(server.address() as AddressInfo).port}/`;
}

beforeAll(() => {
  process.env.DATA = folder;
  return start();
});
afterAll(() => {
  server.close();
  rmSync(folder, { recursive: true });
});

/** A browser that keeps its cookie. */
class Browser {
  private cookie = "";

  async post(path: string, body: string) {
    const response = await fetch(address + path, { method: "POST", body, headers: { cookie: this.cookie } });
    this.cookie = response.headers.get("set-cookie")?.replace(/;.*/, "") ?? this.cookie;
    return response;
  }

  async call(service: Service, name: string, ...args: unknown[]) {
    const call = startCall(service, address, name, args);
    const response = await this.post(transport.remoteCallPathPrefix + service.endpoint, encode(call.payload));
    return response.status === 200 ? call.readAnswer(await response.text()) : response.status;
  }
}

let browser: Browser;
beforeEach(() => {
  browser = new Browser();
});

test("only signed calls are answered", async () => {
  const { payload } = startCall(UserRemoteService, address, "advise", ["收不到\r\n验证码|", "其他"]);
  const path = `${transport.remoteCallPathPrefix}user`;
  expect((await browser.post(path, encode(payload))).status).toBe(200);
  expect((await browser.post(path, encode(payload).toLowerCase())).status).toBe(403);
  expect((await browser.post(path, "")).status).toBe(403);
});

test("a login holds after the server was started again, for its own browser", async () => {
  await expect(browser.call(UserRemoteService, "login", "13800010086", "wrong", null)).rejects.toMatchObject({
    code: "L-W01",
  });
  await browser.call(UserRemoteService, "login", "13800010086", password, null);
  await browser.call(UserRemoteService, "modifyUserCity", "Dremmick");
  await start();
  expect(await browser.call(UserRemoteService, "current")).toMatchObject({ userName: "林小路", city: "Dremmick市" });
  expect(await new Browser().call(UserRemoteService, "current")).toBeNull();
  await browser.call(UserRemoteService, "unLogin");
  await expect(browser.call(UserRemoteService, "modifyJSZAndDABM", "", "", "")).rejects.toMatchObject({ code: "M-01" });
});

test("methods with one name are told apart by what they take", async () => {
  const all = await browser.call(TraffRemoteService, "getAddrssInfo");
  expect(all).toContain("市民广场自助厅");
  expect(await browser.call(TraffRemoteService, "getAddrssInfo", "9001")).toBe(all);
  expect(await browser.call(TraffRemoteService, "getAddrssInfo", "Dremmick市")).toBe("");
});

test("the device page's switches obey this machine's own pages alone", async () => {
  const { port } = new URL(address);
  const ask = (headers: Record<string, string>) =>
    new Promise((answered) => {
      get(`${address}device/state`, { headers }, (response) => answered(response.resume().statusCode));
    });
  expect(await ask({})).toBe(200);
  expect(await ask({ host: `localhost:${port}`, origin: `http://localhost:${port}` })).toBe(200);
  expect(await ask({ origin: "http://city.test" })).toBe(403);
  expect(await ask({ origin: "null" })).toBe(403);
  expect(await ask({ host: `city.test:${port}`, origin: `http://city.test:${port}` })).toBe(403);
});

test("a browser's next call of a method is answered as ordered, once", async () => {
  const order = (order: object) => browser.post("device/next-call", JSON.stringify(order));
  const ask = (from = browser) => from.call(UserRemoteService, "getCurrentDate").catch((error) => error);
  const today = await ask();
  await order({ method: "getCurrentDate", refusal: { code: "M-99", message: "忙" } });
  await order({ method: "getCurrentDate", reply: { status: 500, text: "//OK" } });
  await order({ method: "getCurrentDate", result: "2024-05-17" });
  expect(await browser.call(UserRemoteService, "current")).toBeNull();
  expect(await ask(new Browser())).toBe(today);
  expect(await ask()).toMatchObject({ code: "M-99", message: "忙" });
  expect(await ask()).toBe(500);
  expect(await ask()).toBe("2024-05-17");
  expect(await ask()).toBe(today);
});
