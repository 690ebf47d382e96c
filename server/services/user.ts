import { randomUUID } from "node:crypto";
import { QueryCarBelongType } from "../../mobile/shared/_enum/QueryCarBelongType";
import { AllServiceInfosByServiceType } from "../../mobile/shared/model/AllServiceInfosByServiceType";
import { AppService } from "../../mobile/shared/model/AppService";
import { Dictionary } from "../../mobile/shared/model/Dictionary";
import { MyTransCode } from "../../mobile/shared/model/MyTransCode";
import { UadviseComment } from "../../mobile/shared/model/UadviseComment";
import type { UUser } from "../../mobile/shared/model/UUser";
import { UserRemoteService } from "../../mobile/shared/UserRemoteService";
import { WebTransException } from "../../mobile/shared/wire/WebTransException";
import { edition } from "../../settings.json";
import { addAccount, findAccount } from "../accounts";
import { toDayText, toTimeText } from "../cityTime";
import { handlers } from "../handlers";
import { countNews, newCards, newMessages, sendRestriction } from "../messages";
import { cities, findCity, platePrefixes } from "../samples/cities";
import { restrictionsOn } from "../samples/restrictions";
import { services } from "../samples/services";
import { nextId, type World } from "../World";

export default handlers(UserRemoteService, {
  // Session and account

  current: ({ loggedIn }) => loggedIn?.user ?? null,

  login(caller, phoneNo, password, key) {
    const account = findAccount(caller.world, phoneNo);
    // Right after registering, the key opens the account, and the password may still change
    const isNew = key !== null && key === account?.user.pwkey;
    if (!account || !password || (!isNew && account.password !== password)) {
      throw new WebTransException("L-W01", "手机号码或密码有误，请重新输入！");
    }
    account.password = password;
    account.user.pwkey = null;
    caller.logIn(account);
    return account.user;
  },

  unLogin: (caller) => caller.logOut(),

  register({ world }, phoneNo, password) {
    if (!phoneNo || !password) throw new WebTransException(null, "注册信息有误，请重新输入！");
    if (findAccount(world, phoneNo)) throw new WebTransException("L-W02", "手机号码已经注册了，请登录");
    return addAccount(world, phoneNo, password, { pwkey: randomUUID() }).user;
  },

  checkCode({ world }, phoneNo, code) {
    if (!code || world.codes.get(phoneNo ?? "") !== code) {
      throw new WebTransException(MyTransCode.验证码错误.code, MyTransCode.验证码错误.message);
    }
  },

  modifyUserCity({ loggedIn }, name) {
    const city = findCity(name)?.city;
    if (!city) throw new WebTransException(null, "暂不支持该城市！");
    if (loggedIn) loggedIn.user.city = city;
    return city;
  },

  modifyJSZAndDABM(caller, phoneNo, jszh, dabh) {
    Object.assign(caller.userNamed(phoneNo), { jszh, dabh });
    return "0000";
  },

  // Feedback and questions

  advise: [
    ({ world, loggedIn }, text) => {
      addAdvise(world, loggedIn?.user, { adviseText: text });
    },
    ({ world, user }, text, _kind, service) =>
      String(addAdvise(world, user, { adviseText: text, serviceType: service }).adviseId),
  ],

  // City and home page

  getCitys: () => cities.map(({ city, regionCode }) => Dictionary.of({ name: city, text: city, value: regionCode })),

  getAppServices: (_, name) =>
    (name === null ? cities : cities.filter((city) => city === findCity(name))).flatMap(({ city, regionCode }) =>
      services.map(({ key, name }) =>
        AppService.of({ cityName: city, cityValue: regionCode, serviceValue: key, serviceName: name }),
      ),
    ),

  getServiceInfosV2(caller, request) {
    const { world } = caller;
    const user = caller.userNamed(request.userId);
    sendRestriction(world, user);
    return [new Map([[request.city ?? "", countNews(world, user, request)]])];
  },

  getAllServiceInfosByServiceTypeV2(caller, request) {
    const { world } = caller;
    const user = caller.userNamed(request.userId);
    const service = request.service ?? "";
    const asked = world.advises.filter((advise) => advise.userId === user.userId && advise.serviceType === service);
    return AllServiceInfosByServiceType.of({
      serverTime: new Date(),
      pushMessages: newMessages(user, service, request),
      newsCards: newCards(world, service, request),
      userAdvises: asked,
      adviseComments: world.replies.filter((reply) => asked.some(({ adviseId }) => adviseId === reply.adviseId)),
    });
  },

  getCarBelong: (_, type) =>
    type === QueryCarBelongType.允许登记的车辆
      ? [...platePrefixes.own, ...platePrefixes.neighbours.slice(0, 2)]
      : [...platePrefixes.own, ...platePrefixes.neighbours],

  getVehicleLimitLine2: (_, day, city) => restrictionsOn(day ?? toDayText(), city),

  getCurrentDate: () => toDayText(),
  getCurrentTime: () => toTimeText(),
});

function addAdvise(world: World, user: UUser | undefined, values: Partial<UadviseComment>) {
  const advise = UadviseComment.of({
    adviseId: nextId(world),
    adviseTime: new Date(),
    userId: user?.userId ?? null,
    source: edition.orgName,
    showStatus: 1,
    status: 0,
    ...values,
  });
  world.advises.push(advise);
  return advise;
}
