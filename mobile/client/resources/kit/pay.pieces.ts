import "./list.css";
import "./pay.css";
import { html } from "lit-html";

export default {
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
