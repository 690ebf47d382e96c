// Registration, login and the account.
import { randomUUID } from "node:crypto";
import { UUser } from "../../../mobile/shared/model/UUser";
import { UserRemoteService } from "../../../mobile/shared/UserRemoteService";
import { WebTransException } from "../../../mobile/shared/wire/WebTransException";
import { addAccount, endSession, findAccount, isNamed } from "../../accounts";
import { handlers } from "../../area";
import { findCity } from "../../cities";
import { send } from "../../messages";
import { people } from "../../people";
import { catchUp } from "../../whenDue";
import { welcome } from "./accountNotices";
import { isPassword, rememberBrowser, takeProof } from "./changes";

/** The account as a login brings it. */
const brought = (user: UUser) =>
  people.some(({ phoneNo, listsApart }) => listsApart && phoneNo === user.phoneNo)
    ? UUser.of({ ...user, vehicles: null, cardInfos: null })
    : user;

export default handlers(UserRemoteService, {
  current: ({ loggedIn }) => (loggedIn ? brought(loggedIn.user) : null),

  login(caller, phoneNo, password, key) {
    const { world, loggedIn, session } = caller;
    // His phone may not have heard yet that he has another number
    const isSame = loggedIn !== undefined && isNamed(world, loggedIn.user, String(phoneNo));
    // Whoever says that he is somebody else is no longer the former user, also when he mistypes the password
    if (loggedIn && !isSame) world.afterwards(() => endSession(world, session));
    const account = isSame ? loggedIn : findAccount(world, phoneNo);
    // Right after registering, the key opens the account, and the password may still change
    const isNew = key !== null && key === account?.user.pwkey;
    const isRight = isNew || isPassword(caller, account?.user.phoneNo ?? phoneNo, account, password);
    if (!account || !password || !isRight) {
      throw new WebTransException("L-W01", "手机号码或密码有误，请重新输入！");
    }
    account.password = password;
    account.user.pwkey = null;
    rememberBrowser(caller, account);
    caller.logIn(account);
    catchUp(world, account.user);
    return brought(account.user);
  },

  unLogin: (caller) => caller.logOut(),

  register(caller, phoneNo, password) {
    const { world } = caller;
    if (!phoneNo || !password) throw new WebTransException(null, "注册信息有误，请重新输入！");
    if (findAccount(world, phoneNo)) throw new WebTransException("L-W02", "手机号码已经注册了，请登录");
    if (!takeProof(caller, phoneNo)) throw new WebTransException(null, "请先验证手机号码！");
    const { user } = addAccount(world, phoneNo, password, { pwkey: randomUUID() });
    send(world, user, welcome(user));
    return user;
  },

  modifyUserCity({ loggedIn }, name) {
    const city = findCity(name)?.city;
    if (!city) throw new WebTransException(null, "暂不支持该城市！");
    if (loggedIn) loggedIn.user.city = city;
    return city;
  },
});
