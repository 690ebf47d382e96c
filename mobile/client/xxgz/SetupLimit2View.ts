import "../resources/kit/list.css";
import "./xxgz.css";
import { html } from "lit-html";
import { WebTransException } from "../../shared/wire/WebTransException";
import { getFailureMessage, leaveIfNotLoggedIn, MyAsyncCallback } from "../core/MyAsyncCallback";
import * as MyPhoneHandlerManager from "../core/MyPhoneHandlerManager";
import * as MySession from "../core/MySession";
import { UserPlace } from "../core/places";
import * as UsageStats from "../core/UsageStats";
import { networkFailurePanel, noDataPanel } from "../core/ui/FormatUtil";
import { MDateBox } from "../core/ui/MDateBox";
import { waitingRows } from "../core/ui/PagedList";
import { PhoneView } from "../core/ui/PhoneView";
import * as FieldCheck from "../core/util/FieldCheck";
import { type PictureName, picture } from "../resources/picture";
import { getToday } from "./dayList";
import { needAnswer } from "./restrictionAnswers";
import { readDigitRule } from "./restrictions";

const digits = ["1", "2", "3", "4", "5", "6", "7", "8", "9", "0"];

/** Which crossings a car may use on a day, by the last digit of its plate. */
export class SetupLimit2View extends PhoneView {
  override readonly instead = MySession.user ? undefined : new UserPlace("SetupLoginView");
  private readonly date = new MDateBox({ title: "日期", compactMode: true, onChange: () => this.onDayChosen() });
  private today = "";
  private digit = FieldCheck.lastDigit(MySession.user?.currentVehicle?.hphm) ?? "1";
  /** For the day in the box; undefined while it is on its way. */
  private answer: readonly string[] | undefined;
  private failure: unknown;

  protected override getTitle() {
    return "路桥限行";
  }

  override init() {
    this.own(MyPhoneHandlerManager.addOnlineHandler(() => this.failure && !this.isRefused() && this.ask()));
    this.own(MyPhoneHandlerManager.addNewDayHandler(() => this.date.getDay() === this.today && this.showToday()));
    this.showToday();
  }

  protected override content() {
    return html`
      <div class="ui-scroll ui-pad ui-stack">
        <div class="ui-card">
          ${this.date.element}
          <div class="ui-row limit_digitTitle">车牌尾号:</div>
          <div class="limit_digits" role="group" aria-label="车牌尾号">
            ${digits.map(
              (digit) => html`
                <button type="button" aria-pressed=${digit === this.digit} ?disabled=${this.isRefused()}
                  @click=${() => this.choose(digit)}>${digit}</button>`,
            )}
          </div>
        </div>
        <div aria-live="polite">${this.rules()}</div>
      </div>`;
  }

  private rules() {
    if (this.failure) {
      const message = getFailureMessage(this.failure);
      return this.isRefused() ? noDataPanel(message) : networkFailurePanel(() => this.ask(), message);
    }
    if (!this.answer) return waitingRows(3);
    const rule = readDigitRule(this.answer, this.digit);
    if (!rule) return noDataPanel("暂无信息");
    const { permits, prohibits, detouradvice } = rule;
    return html`
      <div class="ui-card">
        ${part("images/limit/allowed.png", "允许通行", permits.join("、"))}
        ${part(
          "images/limit/barred.png",
          "禁止通行",
          prohibits.map(
            ({ name, details }) =>
              html`<p class="limit_place"><b>${name}</b>${details.map((detail) => html`<span>${detail}</span>`)}</p>`,
          ),
        )}
        ${part(
          "images/limit/detour.png",
          "绕行建议",
          detouradvice.map((advice) => html`<p>${advice}</p>`),
        )}
      </div>`;
  }

  /** Whether the city has nothing to say of the day. */
  private isRefused() {
    return this.failure instanceof WebTransException;
  }

  private choose(digit: string) {
    UsageStats.trackEvent("限行管制", "点击", "限行管制-路桥限行-修改尾号");
    this.digit = digit;
    this.update();
  }

  private onDayChosen() {
    UsageStats.trackEvent("限行管制", "点击", "限行管制-路桥限行-修改日期");
    this.ask();
  }

  private showToday() {
    this.today = getToday();
    this.date.setValue(new Date());
    this.ask();
  }

  private ask() {
    const day = this.date.getDay();
    const show = (answer: readonly string[] | undefined, failure?: unknown) => {
      // Meanwhile the user may have chosen another day
      if (day !== this.date.getDay()) return;
      this.answer = answer;
      this.failure = failure;
      this.update();
    };
    show(undefined);
    const callback = new MyAsyncCallback<string[] | null>(
      (answer) => show(answer ?? []),
      (failure) => leaveIfNotLoggedIn(failure) || show(undefined, failure),
    );
    needAnswer(MySession.getCurrentCity(), day, callback);
  }
}

const part = (name: PictureName, title: string, content: string | unknown[]) => html`
  <section class="limit_part">
    <img src=${picture(name)} width="24" height="24" alt="" />
    <h2>${title}</h2>
    <div>${content.length ? content : "无"}</div>
  </section>`;
