import { MTextBox } from "../core/ui/MTextBox";
import type { PhoneView } from "../core/ui/PhoneView";
import { RegisterButton } from "../core/ui/RegisterButton";
import * as FieldCheck from "../core/util/FieldCheck";

/** The two fields with which somebody proves a phone number to be his: the number, and the code from a text message. */
export class PhoneProof {
  readonly phone = new MTextBox({
    title: "手机号码",
    placeholder: "请填写注册手机号",
    type: "tel",
    maxLength: 11,
    autocomplete: "tel",
  });
  private readonly codeButton = new RegisterButton(this.phone, () => this.requestCode());
  readonly code = new MTextBox({
    title: "验证码",
    type: "tel",
    maxLength: 4,
    autocomplete: "one-time-code",
    after: this.codeButton.element,
  });
  private readonly screen: PhoneView;
  private readonly request: Parameters<RegisterButton["requestCode"]>;

  /** The code is asked for as `RegisterButton` does it. */
  constructor(screen: PhoneView, ...request: Parameters<RegisterButton["requestCode"]>) {
    this.screen = screen;
    this.request = request;
    screen.own(() => this.codeButton.stopCountdown());
  }

  isBlank() {
    return this.phone.isBlank() || this.code.isBlank();
  }

  /** Whether this can be a phone number; says so when it can't. */
  checkPhone() {
    const phoneNo = this.phone.getText();
    const isRight = phoneNo.length === 11 && FieldCheck.isPhoneNumber(phoneNo);
    if (!isRight) this.phone.showError();
    return isRight;
  }

  /** The same for the code. */
  checkCode() {
    const isRight = this.code.getText().trim().length === 4;
    if (!isRight) this.code.showError();
    return isRight;
  }

  private requestCode() {
    this.code.focus();
    if (!this.screen.checkOnline()) return;
    if (this.phone.getText().length !== 11) this.phone.showError("请输入正确的手机号码");
    // The field is full with the former code, and would take no other
    else if (this.checkPhone() && this.codeButton.requestCode(...this.request)) this.code.setValue("");
  }
}
