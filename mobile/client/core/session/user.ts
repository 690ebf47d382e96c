// Who uses the app.
import { SimpleEvent } from "../../../../sdk/SimpleEvent";
import type { Insureuser } from "../../../shared/model/insurance/Insureuser";
import type { UPushMessage } from "../../../shared/model/UPushMessage";
import type { UUser } from "../../../shared/model/UUser";
import * as GestureLock from "../GestureLock";
import * as LocalRecordStore from "../LocalRecordStore";
import * as LoginEvent from "../LoginEvent";
import { LocalUserInfo } from "../local/LocalUserInfo";
import * as NativeBridge from "../NativeBridge";
import * as firstCall from "../rpc/firstCall";
import { setPerson } from "./person";
import { takeNumber } from "./phoneNumbers";

/** The user who is logged in; none for a guest. Only setUser puts another in his place; his fields may change. */
export let user: UUser | undefined;

/** The user's insurance manager; null for none, undefined as long as nobody has asked the server. */
export let insureUser: Insureuser | null | undefined;

/** Another one is known to be his, or nobody is any more. */
export const insureUserChange = new SimpleEvent();

/** Where the user last was when he asked for a quote; null before that. */
export let currentAddress: string | null = null;

/** Replies to the user's feedback that are still unread. `takeMessages` keeps the list. */
export let unreadReplyMsgs: UPushMessage[] = [];

/** Counts the sessions: it changes when somebody logs in or out, not when the user's record does. */
export let sessionNo = 0;

export function setUser(next: UUser | undefined) {
  const isOther = next?.userId !== user?.userId;
  if (next && (isOther || next.phoneNo !== user?.phoneNo)) useNumberOf(next);
  if (isOther) {
    sessionNo++;
    firstCall.remove();
  }
  user = next;
  setPerson(next?.userId ?? null);
  insureUser = undefined;
  currentAddress = null;
  unreadReplyMsgs = [];
  if (next) setTimeout(() => NativeBridge.setJPushAlias(String(next.userId)), 1500);
  LoginEvent.fire(user);
}

/** Without a value he is asked for again. */
export function setInsureUser(manager: Insureuser | null | undefined) {
  if (manager === insureUser) return;
  insureUser = manager;
  insureUserChange.fire();
}

export function setCurrentAddress(address: string) {
  currentAddress = address;
}

export const getUserId = () => user?.userId ?? null;

export const isRealNameUser = () => user?.isRealName ?? false;

const keyOf = ({ userId }: UUser) => `user ${userId}`;

/** Keeps an account logged in on this phone beyond the end of the app. */
export function rememberUser(next: UUser) {
  const info = loadLocalUserInfo() ?? new LocalUserInfo();
  const values = { phoneno: next.phoneNo, pwkey: keyOf(next) };
  if (info.phoneno !== values.phoneno || info.pwkey !== values.pwkey) saveLocalUserInfo(Object.assign(info, values));
}

/** Whether the phone may open this account without a login. Earlier versions didn't say whose they had remembered. */
export function isRemembered(next: UUser) {
  const key = loadLocalUserInfo()?.pwkey;
  if (!key) return false;
  return key === keyOf(next) || !key.startsWith("user ");
}

/** His number can be new, to him or to the phone. The lock that lies under it is on from now on, or none. */
function useNumberOf({ userId, phoneNo }: Pick<UUser, "userId" | "phoneNo">) {
  if (userId && phoneNo) moveTo(phoneNo, userId);
  GestureLock.restore(phoneNo ?? "");
}

/** What the phone keeps of him comes along to his new number, and his next login has that, too. */
function moveTo(phoneNo: string, userId: number) {
  const former = takeNumber(userId, phoneNo);
  const info = loadLocalUserInfo();
  if (!former || info?.phoneno !== former) return;
  info.phoneno = phoneNo;
  saveLocalUserInfo(info);
}

/** At the start: turns on the lock of the remembered user, if he has one, and answers whether there is such a user. */
export function recallUser() {
  const { phoneno = null, pwkey } = loadLocalUserInfo() ?? {};
  if (pwkey) useNumberOf({ userId: Number(/^user (\d+)$/.exec(pwkey)?.[1] ?? 0), phoneNo: phoneno });
  return Boolean(pwkey);
}

export const loadLocalUserInfo = () => LocalRecordStore.load(LocalUserInfo);
export const saveLocalUserInfo = (info: LocalUserInfo) => LocalRecordStore.save(LocalUserInfo, info);
