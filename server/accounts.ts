// Who has an account, and who is logged in.
import { PushType } from "../mobile/shared/model/PushType";
import { UPushType } from "../mobile/shared/model/UPushType";
import { UPushTypeGroup } from "../mobile/shared/model/UPushTypeGroup";
import { UserStatus } from "../mobile/shared/model/UserStatus";
import { UUser } from "../mobile/shared/model/UUser";
import { keep, nextId, type World } from "./World";

export interface Account {
  user: UUser;
  /** A digest, as the app sends it. */
  password: string;
  /** How often all its logins have been ended at once. */
  round: number;
}

/** What a login has begun. */
interface Session {
  userId: number;
  /** When, in milliseconds, and in which round of the account. */
  since: number;
  round: number;
  /** The session that the same phone had before. What was on its way from there still comes from this user. */
  former: string | undefined;
}

/** By user id. There can be many: whoever looks for some of them finds them by `usersWith`. */
export const accountsOf = keep<Map<number, Account>>("accounts", () => new Map());

/** Whose each phone number is, by user id. */
const phoneNumbersOf = keep<Map<string, number>>("phoneNumbers", () => new Map());

/** What leads to a user: a car, his licence or a bank card. */
type Trace = `car ${string}` | `licence ${string}` | `card ${string}`;

const tracesOf = ({ cars, jszh, cardInfos }: UUser): Trace[] => [
  ...cars.map(({ hphm }): Trace => `car ${hphm}`),
  ...(jszh ? [`licence ${jszh}` as const] : []),
  ...(cardInfos ?? []).map(({ cardNo }): Trace => `card ${cardNo}`),
];

/** The ids of users by what leads to them. */
const idsByTraceOf = keep<Map<string, number[]>>("traces", () => new Map());

function changeTraces(world: World, { userId }: UUser, former: Trace[], present: Trace[]) {
  const idsByTrace = idsByTraceOf(world);
  for (const trace of new Set([...former, ...present])) {
    const others = (idsByTrace.get(trace) ?? []).filter((id) => id !== userId);
    const ids = present.includes(trace) ? [...others, Number(userId)] : others;
    if (ids.length) idsByTrace.set(trace, ids);
    else idsByTrace.delete(trace);
  }
}

/** Gives a user other cars, cards or another licence, or takes them from him. From then on he is found by what he has. */
export function changeHoldings<T>(world: World, user: UUser, change: () => T): T {
  const former = tracesOf(user);
  const result = change();
  changeTraces(world, user, former, tracesOf(user));
  return result;
}

/** All users who have this car, licence or card. */
export const usersWith = (world: World, what: Trace) =>
  (idsByTraceOf(world).get(what) ?? []).flatMap((id) => findUser(world, id) ?? []);

/** Numbers that their users have given up and nobody has now, by user id: a phone that hasn't heard of it still names them. */
const formerNumbersOf = keep<Map<string, number>>("formerPhoneNumbers", () => new Map());

/** Who is logged in, by session. */
const loginsOf = keep<Map<string, Session>>("logins", () => new Map());

/** The code sent last to each phone number. */
export const codesOf = keep<Map<string, string>>("codes", () => new Map());

/** Kinds of messages that nobody can switch off. */
const otherTypes = [
  { code: "DZY_JKCG", name: "缴款成功" },
  { code: "USER_SJHM", name: "手机号码已更换" },
];

const reminderGroups = { 2: "交通违法", 4: "驾驶证", 5: "机动车", 6: "其他" };

/** Opens an account; the password is the digest that the app sends. */
export function addAccount(world: World, phoneNo: string, password: string, values: Partial<UUser> = {}): Account {
  const user = UUser.of({
    userId: nextId(world),
    phoneNo,
    userName: `用户${phoneNo.slice(-4)}`,
    status: UserStatus.已激活,
    jszFlag: "0",
    vehicles: [],
    cardInfos: [],
    pushMessages: [],
    pushTypes: [],
    pushTypeList: [...PushType.values, ...otherTypes].map(({ code, name }) =>
      UPushType.of({ code, name: name.replace(/_.*/, "") }),
    ),
    pushTypeGroups: Object.entries(reminderGroups).map(([groupId, groupName]) =>
      UPushTypeGroup.of({ groupId: Number(groupId), groupName }),
    ),
    ...values,
  });
  const account = { user, password, round: 0 };
  takeNumber(world, phoneNo, user);
  accountsOf(world).set(Number(user.userId), account);
  changeTraces(world, user, [], tracesOf(user));
  return account;
}

const accountWithId = (world: World, userId: number | null | undefined) =>
  userId ? accountsOf(world).get(userId) : undefined;

export const findAccount = (world: World, phoneNo: string | null) =>
  accountWithId(world, phoneNumbersOf(world).get(phoneNo ?? ""));

export const findUser = (world: World, userId: number | null | undefined) => accountWithId(world, userId)?.user;

export function changePhoneNo(world: World, user: UUser, phoneNo: string) {
  phoneNumbersOf(world).delete(String(user.phoneNo));
  formerNumbersOf(world).set(String(user.phoneNo), Number(user.userId));
  takeNumber(world, phoneNo, user);
  user.phoneNo = phoneNo;
}

function takeNumber(world: World, phoneNo: string, { userId }: UUser) {
  phoneNumbersOf(world).set(phoneNo, Number(userId));
  formerNumbersOf(world).delete(phoneNo);
  for (const listOf of waitingLists)
    for (const item of listOf(world)) if (!item.userId && item.phone === phoneNo) item.userId = userId;
}

interface Waiting {
  userId?: number | null;
  phone: string | null;
}

const waitingLists: ((world: World) => Waiting[])[] = [];

/**
 * For a list whose entries may be meant for a phone number that nobody has here: they become his who gets it, and stay his
 * when he gives it up.
 */
export const keepForNumbers = (listOf: (world: World) => Waiting[]) => void waitingLists.push(listOf);

/** Whether an id or a phone number means this user, also a number that he had before. */
export const isNamed = (world: World, { userId, phoneNo }: UUser, name: string) =>
  [String(userId), phoneNo].includes(name) || formerNumbersOf(world).get(name) === userId;

/** What else goes when an account is closed. */
const partings: ((world: World, user: UUser) => void)[] = [];

/** Says what is to go with an account: whoever keeps something of a user's elsewhere says it there. */
export const whenClosed = (step: (world: World, user: UUser) => void) => void partings.push(step);

/** The same for a list whose entries name their users. `end` is for what else hangs on an entry. */
export const dropWhenClosed = <T extends { userId?: number | null }>(
  listOf: (world: World) => T[],
  end: (world: World, item: T) => void = () => {},
) =>
  whenClosed((world, { userId }) => {
    const list = listOf(world);
    for (let i = list.length - 1; i >= 0; i--) {
      const item = list[i] as T;
      if (item.userId !== userId) continue;
      end(world, item);
      list.splice(i, 1);
    }
  });

/** What each user has one of, by his id. It goes with his account. */
export function keepPerUser<T>(name: string, first: (world: World) => Map<number, T> = () => new Map()) {
  const allOf = keep<Map<number, T>>(name, first);
  whenClosed((world, { userId }) => void allOf(world).delete(Number(userId)));
  return allOf;
}

export function closeAccount(world: World, user: UUser) {
  // What lies above finds its own by what lies below, so it goes first
  for (const step of partings.toReversed()) step(world, user);
  changeTraces(world, user, tracesOf(user), []);
  phoneNumbersOf(world).delete(String(user.phoneNo));
  for (const [number, userId] of formerNumbersOf(world))
    if (userId === user.userId) formerNumbersOf(world).delete(number);
  accountsOf(world).delete(Number(user.userId));
}

/** As long as the browser keeps its key. */
export const sessionLength = 365 * 24 * 60 * 60; // seconds

export function beginSession(world: World, session: string, { user, round }: Account, former: string | undefined) {
  const isKnown = former !== undefined && loginsOf(world).has(former);
  const values = { userId: Number(user.userId), since: Date.now(), round, former: isKnown ? former : undefined };
  loginsOf(world).set(session, values);
}

/** The account that is logged in there. */
export function findLoggedIn(world: World, session = ""): Account | undefined {
  const known = loginsOf(world).get(session);
  const account = accountWithId(world, known?.userId);
  const isOver = !known || known.since + sessionLength * 1000 < Date.now() || known.round !== account?.round;
  return isOver ? undefined : account;
}

/** Ends a session and those that it has replaced on its phone, never a later one. */
export function endSession(world: World, session: string | undefined) {
  for (let next = session; next !== undefined; ) {
    const former = loginsOf(world).get(next)?.former;
    loginsOf(world).delete(next);
    next = former;
  }
}

/** Ends all sessions of a user, on every phone. */
export function endSessions(account: Account) {
  account.round++;
}
