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

export const accountsOf = keep<Account[]>("accounts", () => []);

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
    readPushMessages: [],
    unreadPushMessages: [],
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
  accountsOf(world).push(account);
  return account;
}

export const findAccount = (world: World, phoneNo: string | null) =>
  accountsOf(world).find(({ user }) => user.phoneNo === phoneNo);
