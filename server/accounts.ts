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
}

/** In the order of their ids. */
export const accountsOf = keep<Account[]>("accounts", () => []);

/** Whose each phone number is, by user id. */
const phoneNumbersOf = keep<Map<string, number>>(
  "phoneNumbers",
  (world) => new Map(accountsOf(world).map(({ user }) => [String(user.phoneNo), Number(user.userId)])),
);

/** Numbers that their users have given up and nobody has now, by user id: a phone that hasn't heard of it still names them. */
const formerNumbersOf = keep<Map<string, number>>("formerPhoneNumbers", () => new Map());

/** Who is logged in: user ids by session. */
export const loginsOf = keep<Map<string, number>>("logins", () => new Map());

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
  const account = { user, password };
  takeNumber(world, phoneNo, user);
  accountsOf(world).push(account);
  return account;
}

export const findAccount = (world: World, phoneNo: string | null) =>
  findUser(world, phoneNumbersOf(world).get(phoneNo ?? ""));

/** The account with this user id, by halves: there can be many. */
export function findUser(world: World, userId: number | null | undefined): Account | undefined {
  if (!userId) return;
  const account = accountsOf(world)[placeOf(world, userId)];
  return account?.user.userId === userId ? account : undefined;
}

/** Where an id stands in the accounts, or would stand. */
function placeOf(world: World, userId: number) {
  const accounts = accountsOf(world);
  let [start, end] = [0, accounts.length];
  while (start < end) {
    const middle = (start + end) >> 1;
    if (Number(accounts[middle]?.user.userId) < userId) start = middle + 1;
    else end = middle;
  }
  return start;
}

export function changePhoneNo(world: World, user: UUser, phoneNo: string) {
  phoneNumbersOf(world).delete(String(user.phoneNo));
  formerNumbersOf(world).set(String(user.phoneNo), Number(user.userId));
  takeNumber(world, phoneNo, user);
  user.phoneNo = phoneNo;
}

function takeNumber(world: World, phoneNo: string, { userId }: UUser) {
  phoneNumbersOf(world).set(phoneNo, Number(userId));
  formerNumbersOf(world).delete(phoneNo);
}

/** Whether an id or a phone number means this user, also a number that he had before. */
export const isNamed = (world: World, { userId, phoneNo }: UUser, name: string) =>
  [String(userId), phoneNo].includes(name) || formerNumbersOf(world).get(name) === userId;

export function removeAccount(world: World, { userId, phoneNo }: UUser) {
  accountsOf(world).splice(placeOf(world, Number(userId)), 1);
  phoneNumbersOf(world).delete(String(phoneNo));
}
