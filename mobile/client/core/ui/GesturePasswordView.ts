import "../../resources/kit/dialog.css";
import { html, nothing, render } from "lit-html";
import { restTaps } from "../../../../platform/kit/restTaps";
import * as phone from "../../../../platform/phone/phone";
import { picture } from "../../resources/picture";
import * as DrivesEndEvent from "../DrivesEndEvent";
import * as GestureLock from "../GestureLock";
import * as gesturePattern from "../gesturePattern";
import { logout } from "../logout";
import { getFailureMessage, isLoginOver } from "../MyAsyncCallback";
import * as MyRPC from "../MyRPC";
import * as MySession from "../MySession";
import * as PlaceHistory from "../PlaceHistory";
import { UserPlace } from "../places";
import { silentLogin } from "../silentLogin";
import { GesturePad } from "./GesturePad";
import * as MessageDialog from "./MessageDialog";

// Comes with the code: the pad must be whole without a network, too
const face = Object.assign(new Image(52, 52), {
  className: "ui-gesture_face",
  alt: "",
  src: picture("images/user/gesturepassword/touxiang.png"),
});

/**
 * Asks for the pattern, as the app's first screen or over the page. It leads on by itself. Its messages stand in it: what
 * it covers can neither replace them nor put its own above them.
 */
export class GesturePasswordView {
  readonly element = document.createElement("div");
  private readonly pad = new GesturePad(() => this.check());
  private readonly onEnd: () => void;
  private tries = 5;
  private hint = "";
  private box: unknown = nothing;
  private isAsking = false;

  /** `onEnd` comes when the lock has nothing more to say. */
  constructor(onEnd = () => {}) {
    this.onEnd = onEnd;
    this.element.className = "ui-gestureplace";
    this.draw();
  }

  /** What the phone's back key does here. */
  readonly onBack = () => {
    if (this.isAsking) this.show(nothing);
    else if (this.box === nothing) this.ask("是否安全退出应用?", phone.exitApp);
  };

  private draw() {
    render(
      html`
        <div class="ui-gesture" ?inert=${this.box !== nothing}>
          <header class="HeaderPanel w100p"><h1 class="HeaderTitle">用户登录</h1></header>
          ${face}
          <div class="ui-gesture_phone">${MySession.user?.phoneNo}</div>
          ${this.pad.element}
          <div class="ui-gesture_links">
            <button type="button" @click=${() => this.forgot()}>忘记手势密码</button>
            <button type="button" @click=${() => this.leave("退出登录中...", "SetupLoginView")}>用其他用户登录</button>
          </div>
        </div>
        <div role="status">${this.hint && html`<div class="newToast">${this.hint}</div>`}</div>
        ${this.box === nothing ? nothing : html`<div class="Shadow"></div>${this.box}`}`,
      this.element,
    );
  }

  private show(box: unknown) {
    this.box = box;
    this.isAsking = false;
    restTaps();
    this.draw();
  }

  private ask(question: string, onOk: () => void) {
    const buttons = [{ label: "取消" }, { label: "确定", onTap: onOk }];
    const answer = ({ onTap }: { onTap?: (() => void) | undefined }) => {
      this.show(nothing);
      onTap?.();
    };
    this.show(MessageDialog.questionBox(question, buttons, answer));
    this.isAsking = true;
    this.element.querySelector<HTMLElement>(".ui-dialog")?.focus();
  }

  private check() {
    const { path } = this.pad;
    // His logout was answered only under the lock: the pattern is gone with him
    if (!GestureLock.lock && !MySession.user) this.onEnd();
    else if (path.length < gesturePattern.minLength) this.reject("应至少连接4个点，请重试。");
    else if (gesturePattern.isRight(path)) this.enter();
    else if (--this.tries) this.reject(`密码错误，还可以输入${this.tries}次。`);
    else this.giveUp();
  }

  private reject(hint: string) {
    this.pad.reject();
    this.hint = hint;
    this.draw();
    setTimeout(() => {
      this.pad.clear();
      this.hint = "";
      this.draw();
    }, 700);
  }

  private async enter() {
    this.pad.isResting = true;
    GestureLock.settle();
    if (!MySession.user) {
      this.show(MessageDialog.progressBox("用户登录中..."));
      // Without an answer he stands before the login, and comes home when the network is back
      await silentLogin();
      if (GestureLock.isDue()) {
        // He has been away meanwhile
        this.pad.clear();
        return this.show(nothing);
      }
    }
    if (GestureLock.isClosed) {
      GestureLock.open();
      PlaceHistory.replace(PlaceHistory.homeOrPreLogin());
    }
    this.onEnd();
  }

  /** The fifth wrong pattern. Before the login the phone still remembers the user, and its next start asks again. */
  private giveUp() {
    this.pad.reject();
    if (MySession.user) {
      this.leave("手势密码错误，退出登录中...", "SetupLoginView");
    } else {
      GestureLock.clear();
      this.goTo("SetupLoginView");
    }
  }

  private forgot() {
    DrivesEndEvent.fire();
    this.ask("忘记手势密码，需重新登录", () => {
      gesturePattern.forget();
      this.leave("退出登录中...", "SetupCheckLoginView");
    });
  }

  /** Logs out, even when the server can't be told, and leads to a screen that asks for the password. */
  private leave(message: string, view: "SetupLoginView" | "SetupCheckLoginView") {
    const go = (failure?: unknown) => {
      logout();
      this.goTo(view, failure);
    };
    const { unLogin } = MyRPC.getUserRemoteService();
    if (MySession.user) {
      this.show(MessageDialog.progressBox(message));
      unLogin({ onSuccess: () => go(), onFailure: go });
    } else {
      unLogin({ onSuccess() {}, onFailure() {} });
      go();
    }
  }

  private goTo(view: "SetupLoginView" | "SetupCheckLoginView", failure?: unknown) {
    if (view === "SetupLoginView") GestureLock.otherIdPage.put(true);
    PlaceHistory.replace(new UserPlace(view));
    // What the lock covers must not be seen while it slides away
    setTimeout(() => {
      this.onEnd();
      if (failure && !isLoginOver(failure)) MessageDialog.announce(getFailureMessage(failure));
    }, 500);
  }
}

/** Puts the pad over the page, and answers what the back key does meanwhile. */
export function cover(onEnd: () => void) {
  const pad = new GesturePasswordView(() => {
    pad.element.remove();
    onEnd();
  });
  document.body.append(pad.element);
  return pad.onBack;
}
