import { request } from "node:http";
import { afterAll, beforeAll, beforeEach, expect, test, vi } from "vitest";
import { encode } from "../mobile/client/core/RpcPayloadEncoder";
import { NewServiceInfoRequest } from "../mobile/shared/model/NewServiceInfoRequest";
import { QuerySurveilRequest } from "../mobile/shared/model/QuerySurveilRequest";
import { ReadStatus } from "../mobile/shared/model/ReadStatus";
import type { UPushMessage } from "../mobile/shared/model/UPushMessage";
import type { UUser } from "../mobile/shared/model/UUser";
import { encodeForm } from "../mobile/shared/postForm";
import { TraffRemoteService } from "../mobile/shared/TraffRemoteService";
import { UserRemoteService } from "../mobile/shared/UserRemoteService";
import { startCall } from "../mobile/shared/wire/call";
import { transport } from "../settings.json";
import { Browser } from "./Browser";
import { makeCityFolder } from "./cityFolder";
import { serve } from "./serveTests";
import { readSigned } from "./signature";

let server: Awaited<ReturnType<typeof serve>> | undefined;
let address: string;

/** Starts the server, or starts it again. */
async function start() {
  server?.stop();
  vi.resetModules();
  server = await serve();
  address = server.address;
}

beforeAll(() => {
  process.env.DATA = makeCityFolder();
  return start();
});
afterAll(() => server?.stop());

let browser: Browser;
beforeEach(() => {
  browser = new Browser(address);
});

test("only signed calls are answered", async () => {
  const { payload } = startCall(UserRemoteService, address, "advise", ["收不到\r\n验证码|", "其他"]);
  const path = `${transport.remoteCallPathPrefix}user`;
  expect((await browser.post(path, encode(payload, ""))).status).toBe(200);
  expect((await browser.post(path, encode(payload, "").toLowerCase())).status).toBe(403);
  expect((await browser.post(path, "")).status).toBe(403);
});

test("a login holds after the server was started again, for its own browser", async () => {
  await expect(browser.call(UserRemoteService, "login", "13800010086", "wrong", null)).rejects.toMatchObject({
    code: "L-W01",
  });
  await browser.logIn("13800010086");
  await browser.call(UserRemoteService, "modifyUserCity", "Dremmick");
  await start();
  browser.address = address;
  expect(await browser.call(UserRemoteService, "current")).toMatchObject({ userName: "林小路", city: "Dremmick市" });
  expect(await new Browser(address).call(UserRemoteService, "current")).toBeNull();
  await browser.call(UserRemoteService, "unLogin");
  await expect(browser.call(UserRemoteService, "modifyJSZAndDABM", "", "", "")).rejects.toMatchObject({ code: "M-01" });
});

test("methods with one name are told apart by what they take", async () => {
  const all = await browser.call(TraffRemoteService, "getAddrssInfo");
  expect(all).toContain("市民广场自助厅");
  expect(await browser.call(TraffRemoteService, "getAddrssInfo", "9001")).toBe(all);
  expect(await browser.call(TraffRemoteService, "getAddrssInfo", "Dremmick市")).toBe("");
});

test.each([
  ["the device page's switches", "device/state", ""],
  [
    "remote calls",
    `${transport.remoteCallPathPrefix}user`,
    encode(startCall(UserRemoteService, "", "current", []).payload, ""),
  ],
])("%s obey the server's own pages alone", async (_title, path, body) => {
  const { port } = new URL(address);
  const ask = (headers: Record<string, string>) =>
    new Promise((answered) => {
      request(address + path, { method: "POST", headers }, (response) => answered(response.resume().statusCode)).end(
        body,
      );
    });
  expect(await ask({})).toBe(200);
  expect(await ask({ host: `localhost:${port}`, origin: `http://localhost:${port}` })).toBe(200);
  expect(await ask({ origin: "http://127.0.0.1:1" })).toBe(403);
  expect(await ask({ origin: "http://city.test" })).toBe(403);
  expect(await ask({ origin: "null" })).toBe(403);
  expect(await ask({ host: `city.test:${port}`, origin: `http://city.test:${port}` })).toBe(403);
});

test("three photos are taken, more is refused, and neither holds up the others", async () => {
  const path = `${transport.remoteCallPathPrefix}user`;
  // 2048 × 1152 pixels full of detail, as text
  const photos = "/9j+".repeat(3 * 2 ** 19);
  const { payload } = startCall(UserRemoteService, address, "checkCode", [photos, ""]);
  const body = encode(payload, "");
  const start = process.cpuUsage();
  expect(readSigned(Buffer.from(body))).toBe(payload);
  expect(process.cpuUsage(start).user / 1000).toBeLessThan(3000);
  expect((await browser.post(path, body)).status).toBe(200);
  expect((await browser.post(path, "|".repeat(17 * 2 ** 20))).status).toBe(413);
  expect((await browser.post("device/next-call", " ".repeat(17 * 2 ** 20))).status).toBe(413);
  expect(await browser.call(UserRemoteService, "current")).toBeNull();
});

test("what was meant for one user never reaches another who has logged in since", async () => {
  const { userId } = await browser.logIn("13800010002");
  const addLicence = (phoneNo: string) =>
    browser.call(UserRemoteService, "modifyJSZAndDABM", phoneNo, "900101199001010004", "900100999999");
  const askNews = (userId: number | null) =>
    browser.call(UserRemoteService, "getServiceInfosV2", NewServiceInfoRequest.of({ userId, city: "Varnholt市" }));
  await expect(addLicence("13800010001")).rejects.toMatchObject({ code: "M-01" });
  await expect(askNews(Number(userId) + 1)).rejects.toMatchObject({ code: "M-01" });
  expect(await browser.call(UserRemoteService, "current")).toMatchObject({ jszh: null, dabh: null });
  expect(await addLicence("13800010002")).toBe("0000");
  expect(await askNews(userId)).toHaveLength(1);
});

test("what was read on one phone is read on all, and what was deleted is gone", async () => {
  const phones = [new Browser(address), new Browser(address)] as const;
  for (const phone of phones) await phone.logIn("13800010086");
  const ask = async (phone: Browser, ...what: unknown[]) =>
    ((await phone.call(UserRemoteService, "getPushMessage", ...what)) as UPushMessage[]).map(({ pushId }) => pushId);
  const [newest, second, ...others] = await ask(phones[0], 0, 0, ReadStatus.未读, -1);
  await phones[0].call(UserRemoteService, "updateMessageReadStatus", [String(newest)], ReadStatus.已读);
  await phones[0].call(UserRemoteService, "updateMessageReadStatus", [String(second)], ReadStatus.已删除);
  expect(await ask(phones[1], 0, 0, ReadStatus.未读, -1)).toEqual(others);
  expect(await ask(phones[1], 0, 5, ReadStatus.已读, -1)).toContain(newest);
  expect(await ask(phones[1], 0, 0, ReadStatus.全部消息, -1)).not.toContain(second);
  expect(await phones[1].call(UserRemoteService, "current")).toMatchObject({ unreadMsgCount: others.length });
});

test("only who knows a car's identification number learns about it and its owner", async () => {
  await browser.logIn("13800010002");
  const add = async (clsbdh: string | null) => {
    const request = QuerySurveilRequest.of({ hphm: "特A8K356", hpzl: "02", clsbdh });
    return ((await browser.call(TraffRemoteService, "addUserVeh", request)) as UUser).vehicles;
  };
  const unknown = { hphm: "特A8K356", registerDate: null, ownerJszh: null };
  expect(await add(null)).toMatchObject([{ ...unknown, clsbdh: null }]);
  for (const wrong of ["2356", "012357"]) await expect(add(wrong)).rejects.toThrow("车牌号码与车辆识别代码不符");
  expect(await add("12356")).toMatchObject([{ clsbdh: "LVNHT8K35N8012356", ownerJszh: "900101198805200124" }]);
});

test("a browser's next call of a method is answered as ordered, once", async () => {
  const order = (order: object) => browser.post("device/next-call", JSON.stringify(order));
  const ask = (from = browser) => from.call(UserRemoteService, "getCurrentDate").catch((error) => error);
  const today = await ask();
  await order({ method: "getCurrentDate", refusal: { code: "M-99", message: "忙" } });
  await order({ method: "getCurrentDate", reply: { status: 500, text: "//OK" } });
  await order({ method: "getCurrentDate", result: "2024-05-17" });
  expect(await browser.call(UserRemoteService, "current")).toBeNull();
  expect(await ask(new Browser(address))).toBe(today);
  expect(await ask()).toMatchObject({ code: "M-99", message: "忙" });
  expect(await ask()).toBe(500);
  expect(await ask()).toBe("2024-05-17");
  expect(await ask()).toBe(today);
});

test("posted forms are answered in JSON, refused with a code, and met by the next call's order", async () => {
  const { allForms } = await import("./areas");
  const { keepFile } = await import("./files");
  const { WebTransException } = await import("../mobile/shared/wire/WebTransException");
  allForms.set("test/form", ({ world, user }, { plate = "", photo = "" }) => {
    if (!plate) throw new WebTransException("7", "没有车牌");
    return { code: "0", status: user.userId as number, path: keepFile(world, photo) };
  });
  const post = async (form: object) => (await browser.post("test/form", encodeForm(form))).json();
  expect(await post({ plate: "特A8K356" })).toMatchObject({ code: "M-01" });
  const { userId } = await browser.logIn("13800010086");
  expect(await post({ plate: "" })).toEqual({ code: "7", message: "没有车牌" });
  await browser.post("device/next-call", JSON.stringify({ method: "test/form", result: { code: "3" } }));
  expect(await post({ plate: "特A8K356" })).toEqual({ code: "3" });

  const photo = Buffer.from("+ what a camera & a phone give =").toString("base64");
  const answer = await post({ plate: "特A8K356", photo });
  expect(answer).toMatchObject({ code: "0", status: userId });
  const fetchPart = (range: string) => fetch(address + answer.path, { headers: { range } });
  const whole = await fetchPart("");
  expect(whole.headers.get("content-type")).toBe("image/jpeg");
  expect(Buffer.from(await whole.arrayBuffer()).toString("base64")).toBe(photo);
  const part = await fetchPart("bytes=2-5");
  expect([part.status, part.headers.get("content-range"), await part.text()]).toEqual([206, "bytes 2-5/32", "what"]);
  expect(await (await fetchPart("bytes=-6")).text()).toBe("give =");
  expect((await fetchPart("bytes=32-")).status).toBe(416);
  expect((await fetch(`${address}files/..%2fworld.json`)).status).toBe(404);
});
