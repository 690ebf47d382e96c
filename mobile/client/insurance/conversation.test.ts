import { beforeEach, expect, test, vi } from "vitest";
import { ChatType } from "../../shared/_enum/ChatType";
import { InsureChat } from "../../shared/model/insurance/InsureChat";
import { InsurePriceResp } from "../../shared/model/insurance/InsurePriceResp";
import { UUser } from "../../shared/model/UUser";
import * as LocalRecordStore from "../core/LocalRecordStore";
import * as MySession from "../core/MySession";
import type { AsyncCallback } from "../core/rpc/RemoteServiceStub";
import { MemoryStorage } from "../core/store/MemoryStorage";
import { conversationWith } from "./conversation";
import { LocalInsureMessageInfo } from "./LocalInsureMessageInfo";

interface Call {
  method: string;
  args: unknown[];
}

/** What the app has asked the server and has no answer to. */
const calls: Call[] = [];

vi.mock("../core/MyRPC", () => {
  const note =
    (_: object, method: string) =>
    (...args: unknown[]) => {
      calls.push({ method, args });
    };
  return { getInsuranceRemoteServer: () => new Proxy({}, { get: note }) };
});

const asked = (method: string) => calls.filter((call) => call.method === method);

async function answer(method: string, result?: unknown) {
  const [call] = asked(method);
  if (!call) throw new Error(`Nobody has called ${method}`);
  calls.splice(calls.indexOf(call), 1);
  const callback = call.args.at(-1) as AsyncCallback<unknown>;
  if (result instanceof Error) callback.onFailure(result);
  else callback.onSuccess(result);
  await new Promise((resolve) => setTimeout(resolve));
}

let manager = 100;

beforeEach(() => {
  manager++;
  calls.length = 0;
  vi.stubGlobal("localStorage", new MemoryStorage());
  MySession.setUser(UUser.of({ userId: 35 }));
});

const fromManager = (id: string, time: string) =>
  InsureChat.of({ id, toUid: 35, contents: id, updateTime: `2024-05-17 ${time}` });

const shown = (conversation: ReturnType<typeof conversationWith>) => {
  const { delivered, unsent } = conversation.read();
  return [delivered.map(({ contents }) => contents), unsent.map(({ contents }) => contents)];
};

test("what the user writes is kept at once, and reaches its conversation after a change of users", async () => {
  const conversation = conversationWith(manager);
  conversation.sendText("hello");
  expect(shown(conversation)).toEqual([[], ["hello"]]);
  MySession.setUser(UUser.of({ userId: 36 }));
  await answer("sendMessage");
  expect(shown(conversation)).toEqual([["hello"], []]);
  expect(shown(conversationWith(manager))).toEqual([[], []]);
});

test("nothing goes out for a user who isn't logged in any more: it stays unsent in his conversation", async () => {
  const conversation = conversationWith(manager);
  const enquiry = conversation.enquire({ carNo: "特A8K356", carOwner: "林小路", carOwnersex: "1" });
  MySession.setUser(UUser.of({ userId: 36 }));
  expect([await enquiry, await conversation.refresh(), calls]).toEqual([false, false, []]);
  expect(conversation.read().unsent).toHaveLength(1);
});

test("an enquiry goes out as it was corrected meanwhile, or not at all while the user is still at it", async () => {
  const conversation = conversationWith(manager);
  const enquiry = { carNo: "特A8K365", carOwner: "林小路", carOwnersex: "1" };
  const sending = conversation.enquire(enquiry, () => ({ ...enquiry, carNo: "特A8K356" }));
  expect(conversation.read().unsent).toMatchObject([enquiry]);
  await vi.waitFor(() => expect(asked("sendInsurePriceRequest")[0]?.args[0]).toBe("特A8K356"));
  await answer("sendInsurePriceRequest");
  expect(await sending).toBe(true);
  expect(conversation.read()).toMatchObject({ delivered: [{ carNo: "特A8K356" }], unsent: [] });

  expect(await conversation.enquire(enquiry, () => undefined)).toBe(false);
  expect([conversation.read().unsent, asked("sendInsurePriceRequest")]).toEqual([[], []]);
  await answer("getInsureChats", [fromManager("m1", "10:00:00")]);
  expect(shown(conversation)).toEqual([["m1"], []]);
});

test("what has failed stays unsent, and goes out again once the server says that it isn't there", async () => {
  const conversation = conversationWith(manager);
  conversation.sendText("hello");
  await answer("sendMessage", new Error());
  await answer("getInsureChats", new Error());
  const [message] = conversation.read().unsent;
  if (!message) throw new Error("It is gone");
  expect(conversation.isUnderway(message)).toBe(false);
  const sending = conversation.sendAgain(message);
  await Promise.resolve();
  await answer("getInsureChats", new Error());
  expect(asked("sendMessage")).toEqual([]);
  expect(await sending).toBe(false);
  conversation.sendAgain(message);
  await Promise.resolve();
  await answer("getInsureChats", []);
  await answer("sendMessage");
  expect(shown(conversation)).toEqual([["hello"], []]);
});

test("an enquiry whose answer got lost has arrived when its quote comes; one for another car stays unsent", async () => {
  const conversation = conversationWith(manager);
  conversation.refresh();
  await answer("getInsureChats", [fromManager("m1", "10:00:00")]);
  for (const carNo of ["特A8K356", "特A5R721"]) {
    const sending = conversation.enquire({ carNo, carOwner: "林小路", carOwnersex: "1" });
    await vi.waitFor(() => expect(asked("sendInsurePriceRequest")).toHaveLength(1));
    await answer("sendInsurePriceRequest", new Error());
    expect(await sending).toBe(false);
  }
  conversation.refresh();
  const insurePriceResp = InsurePriceResp.of({ carNo: "特A8K356" });
  const quote = { ...fromManager("q2", "10:02:00"), chattype: ChatType.车险报价, insurePriceResp };
  await answer("getInsureChats", [InsureChat.of(quote)]);
  const { delivered, unsent } = conversation.read();
  expect(delivered.map(({ id, carNo }) => id ?? carNo)).toEqual(["m1", "特A8K356", "q2"]);
  expect(unsent.map(({ carNo }) => carNo)).toEqual(["特A5R721"]);
});

test("one question at a time; the whole doesn't count when something was on its way, later only what is new", async () => {
  const conversation = conversationWith(manager);
  conversation.refresh();
  conversation.refresh();
  expect(asked("getInsureChats")).toHaveLength(1);
  conversation.sendText("hello");
  await answer("getInsureChats", [fromManager("m1", "10:00:00")]);
  expect(shown(conversation)).toEqual([[], ["hello"]]);
  await answer("sendMessage");
  const own = InsureChat.of({ id: "u2", toUid: manager, contents: "hello", updateTime: "2024-05-17 10:01:00" });
  await answer("getInsureChats", [fromManager("m1", "10:00:00"), own]);
  expect(shown(conversation)).toEqual([["m1", "hello"], []]);

  conversation.refresh();
  expect(asked("getInsureChats")[0]?.args[2]).toBe("2024-05-17 10:00:00");
  conversation.sendText("again");
  await answer("getInsureChats", [fromManager("m3", "10:02:00")]);
  expect(shown(conversation)).toEqual([["m1", "hello", "m3"], ["again"]]);
});

test("each message waits for the one before, whether that arrives or fails", async () => {
  const conversation = conversationWith(manager);
  conversation.sendPhoto("photo");
  conversation.sendText("second");
  conversation.sendText("third");
  const sent = () => asked("sendMessage").map(({ args }) => args[4] ?? args[2]);
  expect(sent()).toEqual(["photo"]);
  await answer("sendMessage", new Error());
  expect(sent()).toEqual(["second"]);
  expect(conversation.read().unsent.map((message) => conversation.isUnderway(message))).toEqual([false, true, true]);
  await answer("sendMessage");
  await answer("sendMessage");
  expect(shown(conversation)).toEqual([["second", "third"], [null]]);
});

test("a photo that has made room comes back with the whole conversation, which is asked for once", async () => {
  const conversation = conversationWith(manager);
  const photo = { toUid: manager, chattype: ChatType.图片, updateTime: "2024-05-17 10:00:00" };
  const held = [fromManager("m1", "09:59:00"), InsureChat.of(photo)];
  LocalRecordStore.save(LocalInsureMessageInfo, LocalInsureMessageInfo.of({ insureChats: held }), [35, manager]);
  conversation.refresh();
  expect(asked("getInsureChats")[0]?.args[2]).toBeNull();
  const whole = [fromManager("m1", "09:59:00"), InsureChat.of({ ...photo, id: "u2", mediaInfo: "files/1.jpg" })];
  await answer("getInsureChats", whole);
  expect(conversation.read().delivered.map(({ mediaInfo }) => mediaInfo)).toEqual([null, "files/1.jpg"]);
  conversation.refresh();
  expect(asked("getInsureChats")[0]?.args[2]).toBe("2024-05-17 09:59:00");
});

test("where the storage is full, the oldest photos that have arrived make room, in all conversations", async () => {
  vi.stubGlobal("localStorage", new MemoryStorage(3200));
  const [first, second] = [conversationWith(manager), conversationWith(++manager)];
  const photo = "x".repeat(1000);
  for (const conversation of [first, second]) {
    conversation.sendPhoto(photo);
    await answer("sendMessage");
  }
  second.sendPhoto(photo);
  const sizes = [first, second].flatMap((conversation) => {
    const { delivered, unsent } = conversation.read();
    return [...delivered, ...unsent].map(({ mediaInfo }) => (mediaInfo ? 1 : 0));
  });
  expect(sizes).toEqual([0, 1, 1]);
  await answer("sendMessage");
  expect(second.read().delivered).toHaveLength(2);
});

test("what the phone can't keep stays there as long as the app is open", async () => {
  vi.stubGlobal("localStorage", new MemoryStorage(0));
  const conversation = conversationWith(manager);
  conversation.sendText("hello");
  await answer("sendMessage", new Error());
  expect(shown(conversation)).toEqual([[], ["hello"]]);
});
