import { html, nothing } from "lit-html";
import * as GestureLock from "../core/GestureLock";
import * as gesturePattern from "../core/gesturePattern";
import * as MySession from "../core/MySession";
import { HomePlace, UserPlace } from "../core/places";
import * as UsageStats from "../core/UsageStats";
import { GesturePad } from "../core/ui/GesturePad";
import * as MessageDialog from "../core/ui/MessageDialog";
import { PhoneView } from "../core/ui/PhoneView";
import { leadsToSettings } from "./newPattern";

/** Has the user draw a new pattern twice, and turns the gesture lock on. */
export class SetupModifyGesturePasswordView extends PhoneView {
  override readonly instead = MySession.user ? undefined : new UserPlace("SetupLoginView");
  protected override readonly swipesBack = false;
  private readonly target = leadsToSettings.take()
    ? new UserPlace("SetupUserSettingView")
    : new HomePlace("SetupHomeView");
  private readonly pad = new GesturePad(() => this.check());
  /** What the user has drawn first. */
  private first: readonly number[] = [];
  private isConfirmed = false;
  private error = "";

  protected override getTitle() {
    return "设置手势密码";
  }

  override init() {
    this.leadBackTo(this.target);
  }

  protected override content() {
    const task = this.isConfirmed ? "新的解锁图案" : this.first.length ? "请再次绘制图案进行确认" : "绘制解锁方案";
    return html`
      <div class="ui-gesture">
        <div class="ui-gesture_hint ${this.error && "ui-gesture_hint_wrong"}" role="status">${this.error || task}</div>
        ${this.pad.element}
        ${
          this.first.length
            ? html`
              <div class="ui-gesture_buttons">
                <button type="button" class="ui-button ui-button_plain" @click=${() => this.redraw()}>重绘</button>
                <button type="button" class="ui-button" ?disabled=${!this.isConfirmed} @click=${() => this.save()}>确定</button>
              </div>`
            : nothing
        }
      </div>`;
  }

  private check() {
    const { path } = this.pad;
    this.isConfirmed = false;
    if (path.length < gesturePattern.minLength) this.reject("应至少连接4个点，请重试");
    else if (!this.first.length)
      this.rest(() => {
        this.first = path;
      });
    else if (String(path) === String(this.first)) this.isConfirmed = true;
    else this.reject("与上一次绘制不一致，请重新绘制");
    this.update();
  }

  private reject(error: string) {
    this.error = error;
    this.pad.reject();
    this.rest();
  }

  /** Leaves what was drawn in sight for a moment. */
  private rest(next = () => {}) {
    this.pad.isResting = true;
    this.after(900, () => {
      next();
      this.error = "";
      this.pad.clear();
      this.update();
    });
  }

  private redraw() {
    this.first = [];
    this.isConfirmed = false;
    this.error = "";
    this.pad.clear();
    this.update();
  }

  private save() {
    const phoneNo = MySession.user?.phoneNo;
    if (!phoneNo) {
      GestureLock.otherIdPage.put(true);
      this.goTo(new UserPlace("SetupLoginView"));
      return;
    }
    const isStored = gesturePattern.save(this.first, phoneNo);
    UsageStats.trackEvent("设置手势密码", "onclick", "modifySuccess");
    this.goTo(this.target);
    if (!isStored) MessageDialog.announce("手机未能保存手势密码，仅在关闭应用前有效。");
  }
}
