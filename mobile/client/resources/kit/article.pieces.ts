import "./article.css";
import "./list.css";
import { html } from "lit-html";
import { picture } from "../picture";

export default {
  "Questions that open": () => html`
    <div class="ui-group">
      <details class="ui-question" open>
        <summary class="ui-row">缴款后多久能查到结果？<i class="icon_arrow"></i></summary>
        <p>缴款成功后，一般在1个工作日内更新。请不要重复缴款。</p>
      </details>
      <details class="ui-question">
        <summary class="ui-row">车辆识别代码在行驶证的什么位置，应该填写哪几位？<i class="icon_arrow"></i></summary>
        <p>在行驶证正页，请填写后六位。</p>
      </details>
    </div>`,
  "An article; everything inside is styled by its element": () => html`
    <div class="ui-article ui-pad" style="background: var(--c-card)">
      <h1>滨江东路早高峰车道调整</h1>
      <small>2024-05-17</small>
      <p>自5月20日起，滨江东路在<strong>每日7:00至9:00</strong>由东向西增加一条车道。</p>
      <figure><img src=${picture("images/2.0/scene.png")} alt="滨江东路" /><figcaption>可变车道位于道路中间</figcaption></figure>
      <h2>请注意</h2>
      <ul><li>按照车道上方的指示灯行驶。</li><li>绿色箭头亮起时才能进入。</li></ul>
      <blockquote>违反指示灯的，罚款200元，扣6分。</blockquote>
      <p>更多信息见<a href="/device/pieces#article">限行管制</a>。</p>
    </div>`,
};
