import "./list.css";
import "./pay.css";
import { html } from "lit-html";

export default {
  "A payment: rows in groups, the sum at the end": () => html`
    <section class="ui-card">
      <h2 class="ui-cardtitle">违法缴款 <span class="ui-chip ui-chip_warn">待缴款</span></h2>
      <dl class="ui-facts">
        <div><dt>车牌号码</dt><dd>特A8K356</dd></div>
        <div><dt>违法时间</dt><dd>2024-05-17 08:42</dd></div>
        <div><dt>违法地点</dt><dd>滨江东路与云桥路交叉口往南汀政务大厅方向约200米</dd></div>
      </dl>
      <dl class="ui-facts">
        <div><dt>罚款</dt><dd>￥400.00</dd></div>
        <div><dt>滞纳金</dt><dd>￥50.00</dd></div>
        <div><dt>合计</dt><dd class="ui-amount">￥450.00</dd></div>
      </dl>
    </section>`,
  "Fees of several kinds": () => html`
    <section class="ui-card">
      <h2 class="ui-cardtitle">机动车号牌</h2>
      <table class="ui-table">
        <thead><tr><th scope="col">类型</th><th scope="col">收费</th></tr></thead>
        <tbody>
          <tr><th scope="row">汽车反光号牌</th><td>100元/副</td></tr>
          <tr><th scope="row">挂车、三轮汽车、低速货车反光号牌</th><td>50元/面<br />40元/副</td></tr>
          <tr><th scope="row">临时行驶车号牌</th><td>5元/张</td></tr>
        </tbody>
      </table>
    </section>`,
};
