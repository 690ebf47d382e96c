import "./form.css";
import "./list.css";
import { html } from "lit-html";

export default {
  "A traffic light for one's own account: grey, something is missing (a tap says what); green, go on; red, leave":
    () => html`
    <button type="button" class="MButton_noActive_circle">下一步</button>
    <button type="button" class="MButton_Active_circle">下一步</button>
    <button type="button" class="MButton_del">退出登录</button>`,
  "Switches act at once": () => html`
    <div class="ui-group">
      <label class="ui-row">违法提醒<input type="checkbox" role="switch" class="ui-switch" checked /></label>
      <label class="ui-row">
        <span>限行提醒<span class="ui-sub">每天20:00提醒第二天的限行尾号</span></span>
        <input type="checkbox" role="switch" class="ui-switch" />
      </label>
      <label class="ui-row">年检提醒<input type="checkbox" role="switch" class="ui-switch" disabled /></label>
    </div>`,
  "One of several": () => html`
    <div class="ui-group" role="radiogroup" aria-label="银行卡">
      <label class="ui-row"><span>储蓄卡<span class="ui-sub">尾号 0456</span></span><input type="radio" name="card" class="ui-radio" checked /></label>
      <label class="ui-row"><span>信用卡<span class="ui-sub">尾号 7731</span></span><input type="radio" name="card" class="ui-radio" /></label>
    </div>`,
  Stars: () => html`
    <div class="ui-card ui-pad">
      <div class="ui-stars" role="radiogroup" aria-label="评分">
        ${[1, 2, 3, 4, 5].map((score) => html`<input type="radio" name="score" value=${score} aria-label="${score}星" ?checked=${score === 4} />`)}
      </div>
    </div>`,
};
