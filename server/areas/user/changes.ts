// What residents change about their accounts.
import { MyTransCode } from "../../../mobile/shared/model/MyTransCode";
import type { UUser } from "../../../mobile/shared/model/UUser";
import { UserRemoteService } from "../../../mobile/shared/UserRemoteService";
import { WebTransException } from "../../../mobile/shared/wire/WebTransException";
import {
  type Account,
  changePhoneNo,
  closeAccount,
  codesOf,
  endSessions,
  findAccount,
  findUser,
  keepPerUser,
  whenClosed,
} from "../../accounts";
import { handlers } from "../../area";
import type { Caller } from "../../Caller";
import { countGuess, forgetGuesses } from "../../guesses";
import { send } from "../../messages";
import { once, takeLastWord } from "../../once";
import { findLicence } from "../../register";
import { keep, type World } from "../../World";
import { hasOpenPayment } from "../pay/orders";
import { newNumber } from "./accountNotices";

const day = 24 * 60 * 60 * 1000;

/** When each user has changed his phone number, in milliseconds. */
const numberChangesOf = keepPerUser<number[]>("numberChanges");

/** The phone numbers that browsers have proved to be theirs: its name and the number. */
const proofsOf = keep<Map<string, true>>("phoneProofs", () => new Map());

/** Whether the caller's browser has proved the number. That serves once, and so does the code. */
export function takeProof({ world, browser }: Caller, phoneNo: string | null) {
  codesOf(world).delete(phoneNo ?? "");
  return proofsOf(world).delete(`${browser} ${phoneNo}`);
}

/** How often a wrong code was tried since the last one was sent, by phone number. */
export const wrongCodesOf = keep<Map<string, number>>("wrongCodes", () => new Map());

/** There are only 10,000 codes: after so many wrong ones, the right one is worth nothing any more. */
const mostWrongCodes = 5;

/** Wrong codes count for the phone number, whichever code they were for. */
export const codeGuesses = (phoneNo: string | null) => `code ${phoneNo}`;

/** Fails unless the code is the one that was sent to this number last. */
function checkCode(caller: Caller, phoneNo: string | null, code: string | null) {
  const { world } = caller;
  const sent = codesOf(world).get(phoneNo ?? "");
  const isRight = Boolean(code) && sent === code;
  countGuess(caller, codeGuesses(phoneNo), "验证码", isRight);
  if (isRight) return;
  if (phoneNo && sent) {
    world.afterwards(() => {
      const wrong = (wrongCodesOf(world).get(phoneNo) ?? 0) + 1;
      wrongCodesOf(world).set(phoneNo, wrong);
      if (wrong >= mostWrongCodes) codesOf(world).delete(phoneNo);
    });
  }
  throw new WebTransException(MyTransCode.验证码错误.code, MyTransCode.验证码错误.message);
}

/** Whether something was done once in 30 days, or three times in a year. */
export function isTooOften(times: readonly number[] = []) {
  const countSince = (days: number) => times.filter((time) => time > Date.now() - days * day).length;
  return countSince(30) >= 1 || countSince(365) >= 3;
}

/** Fails when the user has changed his number too often. */
export function checkNumberChanges(world: World, { user }: Account) {
  if (isTooOften(numberChangesOf(world).get(user.userId ?? 0))) {
    throw new WebTransException("L-W10", "号码更换已经超过次数限制,30天内最多一次,365天内最多3次");
  }
}

/** Fails when the number is another resident's, or his own. */
export function checkNewNumber(world: World, phoneNo: string | null) {
  if (findAccount(world, phoneNo)) throw new WebTransException("L-W02", "新手机号码已经注册，无法更换！");
}

/** The browsers in which each user has logged in last. */
const browsersOf = keepPerUser<string[]>("knownBrowsers");

export function rememberBrowser(caller: Caller, { user }: Account) {
  const browser = caller.nameBrowser();
  const others = browsersOf(caller.world).get(Number(user.userId)) ?? [];
  if (!others.includes(browser)) browsersOf(caller.world).set(Number(user.userId), [...others, browser].slice(-10));
}

/** Whether this is the account's password. Whoever guesses elsewhere can't hold up its user on his own phone. */
export function isPassword(
  caller: Caller,
  phoneNo: string | null,
  account: Account | undefined,
  password: string | null,
) {
  const { world, browser = "" } = caller;
  const isRight = Boolean(password) && account?.password === password;
  const isKnown = browsersOf(world).get(Number(account?.user.userId))?.includes(browser);
  if (isKnown) countGuess({ world }, `password ${phoneNo} ${browser}`, "密码", isRight);
  else countGuess(caller, `password ${phoneNo}`, "密码", isRight);
  return isRight;
}

/** Forgets what was taken for guesses at a user's password, in whichever of his browsers. */
function forgetMistyped(world: World, { userId, phoneNo }: UUser) {
  const browsers = browsersOf(world).get(Number(userId)) ?? [];
  for (const end of ["", ...browsers.map((browser) => ` ${browser}`)])
    forgetGuesses(world, `password ${phoneNo}${end}`);
}

/** The next one who gets the number begins anew. */
whenClosed((world, user) => {
  const phoneNo = String(user.phoneNo);
  forgetMistyped(world, user);
  forgetGuesses(world, codeGuesses(phoneNo));
  for (const allOf of [codesOf, wrongCodesOf]) allOf(world).delete(phoneNo);
  for (const proof of [...proofsOf(world).keys()]) if (proof.endsWith(` ${phoneNo}`)) proofsOf(world).delete(proof);
});

/** The caller's account, if this is its password. */
function accountWith(password: string | null, caller: Caller) {
  const { account } = caller;
  if (!isPassword(caller, account.user.phoneNo, account, password))
    throw new WebTransException("L-W01", "密码有误，请重新输入！");
  return account;
}

/**
 * Changes an account once. The change ends the login, uses up the code or leaves the old number to strangers, so a phone
 * that hasn't heard of it and sends it again would be refused.
 */
const onceFromPhone = <T>({ world, session, browser }: Caller, change: readonly unknown[], work: () => T) =>
  once<T>(world, [...change, session, browser], (accept) => accept(work()));

export default handlers(UserRemoteService, {
  checkCode(caller, phoneNo, code) {
    checkCode(caller, phoneNo, code);
    proofsOf(caller.world).set(`${caller.nameBrowser()} ${phoneNo}`, true);
  },

  modifyUserName(caller, userId, name) {
    const user = caller.userNamed(userId);
    if (takeLastWord(caller, "nickname")) user.userName = name;
  },

  modifyUserPic(caller, userId, picture) {
    const user = caller.userNamed(userId);
    if (picture && takeLastWord(caller, "portrait")) user.headPic = picture;
    return user.headPic;
  },

  modifyPw(caller, phoneNo, old, password) {
    onceFromPhone(caller, ["password", phoneNo, password], () => {
      caller.userNamed(phoneNo);
      const account = accountWith(old, caller);
      if (!password) throw new WebTransException(null, "新密码不可为空!");
      account.password = password;
      // Whoever knew only the old password is out
      endSessions(account);
    });
  },

  resetpw(caller, phoneNo, password, code) {
    const { world } = caller;
    const userId = onceFromPhone(caller, ["reset", phoneNo, password, code], () => {
      checkCode(caller, phoneNo, code);
      takeProof(caller, phoneNo);
      const account = findAccount(world, phoneNo);
      if (!account) throw new WebTransException(null, "手机号码未注册");
      if (!password) throw new WebTransException(null, "新密码不可为空!");
      account.password = password;
      forgetMistyped(world, account.user);
      endSessions(account);
      return account.user.userId;
    });
    // Not whoever has the number by now
    return findUser(world, userId) ?? null;
  },

  modifyPhoneNo(caller, userId, oldPhoneNo, phoneNo, code) {
    const { world } = caller;
    const user = caller.userNamed(userId);
    onceFromPhone(caller, ["number", oldPhoneNo, phoneNo], () => {
      caller.userNamed(oldPhoneNo);
      checkNumberChanges(world, caller.account);
      checkNewNumber(world, phoneNo);
      checkCode(caller, phoneNo, code);
      if (!phoneNo || !takeProof(caller, user.phoneNo)) throw new WebTransException(null, "请先验证原手机号！");
      codesOf(world).delete(phoneNo);
      const changes = numberChangesOf(world);
      changes.set(Number(user.userId), [...(changes.get(Number(user.userId)) ?? []), Date.now()]);
      const licence = findLicence(world, user);
      if (licence?.dh === user.phoneNo) Object.assign(licence, { dh: phoneNo, lxfs: phoneNo });
      changePhoneNo(world, user, phoneNo);
      send(world, user, newNumber(phoneNo));
    });
    return user;
  },

  cancelAccount(caller, userId, password) {
    onceFromPhone(caller, ["close", userId], () => {
      caller.userNamed(userId);
      const account = accountWith(password, caller);
      if (hasOpenPayment(caller.world, account.user)) {
        throw new WebTransException("L-W09", "您有未处理完的交易业务，无法注销！");
      }
      closeAccount(caller.world, account.user);
    });
  },
});
