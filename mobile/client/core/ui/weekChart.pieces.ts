import { html } from "lit-html";
import { weekChart } from "./weekChart";

const days = [12, 8, 0, 10, 15, 24, 19].map((count, i) => ({ name: `${11 + i}日`, count }));

export default {
  "A week; one day is chosen": () => html`
    <section class="ui-card">${weekChart("5月11日至17日，每天的笔数", days, { unit: "笔", current: "16日" })}</section>`,
  "Two to four numbers": () => html`
    <div class="ui-card">
      <dl class="ui-numbers">
        <div><dt>总扣分</dt><dd><b>4</b>分</dd></div>
        <div><dt>距年检</dt><dd><b>126</b>天</dd></div>
        <div><dt>总金额</dt><dd><b>450</b>元</dd></div>
      </dl>
    </div>`,
};
