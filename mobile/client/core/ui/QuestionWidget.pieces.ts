import { html } from "lit-html";
import * as QuestionWidget from "./QuestionWidget";

const answer = `请在行驶证正页查找，填写<b>后六位</b>。<ul><li>字母请大写</li><li>没有行驶证时，请到<a href="/#HomePlace:SetupSearchTermialMapView">终端网点</a>查询</li></ul>`;

export default {
  "Questions, whose texts may bring their own markup": () => html`
    <div class="ui-group">
      ${QuestionWidget.render("车辆识别代码在行驶证的什么位置，应该填写哪几位？", answer)}
      ${QuestionWidget.render("缴款后多久能查到结果？", "缴款成功后，一般在1个工作日内更新。请不要重复缴款。")}
    </div>`,
};
