import { expect, test, vi } from "vitest";
import { ReadStatus } from "../../shared/model/ReadStatus";
import { UPushMessage } from "../../shared/model/UPushMessage";
import { UUser } from "../../shared/model/UUser";
import { askForUser } from "./askForUser";
import { MyAsyncCallback, MyAsyncCallbackWithoutMessage } from "./MyAsyncCallback";
import * as MyRPC from "./MyRPC";
import * as MySession from "./MySession";
import { takeRepliesOfUser } from "./PushMsgUtil";
import type { AsyncCallback } from "./rpc/RemoteServiceStub";

const reminder = UPushMessage.of({ pushId: 1 });
const reply = UPushMessage.of({ pushId: 2, pushTypeId: "clwzYJHF", errCode: "0", readStauts: ReadStatus.未读 });
const account = (userName: string) =>
  UUser.of({ userId: 35, userName, readPushMessages: [reminder], unreadPushMessages: [reply] });
const takeAccount = (answer: UUser | null) => void (answer && MySession.updateUser(answer));

test.each<[question: string, ask: () => AsyncCallback<UUser | null> | undefined]>([
  [
    "who is logged in",
    () => {
      const current = vi.spyOn(MyRPC.getUserRemoteService(), "current").mockImplementation(() => {});
      askForUser();
      return current.mock.lastCall?.[0];
    },
  ],
  ["a call of which the user knows nothing", () => new MyAsyncCallbackWithoutMessage(takeAccount)],
])("what the user has changed since then survives the late answer to %s", (_, ask) => {
  MySession.setUser(account("小路"));
  takeRepliesOfUser();
  const early = ask();
  const change = new MyAsyncCallback(() => {
    MySession.changeUser({ userName: "阿林" });
    MySession.dropMessages(({ pushId }) => pushId === reminder.pushId);
  });
  change.onSuccess(undefined);
  early?.onSuccess(account("小路"));
  expect(MySession.user).toMatchObject({ userName: "阿林", readPushMessages: [] });
  takeRepliesOfUser();
  expect(MySession.unreadReplyMsgs).toEqual([reply]);
});
