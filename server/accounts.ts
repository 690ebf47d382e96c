import { PushType } from "../mobile/shared/model/PushType";
import { UPushType } from "../mobile/shared/model/UPushType";
import { UPushTypeGroup } from "../mobile/shared/model/UPushTypeGroup";
import { UserStatus } from "../mobile/shared/model/UserStatus";
import { UUser } from "../mobile/shared/model/UUser";
import { type Account, nextId, type World } from "./World";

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
    pushTypeList: PushType.values.map(({ code, name }) => UPushType.of({ code, name: name.replace(/_.*/, "") })),
    pushTypeGroups: Object.entries(reminderGroups).map(([groupId, groupName]) =>
      UPushTypeGroup.of({ groupId: Number(groupId), groupName }),
    ),
    ...values,
  });
  const account = { user, password };
  world.accounts.push(account);
  return account;
}

export const findAccount = ({ accounts }: World, phoneNo: string | null) =>
  accounts.find(({ user }) => user.phoneNo === phoneNo);
