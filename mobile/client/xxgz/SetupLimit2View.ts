import "../resources/kit/list.css";
import "./xxgz.css";
import { html } from "lit-html";
import * as MySession from "../core/MySession";
import { UserPlace } from "../core/places";
import * as UsageStats from "../core/UsageStats";
import { Asked } from "../core/ui/Asked";
import { MDateBox } from "../core/ui/MDateBox";
import { PhoneView } from "../core/ui/PhoneView";
import { noDataPanel } from "../core/ui/placeholders";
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
  /** For the day in the box. The city can refuse to say anything of it. */
  private readonly answer = new Asked<string[] | null>(
    this,
    (answer) => needAnswer(MySession.getCurrentCity(), this.date.getDay(), answer),
    { takesRefusal: true },
  );

  protected override getTitle() {
    return "路桥限行";
  }

  override init() {
    // Another day that he has chosen stays; at first there is none
    this.daily(() => this.date.getDay() === this.today && this.showToday());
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
                <button type="button" aria-pressed=${digit === this.digit} ?disabled=${this.answer.isRefused}
                  @click=${() => this.choose(digit)}>${digit}</button>`,
            )}
          </div>
        </div>
        <div aria-live="polite">${this.answer.draw((answer) => this.rules(answer ?? []), 3)}</div>
      </div>`;
  }

  private rules(answer: readonly string[]) {
    const rule = readDigitRule(answer, this.digit);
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

  private choose(digit: string) {
    UsageStats.trackEvent("限行管制", "点击", "限行管制-路桥限行-修改尾号");
    this.digit = digit;
    this.update();
  }

  private onDayChosen() {
    UsageStats.trackEvent("限行管制", "点击", "限行管制-路桥限行-修改日期");
    this.answer.ask();
  }

  private showToday() {
    this.today = getToday();
    this.date.setValue(new Date());
    this.answer.ask();
  }
}

const part = (name: PictureName, title: string, content: string | unknown[]) => html`
  <section class="limit_part">
    <img src=${picture(name)} width="24" height="24" alt="" />
    <h2>${title}</h2>
    <div>${content.length ? content : "无"}</div>
  </section>`;
