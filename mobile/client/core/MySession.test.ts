import { beforeEach, describe, expect, test, vi } from "vitest";
import { AdviseComment } from "../../shared/model/AdviseComment";
import { AppService } from "../../shared/model/AppService";
import { Dictionary } from "../../shared/model/Dictionary";
import { UadviseComment } from "../../shared/model/UadviseComment";
import { UCardInfo } from "../../shared/model/UCardInfo";
import { UPushMessage } from "../../shared/model/UPushMessage";
import { UUser } from "../../shared/model/UUser";
import { UUserVehicleInfo } from "../../shared/model/UUserVehicleInfo";
import * as LocalRecordStore from "./LocalRecordStore";
import { LocalNewServiceInfo, NewServiceInfo } from "./local/LocalNewServiceInfo";
import { LocalPushMsgInfoStore } from "./local/LocalPushMsgInfoStore";
import { LocalRemindServiceInfo, RemindServiceInfo } from "./local/LocalRemindServiceInfo";
import type { AsyncCallback } from "./rpc/RemoteServiceStub";
import { MemoryStorage } from "./store/MemoryStorage";

let MySession: typeof import("./MySession");
let MyRPC: typeof import("./MyRPC");
let PushMsgUtil: typeof import("./PushMsgUtil");
let storage: MemoryStorage;

/** As after closing the app and opening it again. */
async function restart() {
  vi.resetModules();
  MySession = await import("./MySession");
  MyRPC = await import("./MyRPC");
  PushMsgUtil = await import("./PushMsgUtil");
}

const now = new Date("2016-11-16T15:06:40+08:00");
const daysAgo = (days: number) => new Date(+now - days * 86_400_000);
const user = UUser.of({ userId: 35, city: "Palvenne市", status: 3 });
const driver = UUser.of({ ...user, currentVehicle: UUserVehicleInfo.of({ hphm: "特A1" }) });

beforeEach(async () => {
  storage = new MemoryStorage();
  vi.stubGlobal("localStorage", storage);
  vi.useFakeTimers({ now });
  await restart();
});

describe("the user", () => {
  test("is registered for pushed messages, also after a quick logout", () => {
    const aliases: string[] = [];
    vi.stubGlobal("JsProxy", { setJPushAlias: (alias: string) => aliases.push(alias) });
    MySession.setUser(user);
    expect([MySession.getUserId(), MySession.isRealNameUser()]).toEqual([35, true]);
    MySession.setUser(undefined);
    expect([MySession.getUserId(), MySession.isRealNameUser()]).toEqual([null, false]);
    vi.advanceTimersByTime(1500);
    expect(aliases).toEqual(["35"]);
  });
});

test.each([
  ["the same user", UUser.of({ userId: 35 }), true],
  ["a guest", undefined, false],
  ["another user", UUser.of({ userId: 36 }), false],
])("an account that an answer brings counts only for its user: %s", (_, present, isTaken) => {
  MySession.setUser(present);
  expect(MySession.updateUser(user)).toBe(isTaken);
  expect(MySession.user).toBe(isTaken ? user : present);
});

test("of two answers about the user, the one that was asked for later counts, whichever comes last", async () => {
  const { numberCall } = await import("./callOrder");
  const account = (values: Partial<UUser>) => UUser.of({ userId: 35, userName: "小路", vehicles: [], ...values });
  MySession.setUser(account({}));
  const [car, other] = ["特A1", "特A2"].map((hphm) => UUserVehicleInfo.of({ hphm })) as [
    UUserVehicleInfo,
    UUserVehicleInfo,
  ];
  const answers = [
    () => MySession.updateUser(account({ city: "Palvenne市", vehicles: [car] })),
    () => MySession.changeUser({ userName: "阿林" }),
    () => MySession.updateUser(account({ userName: "桥边", vehicles: [other] })),
  ].map((answer) => ({ answer, asAnswer: numberCall() }));
  for (const { answer, asAnswer } of answers.toReversed()) asAnswer(answer);
  // Nobody knows whether he has both cars now: whoever shows them asks
  expect(MySession.user).toMatchObject({ userName: "桥边", city: "Palvenne市", vehicles: null });
});

describe("a list of the user's", () => {
  const card = UCardInfo.of({ cardNo: "6222001234567890" });
  const heard = vi.fn();
  const callback = { onSuccess: heard, onFailure: heard };
  const calls: Parameters<ReturnType<typeof MyRPC.getUserRemoteService>["getUserCardInfo"]>[] = [];

  beforeEach(() => {
    heard.mockClear();
    calls.length = 0;
    const service = MyRPC.getUserRemoteService();
    vi.spyOn(service, "getUserCardInfo").mockImplementation((...call) => void calls.push(call));
  });

  test("is fetched only where it is missing, and then kept", () => {
    MySession.setUser(UUser.of({ userId: 35, cardInfos: null }));
    MySession.needUserList("cardInfos", callback);
    expect(calls[0]?.[0]).toBe("35");
    calls[0]?.[1].onSuccess([card]);
    MySession.needUserList("cardInfos", callback);
    expect([heard.mock.calls, calls.length]).toEqual([[[[card]], [[card]]], 1]);
  });

  test("reaches the record of a login that came meanwhile, without replacing its own list", () => {
    MySession.setUser(UUser.of({ userId: 35 }));
    MySession.needUserList("cardInfos", callback);
    MySession.setUser(UUser.of({ userId: 35, cardInfos: [card] }));
    calls[0]?.[1].onSuccess([]);
    expect([heard.mock.calls, MySession.user?.cardInfos]).toEqual([[[[card]]], [card]]);
  });

  test.each(["onSuccess", "onFailure"] as const)("is dropped when it comes for somebody else: %s", (outcome) => {
    MySession.setUser(UUser.of({ userId: 35 }));
    MySession.needUserList("cardInfos", callback);
    MySession.setUser(UUser.of({ userId: 36 }));
    calls[0]?.[1][outcome]([card]);
    expect([heard.mock.calls, MySession.user?.cardInfos]).toEqual([[], null]);
  });
});

describe("the city", () => {
  const cities = [
    Dictionary.of({ name: "Varnholt市", type: "city", value: "9001" }),
    Dictionary.of({ name: "Palvenne市", type: "city", value: "9004" }),
  ];

  test("is the one chosen, also after a restart, else the user's", async () => {
    expect(MySession.getCurrentCity()).toBeNull();
    MySession.setUser(user);
    expect(MySession.getCurrentCity()).toBe("Palvenne市");
    MySession.setCurrentCity("Varnholt市");
    await restart();
    expect(MySession.getCurrentCity()).toBe("Varnholt市");
  });

  test("has a code once the cities are loaded in this run", async () => {
    MySession.setCityList(cities);
    MySession.setCurrentCity("Palvenne市");
    expect(MySession.getCurrentCityCode()).toBe("9004");
    await restart();
    expect(MySession.getCurrentCityCode()).toBeNull();
    expect(MySession.getCityList(false)).toBeNull();
    expect(MySession.getCityList(true)?.map(({ name, text, value }) => [name, text, value])).toEqual([
      ["Varnholt市", "Varnholt市", "9001"],
      ["Palvenne市", "Palvenne市", "9004"],
    ]);
    MySession.setCityList(null);
    expect(MySession.getCityList(true)).toHaveLength(2);
  });
});

test("services are replaced city by city, and all at once", async () => {
  const service = (cityName: string | null, serviceValue: string) =>
    AppService.of({ cityName, cityValue: cityName, serviceValue });
  const offered = () =>
    [...(MySession.getAppServices(true) ?? [])].map(([city, services]) => [
      city,
      ...services.map((s) => s.serviceValue),
    ]);

  MySession.setAppServices(null, [service("A", "clwz"), service("B", "clwz"), service("B", "jszxx")]);
  MySession.setAppServices("B", [service("B", "xcjl")]);
  expect(offered()).toEqual([
    ["A", "clwz"],
    ["B", "xcjl"],
  ]);
  await restart();
  expect(offered()).toEqual([
    ["A", "clwz"],
    ["B", "xcjl"],
  ]);
  MySession.setAppServices(null, [service(null, "clwz")]);
  await restart();
  expect(offered()).toEqual([["Varnholt市", "clwz"]]);
});

test("badges count what is new in the services of the current city", () => {
  MySession.setCurrentCity("A");
  MySession.setAppServices(null, [
    AppService.of({ cityName: "A", cityValue: "1", serviceValue: "clwz" }),
    AppService.of({ cityName: "B", cityValue: "2", serviceValue: "jszxx" }),
  ]);
  const key = 'LocalNewServiceInfo.{"city":"A","userId":"35"}';
  storage.setItem(
    key,
    '{"newServiceInfolist":[{"service":"clwz","counts":2},{"service":"jszxx","counts":4},{"service":"clwz"}]}',
  );
  expect(MySession.countNewServiceMessages()).toBe(0);
  MySession.setUser(user);
  expect(MySession.countNewServiceMessages()).toBe(2);
  MySession.clearNewServiceInfo("clwz");
  expect(MySession.countNewServiceMessages()).toBe(0);
  expect(LocalRecordStore.load(LocalNewServiceInfo, { city: "A", userId: "35" })?.newServiceInfolist).toHaveLength(2);
});

test.each<[situation: string, happen: () => void, isKept: boolean]>([
  ["all is as before", () => MySession.setUser(UUser.of({ ...driver })), true],
  ["a fine was paid", () => MySession.forgetHomeSummary(), false],
  [
    "he drives another car",
    () => MySession.changeUser({ currentVehicle: UUserVehicleInfo.of({ hphm: "特A2" }) }),
    false,
  ],
  ["somebody else is logged in", () => MySession.setUser(UUser.of({ ...driver, userId: 36 })), false],
])("an answer about the user's fines counts as long as it is true: %s", (_, happen, isKept) => {
  MySession.setUser(driver);
  const keep = MySession.homeSummaryKeeper("vehicle");
  happen();
  const heard = vi.fn();
  MySession.homeSummaryChanged.on(heard);
  keep({ hphm: "特A1", wfCount: 3 });
  expect(heard.mock.calls).toEqual(isKept ? [[{ hphm: "特A1", wfCount: 3 }]] : []);
});

test("what the phone has just heard of the licence makes the vehicle's numbers no younger", () => {
  MySession.setUser(UUser.of({ ...driver, phoneNo: "1", jszh: "2" }));
  MySession.homeSummaryKeeper("vehicle")({ hphm: "特A1", wfCount: 0 });
  vi.setSystemTime(daysAgo(-3));
  MySession.homeSummaryKeeper("licence")({ jsz: "2", ljjf: 0 });
  expect(MySession.loadCarAndJszInfo()).toMatchObject({ hphm: "特A1", jsz: "2", lastModified: now });
  MySession.forgetHomeSummary();
  expect(MySession.loadCarAndJszInfo().lastModified).toEqual(daysAgo(-3));
});

describe("pushed messages", () => {
  test("are kept for a user, a city and a service", () => {
    const messages = new LocalPushMsgInfoStore();
    MySession.setCurrentCity("A");
    expect(MySession.savePushMsgInfo("clwz", messages)).toBe(false);
    MySession.setUser(user);
    messages.lastModified = daysAgo(3);
    messages.unReadPushMsgs = [UPushMessage.of({ pushId: 1, loadTime: null })];
    expect(MySession.savePushMsgInfo("clwz", messages)).toBe(true);
    expect(messages.lastModified).toEqual(now);
    expect(MySession.loadPushMsgInfo("clwz")).toEqual(messages);
    expect(MySession.loadPushMsgInfo(" ")).toBeNull();
    expect(MySession.loadPushMsgInfo("jszxx")).toBeNull();
  });

  describe("that were read", () => {
    const message = (pushId: number, groupId: number, readStauts = 0) =>
      UPushMessage.of({ pushId, groupId, readStauts, pushTime: `2016-11-16 10:00:0${pushId}`, loadTime: null });
    const idsOf = (messages: UPushMessage[] | null | undefined) => messages?.map(({ pushId }) => pushId);
    const heard = vi.fn();
    let answer: AsyncCallback<void> | undefined;

    /** Two fines and a licence's reminder are new, and counted behind their tiles. */
    beforeEach(() => {
      heard.mockClear();
      vi.spyOn(MyRPC.getUserRemoteService(), "updateMessageReadStatus").mockImplementation((ids, state, callback) => {
        heard(ids, state);
        answer = callback;
      });
      MySession.setCurrentCity("A");
      const unreadPushMessages = [message(1, 2), message(2, 2), message(3, 4)];
      MySession.setUser(UUser.of({ userId: 35, unreadPushMessages, unreadMsgCount: 3 }));
      const counted = [
        { service: "clwz", counts: 3, list: [2, 1] },
        { service: "jszxx", counts: 1, list: [3] },
      ];
      const news = LocalNewServiceInfo.of({ newServiceInfolist: counted.map((entry) => NewServiceInfo.of(entry)) });
      LocalRecordStore.save(LocalNewServiceInfo, news, { city: "A", userId: "35" });
      const reminders = { remindServiceInfoList: counted.map((entry) => RemindServiceInfo.of(entry)) };
      LocalRecordStore.save(LocalRemindServiceInfo, LocalRemindServiceInfo.of(reminders), { userId: "35" });
    });

    const state = () => ({
      unread: idsOf(MySession.user?.unreadPushMessages),
      read: idsOf(MySession.user?.readPushMessages) ?? [],
      behindTile: [
        idsOf(MySession.loadPushMsgInfo("clwz")?.unReadPushMsgs),
        idsOf(MySession.loadPushMsgInfo("clwz")?.readPushMsgs),
      ],
      badges: MySession.loadNewServiceInfo()?.newServiceInfolist.map(({ counts }) => counts),
    });
    const untouched = { unread: [1, 2, 3], read: [], behindTile: [undefined, undefined], badges: [3, 1] };

    test("are so in all lists, once the server knows", () => {
      MySession.markMessagesRead([message(2, 2)], { onSuccess: heard, onFailure: heard });
      expect([heard.mock.calls, state()]).toEqual([[[["2"], 1]], untouched]);
      answer?.onSuccess();
      expect(state()).toEqual({ unread: [1, 3], read: [2], behindTile: [[1], [2]], badges: [2, 1] });
      expect(MySession.user?.unreadMsgCount).toBe(2);
      expect(heard).toHaveBeenCalledTimes(2);
    });

    test("stay new when the server could not be told", () => {
      MySession.markMessagesRead([message(2, 2)], { onSuccess: heard, onFailure: heard });
      answer?.onFailure("offline");
      expect([heard.mock.lastCall, state()]).toEqual([["offline"], untouched]);
    });

    test("don't come among those of the next user", () => {
      MySession.markMessagesRead([message(2, 2)], { onSuccess: heard, onFailure: heard });
      MySession.setUser(UUser.of({ userId: 36 }));
      answer?.onSuccess();
      expect(state()).toEqual({ unread: undefined, read: [], behindTile: [undefined, undefined], badges: undefined });
    });

    test("or deleted stay so, whatever the answer to an earlier call says", () => {
      MySession.markMessagesRead([message(1, 2), message(2, 2)], { onSuccess: heard, onFailure: heard });
      MySession.dropMessages(({ pushId }) => pushId === 1);
      answer?.onSuccess();
      MySession.takeMessages([message(1, 2), message(2, 2)]);
      expect(state()).toMatchObject({ unread: [3], read: [2], behindTile: [[], [2]] });
    });

    test.each<[than: string, isLater: boolean, unread: number[]]>([
      ["later", true, [1, 2, 3, 4]],
      ["earlier", false, [1]],
    ])("count as the account says, unless what is unread was asked for %s", async (_, isLater, unread) => {
      const { numberCall } = await import("./callOrder");
      const fetch = vi.spyOn(MyRPC.getUserRemoteService(), "getPushMessage").mockImplementation(() => {});
      let asAccount = numberCall();
      MySession.fetchUnreadMessages({ onSuccess: heard, onFailure: heard });
      if (!isLater) asAccount = numberCall();
      const take = fetch.mock.lastCall?.at(-1) as AsyncCallback<UPushMessage[]>;
      take.onSuccess([message(1, 2), message(2, 2), message(3, 4), message(4, 2)]);
      const account = { userId: 35, unreadPushMessages: [message(1, 2)], readPushMessages: [] };
      asAccount(() => MySession.updateUser(UUser.of(account)));
      expect(idsOf(MySession.user?.unreadPushMessages)).toEqual(unread);
    });

    test("or deleted on another phone stay so, although what is unread was asked for before that was known", () => {
      const fetch = vi.spyOn(MyRPC.getUserRemoteService(), "getPushMessage").mockImplementation(() => {});
      MySession.fetchUnreadMessages({ onSuccess: heard, onFailure: heard });
      const account = { userId: 35, unreadPushMessages: [message(3, 4)], readPushMessages: [message(2, 2, 1)] };
      MySession.updateUser(UUser.of(account));
      MySession.takeMessagesOfLogin();
      const take = fetch.mock.lastCall?.at(-1) as AsyncCallback<UPushMessage[]>;
      take.onSuccess([message(3, 4)]);
      expect(state()).toMatchObject({ unread: [3], read: [2], behindTile: [[], [2]] });
    });

    test("on another phone are no longer new here", () => {
      const readPushMessages = [message(1, 2, 1), message(2, 2, 1), message(5, 2, 1)];
      MySession.setUser(UUser.of({ userId: 35, readPushMessages, unreadPushMessages: [message(3, 4)] }));
      MySession.takeMessagesOfLogin();
      expect(state()).toEqual({ unread: [3], read: [1, 2, 5], behindTile: [[], [1, 2, 5]], badges: [1, 1] });
    });

    test("or were deleted there are gone, but for what a login no longer brings", () => {
      const old = UPushMessage.of({ ...message(9, 2, 1), pushTime: "2016-01-01 10:00:00" });
      MySession.savePushMsgInfo("clwz", LocalPushMsgInfoStore.of({ readPushMsgs: [old, message(5, 2, 1)] }));
      MySession.setUser(UUser.of({ userId: 35, readPushMessages: [], unreadPushMessages: [message(1, 2)] }));
      MySession.takeMessagesOfLogin();
      expect(state()).toEqual({ unread: [1], read: [], behindTile: [[1], [9]], badges: [3, 1] });
    });
  });

  test("give up the replies among them", () => {
    const reply = (pushId: number, readStauts: number) =>
      UPushMessage.of({ pushId, readStauts, errCode: "0", pushTypeId: "clwzYJHF" });
    const messages = [reply(1, 0), UPushMessage.of({ pushId: 2 }), reply(3, 1), reply(1, 0)];
    expect(PushMsgUtil.takeAdviseReplies(messages).map(({ pushId }) => pushId)).toEqual([1]);
    expect(messages.map(({ pushId }) => pushId)).toEqual([2]);
    expect(PushMsgUtil.takeAdviseReplies([reply(4, 0)]).map(({ pushId }) => pushId)).toEqual([1, 4]);
  });
});

describe("a feedback thread", () => {
  const message = (adviseId: number, adviseTime = now, serviceType = "clwz") =>
    UadviseComment.of({ userId: 35, adviseId, adviseTime, serviceType, status: 1 });
  const reply = (adviseId: number, commentId: number) => AdviseComment.of({ adviseId, commentId, status: 2 });
  const ids = () => {
    const thread = MySession.loadUserAdviseInfo("clwz");
    return [thread?.sendAdviseComments.map((m) => m.adviseId), thread?.replyAdviseComments.map((r) => r.commentId)];
  };

  beforeEach(() => MySession.setUser(user));

  test("takes recent messages on its service", () => {
    const almost = new Date(+daysAgo(180) + 1000);
    MySession.saveSentAdvices("clwz", [
      message(1),
      message(2, daysAgo(180)),
      message(3, almost),
      message(4, now, "jszxx"),
    ]);
    MySession.saveSentAdvices("clwz", [message(1)]);
    expect(ids()).toEqual([[3, 1], []]);
  });

  test("takes new replies only, and tells which", () => {
    const replies = [reply(1, 7), reply(1, 8)];
    MySession.saveAdviseReplies("clwz", replies);
    expect(ids()).toEqual([undefined, undefined]);

    MySession.saveSentAdvices("clwz", [message(1)]);
    MySession.saveAdviseReplies("clwz", [reply(1, 7)]);
    MySession.saveAdviseReplies("clwz", replies);
    expect(replies.map(({ commentId }) => commentId)).toEqual([8]);
    expect(ids()).toEqual([[1], [7, 8]]);
  });

  test("marks the messages that were replied to, and no others", () => {
    MySession.saveSentAdvices("clwz", [message(1), message(2)]);
    MySession.markRepliedAdvices("clwz", [reply(2, 7)]);
    const thread = MySession.loadUserAdviseInfo("clwz");
    expect(thread?.sendAdviseComments.map(({ status }) => status)).toEqual([1, 2]);
    expect(thread?.getPendingSendComments().map(({ adviseId }) => adviseId)).toEqual([1]);
  });

  test("outlives a damaged message", () => {
    MySession.saveSentAdvices("clwz", [message(1), message(2)]);
    storage.setItem("UadviseComment_35_1.{}", "{");
    expect(ids()).toEqual([[2], []]);
  });
});
