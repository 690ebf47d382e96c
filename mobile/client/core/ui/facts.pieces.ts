import "../../resources/kit/list.css";
import { html } from "lit-html";
import { facts } from "./facts";

export default {
  "A payment: rows in groups, the sum at the end": () => html`
    <section class="ui-card">
      <h2 class="ui-cardtitle">违法缴款 <span class="ui-chip ui-chip_warn">待缴款</span></h2>
      ${facts([
        ["车牌号码", "特A8K356"],
        ["违法时间", "2024-05-17 08:42"],
        ["违法地点", "滨江东路与云桥路交叉口往南汀政务大厅方向约200米"],
      ])}
      ${facts([
        ["罚款", "￥400.00"],
        ["滞纳金", "￥50.00"],
        ["合计", html`<b class="ui-amount">￥450.00</b>`],
      ])}
    </section>`,
  "A card of its own, and a line without a value": () =>
    facts([["累计已扣分：", "3分"], ["该笔违法已记分"]], "ui-card"),
};
