import "../../resources/kit/form.css";
import { bindToScreen } from "../../../../sdk/screenBound";
import { MyTransCode } from "../../../shared/model/MyTransCode";
import { WebTransException } from "../../../shared/wire/WebTransException";
import { reportFailure } from "../MyAsyncCallback";
import * as MyPhoneHandlerManager from "../MyPhoneHandlerManager";
import * as FieldCheck from "../util/FieldCheck";
import * as MessageDialog from "./MessageDialog";
import { MTextBox } from "./MTextBox";

/** How long a picture may take, in milliseconds. */
const PATIENCE = 10_000;

/** A form's row with four characters that the server has drawn, which only people can read. A tap brings others. */
export class ValidateCodeBox {
  private readonly picture = document.createElement("button");
  private readonly field = new MTextBox({ title: "验证码", maxLength: 4, after: this.picture });
  readonly element = this.field.element;
  /** The picture that is on its way. */
  private awaited: HTMLImageElement | undefined;
  /** Waits for the network no more. */
  private forget = () => {};

  constructor() {
    this.picture.type = "button";
    this.picture.className = "ui-captcha";
    this.picture.addEventListener("click", () => this.reload());
    if (MyPhoneHandlerManager.isOnline) this.reload();
    else this.offerReload();
  }

  /** Draws others; those before are worth nothing from then on. */
  reload() {
    this.forget();
    this.field.setText("");
    const image = new Image();
    image.alt = "";
    this.awaited = image;
    const end = (step: () => void) => () => {
      if (this.awaited !== image) return; // others have been asked for since then, or it came too late
      this.awaited = undefined;
      step();
    };
    const fail = bindToScreen(
      end(() => {
        this.offerReload();
        MessageDialog.alert(MyPhoneHandlerManager.isOnline ? "验证码加载失败!" : "请检查您的网络连接后再试...");
      }),
    );
    image.onload = end(() => this.show("点击更换验证码", image));
    image.onerror = fail;
    setTimeout(fail, PATIENCE);
    image.src = FieldCheck.getServerUrl(`user/validatecode?${Date.now()}`);
    this.show("验证码加载中", image);
    this.picture.disabled = true;
  }

  /** Draws others and leads back to them: those before were refused, or served for what was. */
  refuse(message: string) {
    this.reload();
    this.field.showError(message);
  }

  /** For the failure of a form: they have served, whatever was wrong. What isn't about them, `report` tells the user. */
  takeFailure(failure: unknown, report = reportFailure) {
    const code = failure instanceof WebTransException ? failure.code : null;
    if (code === MyTransCode.验证码错误.code) return this.refuse(MyTransCode.验证码错误.message);
    if (failure instanceof WebTransException) this.reload();
    report(failure);
  }

  getText() {
    return this.field.getText();
  }

  isBlank() {
    return this.field.isBlank();
  }

  /** Whether all characters were entered; leads back to them where not. */
  check() {
    const { field } = this;
    if (field.isBlank()) field.showError("请输入验证码");
    else if (field.getText().length !== 4) field.showError("请输入正确的验证码");
    else return true;
    return false;
  }

  private offerReload() {
    this.show("重新获取验证码", "重新获取");
    this.forget = MyPhoneHandlerManager.addOnlineHandler(() => {
      if (this.element.isConnected) this.reload();
      else this.forget();
    });
  }

  private show(label: string, ...content: (Node | string)[]) {
    this.picture.disabled = false;
    this.picture.ariaLabel = label;
    this.picture.replaceChildren(...content);
  }
}
