import "../../resources/kit/form.css";
import { elapsed } from "../../../../platform/elapsed";
import { WebTransException } from "../../../shared/wire/WebTransException";
import { MyAsyncCallbackEverywhere, reportFailure } from "../MyAsyncCallback";
import * as MyRPC from "../MyRPC";
import * as UsageStats from "../UsageStats";
import * as MessageDialog from "./MessageDialog";
import type { MTextBox } from "./MTextBox";

type State = "ready" | "counting" | "feedback";

/**
 * The button that has a code sent to the phone number in a field. It counts down for a minute before another code can be
 * asked for. Once the server could send none, it takes the user's complaint instead, until he changes the number.
 */
export class RegisterButton {
  readonly element = document.createElement("button");
  private readonly phone: MTextBox;
  private state: State = "ready";
  private feedbackRequested = false;
  private timer: ReturnType<typeof setInterval> | undefined;

  constructor(phone: MTextBox, onTap: () => void) {
    this.phone = phone;
    this.element.type = "button";
    this.element.addEventListener("click", onTap);
    phone.element.addEventListener("input", () => this.state === "feedback" && this.reset());
    this.reset();
  }

  /**
   * Has a code sent, unless the last one is too fresh. The answer is an empty text when the number doesn't suit the
   * purpose. The code is also sent when the user leaves the screen meanwhile: he may just be reading the terms. Answers
   * whether one is on its way; those before are worth nothing from then on.
   */
  requestCode(
    purpose: "REGISTER" | "RETRIEVE" | "MODIFYOLD" | "MODIFYNEW",
    onAnswer: (answer: string | null) => void,
    onFailure: (failure: unknown) => void = reportFailure,
  ) {
    const phoneNo = this.phone.getText();
    if (this.state === "feedback") this.complain(phoneNo);
    if (this.state !== "ready") return false;
    this.startCountdown();
    const callback = new MyAsyncCallbackEverywhere(onAnswer, (failure) => {
      onFailure(failure);
      // The server never heard of it, so there is nothing to wait for
      if (!(failure instanceof WebTransException)) this.reset();
      else if (`${failure.code} ${failure.message}`.includes("SMS-05")) this.feedbackRequested = true;
    });
    setTimeout(() => MyRPC.getTraffRemoteService().getVerificationCode(phoneNo, purpose, callback), 3000);
    return true;
  }

  /** The screen calls it when it stops. */
  stopCountdown() {
    clearInterval(this.timer);
  }

  private reset() {
    this.stopCountdown();
    this.show("ready", "获取验证码");
  }

  private complain(phoneNo: string) {
    UsageStats.trackEvent("用户注册", "onclick", "用户注册-收不到验证码-意见反馈");
    MessageDialog.progress("意见反馈中...");
    const callback = new MyAsyncCallbackEverywhere(() => MessageDialog.alert("谢谢您的反馈！"));
    setTimeout(() => MyRPC.getUserRemoteService().advise(`${phoneNo}收不到验证码`, "其他", callback), 3000);
  }

  private startCountdown() {
    const begun = elapsed();
    this.feedbackRequested = false; // that was about another number
    this.show("counting", "59");
    this.timer = setInterval(() => {
      // The phone may stop the timer while the user looks for the code among his messages
      const seconds = 59 - Math.round((elapsed() - begun) / 1000);
      if (this.feedbackRequested) this.askForComplaint();
      else if (seconds >= 0) this.show("counting", String(seconds));
      else this.reset();
    }, 1000);
  }

  private askForComplaint() {
    this.stopCountdown();
    this.show("feedback", "我要反馈");
  }

  private show(state: State, text: string) {
    this.state = state;
    this.element.className = `ui-touch ${state === "counting" ? "verifyCode_count" : "verifyCode"}`;
    this.element.textContent = text;
  }
}
