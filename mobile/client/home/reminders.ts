// The reminders: what the server has pushed to the user for all services, in groups. They lie in the user's lists, which a
// login without a word replaces while a screen is open.
import { SimpleEvent } from "../../../sdk/SimpleEvent";
import { ReadStatus } from "../../shared/model/ReadStatus";
import type { UPushMessage } from "../../shared/model/UPushMessage";
import { MyAsyncCallback, MyAsyncCallbackWithoutMessage, reportFailure } from "../core/MyAsyncCallback";
import { slot } from "../core/MyFactoryImpl";
import * as MyPhoneHandlerManager from "../core/MyPhoneHandlerManager";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import { isAdviseReply } from "../core/PushMsgUtil";
import type { AsyncCallback } from "../core/rpc/RemoteServiceStub";
import { readTime } from "../core/util/serverTimes";

/** The number of the group whose reminders are shown. */
export const openedGroup = slot<number>("openedGroup", "untilHome");

/** Some were read or deleted, or have come. */
export const changed = new SimpleEvent();

/** A group that the reminders leave out. */
const recordings = 3;

/** In `getPushMessage`, the reminders of all groups. */
const allGroups = -1;

/** There can be thousands. */
function allMessages() {
  const { unreadPushMessages, readPushMessages } = MySession.user ?? {};
  return [...(unreadPushMessages ?? []), ...(readPushMessages ?? [])];
}

const isIn = (group: number | undefined) => (message: UPushMessage) =>
  message.groupId === group && !isAdviseReply(message);

const inGroup = (group: number | undefined) => allMessages().filter(isIn(group));

export const hasReminders = (group: number | undefined) => allMessages().some(isIn(group));

/** Newest first; of those of one time the longer comes first. There can be thousands, so each time is read only once. */
export const remindersOf = (group: number | undefined) =>
  inGroup(group)
    .map((reminder) => ({
      reminder,
      time: readTime(reminder.pushTime) ?? "",
      length: reminder.contentTemplate?.length ?? 0,
    }))
    .sort((one, other) => Number(other.time > one.time) - Number(other.time < one.time) || other.length - one.length)
    .map(({ reminder }) => reminder);

export const isUnread = ({ readStauts }: UPushMessage) => readStauts === ReadStatus.未读;

export interface ReminderGroup {
  id: number;
  name: string;
  newest: UPushMessage;
  unread: number;
}

/** The groups with reminders, in their order. */
export function findGroups(): ReminderGroup[] {
  const groups = (MySession.user?.pushTypeGroups ?? []).flatMap(({ groupId: id, groupName }) => {
    const reminders = remindersOf(id ?? undefined);
    const [newest] = reminders;
    if (id === null || id === recordings || !newest) return [];
    return { id, name: groupName ?? "", newest, unread: reminders.filter(isUnread).length };
  });
  return groups.sort((one, other) => one.id - other.id);
}

/** Asks for reminders in a `ReadStatus`, newest first, and takes them among the user's. */
export function fetchReminders(
  {
    start = 0,
    count = 0,
    state,
    group = allGroups,
  }: { start?: number; count?: number; state: number; group?: number | undefined },
  callback: AsyncCallback<readonly UPushMessage[]>,
) {
  const userId = MySession.getUserId();
  MyRPC.getUserRemoteService().getPushMessage(start, count, state, group, {
    onSuccess(answer) {
      const page = (answer ?? []).filter((message) => message.groupId !== null && !isAdviseReply(message));
      const { user } = MySession;
      // Or they would lie among the next user's
      if (user && userId === user.userId) {
        // The account may have come without them
        user.unreadPushMessages ??= [];
        MySession.takeMessages(page);
      }
      callback.onSuccess(page);
    },
    onFailure: (failure) => callback.onFailure(failure),
  });
}

/** Brings what is unread on the server, after a pull, and says how much the phone didn't know. */
export const bringNew = (take: (added: number) => void) =>
  new Promise<void>((resolve) => {
    const succeed = (added: number) => {
      resolve();
      take(added);
    };
    const fail = (failure: unknown) => {
      resolve();
      reportFailure(failure);
    };
    MySession.fetchUnreadMessages(new MyAsyncCallback(succeed, fail));
  });

/** What stands on the display was read, as soon as the server can be told. */
export function markRead(group: number | undefined) {
  const unread = inGroup(group).filter(isUnread);
  if (!unread.length || !MyPhoneHandlerManager.isOnline) return;
  MySession.markMessagesRead(unread, new MyAsyncCallbackWithoutMessage(() => changed.fire()));
}

/** Deletes a reminder on all phones of the user. */
export function deleteReminder({ pushId }: UPushMessage, callback: AsyncCallback<void>) {
  const userId = MySession.getUserId();
  MyRPC.getUserRemoteService().updateMessageReadStatus([String(pushId)], ReadStatus.已删除, {
    onSuccess() {
      if (userId === MySession.getUserId()) MySession.dropMessages((message) => message.pushId === pushId);
      callback.onSuccess();
      changed.fire();
    },
    onFailure: (failure) => callback.onFailure(failure),
  });
}
