import { randomUUID } from "node:crypto";
import { beforeEach, expect, test, vi } from "vitest";
import { codesOf, findAccount } from "../../accounts";
import type { Caller } from "../../Caller";
import { openPhone } from "../../openPhone";
import { password } from "../../people";
import calls from "./calls";
import changes from "./changes";
import codes from "./codes";

const { checkCode, modifyPhoneNo, modifyPw, modifyUserName, resetpw, cancelAccount } = changes.methods as Required<
  typeof changes.methods
>;
const { login, register } = calls.methods as Required<typeof calls.methods>;
const { getVerificationCode } = codes.methods as Required<typeof codes.methods>;

const [phoneNo, newPhoneNo] = ["13800010002", "13900000009"];
let world: string;

/** One of the resident's phones. */
const logIn = (browser: string) => openPhone(world, phoneNo, browser);

function receiveCode(caller: Caller, to: string, purpose: string) {
  getVerificationCode(caller, to, purpose);
  return codesOf(caller.world).get(to) ?? "";
}

beforeEach(() => {
  world = randomUUID();
  vi.spyOn(console, "log").mockImplementation(() => {});
});

test("a new number needs both numbers proved by the same phone, and another one has to wait", () => {
  const [phone, other] = [logIn("a"), logIn("b")];
  const userId = String(phone.user.userId);
  checkCode(other, phoneNo, receiveCode(other, phoneNo, "MODIFYOLD"));
  const code = receiveCode(phone, newPhoneNo, "MODIFYNEW");
  expect(() => modifyPhoneNo(phone, userId, phoneNo, newPhoneNo, code)).toThrow("请先验证原手机号");
  expect(() => modifyPhoneNo(other, userId, phoneNo, newPhoneNo, "")).toThrow("M-02");
  expect(() => modifyPhoneNo(other, userId, phoneNo, "13800010003", code)).toThrow("已经注册");

  expect(modifyPhoneNo(other, userId, phoneNo, newPhoneNo, code)).toMatchObject({ phoneNo: newPhoneNo });
  expect(() => receiveCode(other, newPhoneNo, "MODIFYOLD")).toThrow("超过次数限制");
  vi.useFakeTimers({ now: Date.now() + 31 * 24 * 60 * 60 * 1000 });
  expect(receiveCode(other, newPhoneNo, "MODIFYOLD")).toMatch(/^\d{4}$/);
  vi.useRealTimers();
});

test("a new password ends all logins, and its code serves once", () => {
  const [phone, other] = [logIn("a"), logIn("b")];
  expect(() => modifyPw(phone, phoneNo, "wrong", "NEW")).toThrow("密码有误");
  modifyPw(phone, phoneNo, password, "NEW");
  expect([phone.loggedIn, other.loggedIn]).toEqual([undefined, undefined]);

  const again = logIn("c");
  const code = receiveCode(phone, phoneNo, "RETRIEVE");
  checkCode(phone, phoneNo, code);
  resetpw(phone, phoneNo, "NEWER", code);
  expect(again.loggedIn).toBeUndefined();
  expect(() => resetpw(phone, phoneNo, "MINE", code)).toThrow("M-02");
});

test("nobody changes another's account, and a closed one is gone", () => {
  const phone = logIn("a");
  expect(() => modifyUserName(phone, "13800010003", "我")).toThrow("M-01");
  expect(() => cancelAccount(phone, phoneNo, "wrong")).toThrow("密码有误");
  cancelAccount(phone, phoneNo, password);
  expect([phone.loggedIn, findAccount(phone.world, phoneNo)]).toEqual([undefined, undefined]);
});

test("an account needs a proved number, and nobody finds a code by trying", async () => {
  const [phone, other] = [logIn("a"), logIn("b")];
  const code = receiveCode(phone, newPhoneNo, "REGISTER");
  checkCode(phone, newPhoneNo, code);
  expect(() => register(other, newPhoneNo, password)).toThrow("请先验证手机号码");
  expect(register(phone, newPhoneNo, password)).toMatchObject({ phoneNo: newPhoneNo });
  expect(() => resetpw(other, newPhoneNo, "MINE", code)).toThrow("M-02");

  const right = receiveCode(phone, phoneNo, "RETRIEVE");
  for (let wrong = 0; wrong < 5; wrong++) {
    expect(() => phone.world.change(() => resetpw(phone, phoneNo, "MINE", "wrong"))).toThrow("M-02");
    await Promise.resolve();
  }
  expect(() => resetpw(phone, phoneNo, "MINE", right)).toThrow("M-02");
  resetpw(phone, phoneNo, "MINE", receiveCode(phone, phoneNo, "RETRIEVE"));
});

test("a phone that hasn't heard of its change and sends it again isn't refused", () => {
  const phone = logIn("a");
  const userId = String(phone.user.userId);
  checkCode(phone, phoneNo, receiveCode(phone, phoneNo, "MODIFYOLD"));
  const code = receiveCode(phone, newPhoneNo, "MODIFYNEW");
  for (const _ of "12") {
    expect(modifyPhoneNo(phone, userId, phoneNo, newPhoneNo, code)).toMatchObject({ phoneNo: newPhoneNo });
  }
  expect(login(phone, phoneNo, password, null)).toMatchObject({ phoneNo: newPhoneNo });
  for (const _ of "12") modifyPw(phone, newPhoneNo, password, "NEW");
  expect(() => modifyPw(phone, newPhoneNo, password, "OTHER")).toThrow("M-01");

  const sent = receiveCode(phone, newPhoneNo, "RETRIEVE");
  for (const _ of "12") expect(resetpw(phone, newPhoneNo, "NEWER", sent)).toMatchObject({ phoneNo: newPhoneNo });

  const account = findAccount(phone.world, newPhoneNo);
  if (account) phone.logIn(account);
  for (const _ of "12") cancelAccount(phone, userId, "NEWER");
  expect(findAccount(phone.world, newPhoneNo)).toBeUndefined();
});

test("who once reset his password learns nothing of the next one who gets his number", () => {
  const [phone, other] = [logIn("a"), logIn("b")];
  const code = receiveCode(phone, phoneNo, "RETRIEVE");
  expect(resetpw(phone, phoneNo, "MINE", code)).toMatchObject({ phoneNo });
  cancelAccount(logIn("c"), phoneNo, "MINE");
  checkCode(other, phoneNo, receiveCode(other, phoneNo, "REGISTER"));
  register(other, phoneNo, password);
  expect(resetpw(phone, phoneNo, "MINE", code)).toBeNull();
});
