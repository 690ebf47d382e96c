// The steps of a registration, and what they leave for one another.
import { html } from "lit-html";
import { preLogin } from "../core/loginGate";
import * as MyFactoryImpl from "../core/MyFactoryImpl";
import { UserPlace } from "../core/places";
import * as MessageDialog from "../core/ui/MessageDialog";

/** The phone number that the user has proved to be his. */
export const checkedPhone = MyFactoryImpl.slot<string>("checkedPhone", "untilHome");

/** An account that was opened but not yet logged in, with the key for its first login. */
export const newAccount = MyFactoryImpl.slot<{ phone: string; key: string | null }>("newAccount");

// The steps after the login also come up by themselves, for users who lack a vehicle. These say that they are part of a
// registration.
export const carInFlow = MyFactoryImpl.slot<true>("carInFlow");
export const jszInFlow = MyFactoryImpl.slot<true>("jszInFlow");

/** Leads somebody to the login whose number has an account already. */
export function tellAboutAccount() {
  MessageDialog.alert("手机号码已经注册了，请登录", () => {
    // Or the login would lead back to the registration
    preLogin.put(true);
    MyFactoryImpl.goTo(new UserPlace("SetupLoginView"));
  });
}

export const steps = ["验证手机号", "设置密码", "登记车辆", "登记驾驶证"];

/** What a driving licence is asked for. */
export const jszTip = html`
  <p class="register_tip">
    登记驾驶证号可享受以下特权:<br />
    1.获取该驾驶证的违法、扣分、清分的提醒。<br />
    2.使用该驾驶证办理车辆违法。
  </p>`;
