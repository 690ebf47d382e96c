import { html } from "lit-html";
import { resultPanel } from "./resultPanel";

export default {
  Done: () => html`
    ${resultPanel("done", "缴款成功", html`<b class="ui-amount">￥450.00</b><p>缴款结果将在1个工作日内更新。</p>`)}
    <div class="ui-pad ui-stack">
      <button type="button" class="ui-button">完成</button>
      <button type="button" class="ui-button ui-button_plain">查看交易记录</button>
    </div>`,
  "No answer yet": () => html`
    ${resultPanel("wait", "交易确认中", html`<p>银行还没有答复，请不要重复缴款。</p>`)}
    <div class="ui-pad"><button type="button" class="ui-button">刷新</button></div>`,
  Failed: () => html`
    ${resultPanel("fail", "缴款失败", html`<p>银行卡余额不足，没有扣款。</p>`)}
    <div class="ui-pad ui-stack">
      <button type="button" class="ui-button">重新缴款</button>
      <button type="button" class="ui-button ui-button_plain">返回</button>
    </div>`,
};
