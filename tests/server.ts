import { expect, type Page } from "@playwright/test";
import { encode } from "../mobile/client/core/RpcPayloadEncoder";
import type { UUser } from "../mobile/shared/model/UUser";
import { TraffRemoteService } from "../mobile/shared/TraffRemoteService";
import { UserRemoteService } from "../mobile/shared/UserRemoteService";
import type { Service } from "../mobile/shared/wire";
import { startCall } from "../mobile/shared/wire/call";
import type { OutcomeName } from "../server/areas/pay/orders";
import type { ServerState } from "../server/deviceCall";
import type { Order } from "../server/nextCall";
import { readSigned } from "../server/signature";
import { transport } from "../settings.json";
import { store } from "./app";

/** Turns one of the desk's switches; the areas have them in their `desk`. */
export const tell = (page: Page, what: string, data: object) =>
  page.request.post(`/device/${what}`, { data, failOnStatusCode: true });

/** Has the server treat a call in its own way: `nextCall(page, { method: "login", reply: { status: 500, text: "" } })`. */
export const nextCall = (page: Page, order: Order) => tell(page, "next-call", order);

/** Keeps the answers to a method back, and gives a function that lets them come. */
export async function holdAnswers(page: Page, method: string) {
  let letCome = () => {};
  const mayCome = new Promise<void>((resolve) => {
    letCome = resolve;
  });
  await page.route("**/remote/**", async (route) => {
    if (!readSigned(route.request().postDataBuffer() as Buffer)?.includes(`|${method}|`)) return route.fallback();
    const response = await route.fetch();
    await mayCome;
    await route.fulfill({ response }).catch(() => {}); // The test can be over by then
  });
  return letCome;
}

/** Something new in a service, by its key, for the user who is logged in. */
export const sendNews = (page: Page, service: string) => tell(page, "news", { service });

/** A camera sees one of the city's cars. */
export const seeViolation = (page: Page, hphm: string) => tell(page, "seeViolation", { hphm, hpzl: "02" });

/** How full the roads are: as at this hour of the day. */
export const setRoadHour = (page: Page, hour: number) => tell(page, "setRoadHour", { hour });

/** How the next payments end. */
export const choosePaymentOutcome = (page: Page, name: OutcomeName) => tell(page, "choosePaymentOutcome", { name });

/** The bank confirms all payments that it still has to. */
export async function confirmPayments(page: Page) {
  const waiting = (await stateOf(page)).waitingPayments as { no: string }[];
  for (const { no } of waiting) await tell(page, "settlePayment", { no, name: "Done" });
}

/** Before the app opens: somebody who logged in on this phone before. The people are in `server/people`. */
export async function logIn(page: Page, phoneNo = "13800010086") {
  await tell(page, "login", { phoneNo });
  await store(page, { "LocalUserInfo.{}": JSON.stringify({ phoneno: phoneNo, pwkey: "1" }) });
}

export const stateOf = async (page: Page): Promise<ServerState> => (await page.request.get("/device/state")).json();

/** What residents have asked and nobody has answered yet. */
const questionsOf = async (page: Page) => (await stateOf(page)).questions as { id: number }[];

/** An officer answers all of it. */
export async function answerQuestions(page: Page, text: string) {
  for (const { id } of await questionsOf(page)) await tell(page, "answerQuestion", { id, text });
}

/** Waits until the city's records have answered what they can. */
export const untilAnswered = (page: Page) => expect.poll(() => questionsOf(page)).toEqual([]);

/** The code that the server has sent to a phone number. */
export const codeFor = async (page: Page, phoneNo: string) =>
  new Map((await stateOf(page)).codes as [string, string][]).get(phoneNo) ?? "";

/** An insurance manager writes to the user who is logged in. */
export const writeAsManager = (page: Page, manager: number, text: string) =>
  tell(page, "writeAsManager", { manager, text });

/** And takes back what he wrote last. */
export async function withdrawAsManager(page: Page, manager: number) {
  const conversations = (await stateOf(page)).conversations as { manager: number; messages: { id: number }[] }[];
  const { messages = [] } = conversations.find((conversation) => conversation.manager === manager) ?? {};
  await tell(page, "withdrawMessage", { id: messages.at(-1)?.id });
}

/** What stands on the captcha that this browser was shown last. It may still be on its way. */
export async function captchaFor(page: Page) {
  await expect.poll(async () => (await stateOf(page)).captcha).not.toBeNull();
  return String((await stateOf(page)).captcha);
}

/** How many calls of `nextCall` the server has not met yet. */
export const waitingOrders = async (page: Page) => (await stateOf(page)).orders.length;

/** Calls a method as the app does, for the user who is logged in there. */
export async function callServer(page: Page, service: Service, name: string, ...args: unknown[]) {
  const call = startCall(service, "", name, args);
  const answer = await page.request.post(`/${transport.remoteCallPathPrefix}${service.endpoint}`, {
    data: encode(call.payload, ""),
    failOnStatusCode: true,
  });
  return call.readAnswer(await answer.text());
}

/** The user who is logged in gets a new number, of which the app on this phone doesn't hear. */
export async function changePhoneNo(page: Page, former: string, phoneNo: string) {
  const { userId } = (await callServer(page, UserRemoteService, "current")) as UUser;
  const receiveCode = async (to: string, purpose: string) => {
    await callServer(page, TraffRemoteService, "getVerificationCode", to, purpose);
    return codeFor(page, to);
  };
  await callServer(page, UserRemoteService, "checkCode", former, await receiveCode(former, "MODIFYOLD"));
  const code = await receiveCode(phoneNo, "MODIFYNEW");
  await callServer(page, UserRemoteService, "modifyPhoneNo", String(userId), former, phoneNo, code);
}
