import "./list.css";
import { html } from "lit-html";
import { picture } from "../picture";

export default {
  "Rows that lead on": () => html`
    <div class="ui-group">
      <button type="button" class="ui-row">银行卡<span class="ui-row_value">2张</span><i class="icon_arrow"></i></button>
      <button type="button" class="ui-row">
        <span>车辆违法<span class="ui-sub">2024-05-17 19:02</span></span>
        <span class="ui-row_value"><b>￥200.00</b>交易成功</span>
      </button>
    </div>`,
  "Rows with an icon, the second one tapped a moment ago": () => html`
    <div class="ui-group">
      <button type="button" class="ui-row">
        <img src=${picture("images/user/car.png")} width="35" height="35" alt="" />
        车辆<span class="ui-row_value">特A8K356</span><i class="icon_arrow"></i>
      </button>
      <button type="button" class="ui-row ui-tapped">
        <img src=${picture("images/user/bank.png")} width="35" height="35" alt="" />
        银行卡<span class="ui-row_value">2张</span><i class="icon_arrow"></i>
      </button>
    </div>`,
  "Groups with their names": () => html`
    <h2 class="ui-grouptitle">云桥区</h2>
    <div class="ui-group"><div class="ui-row">云桥ETC营业厅</div><div class="ui-row">会堂街ETC服务点</div></div>
    <h2 class="ui-grouptitle">东岭区</h2>
    <div class="ui-group"><div class="ui-row">东岭ETC营业厅</div></div>`,
  "A long one from A to Z": () => html`
    <div class="ui-group">
      <h2 class="ui-letter">A</h2><button type="button" class="ui-row">岸鸥</button>
      <h2 class="ui-letter">B</h2><button type="button" class="ui-row">柏岩</button>
      <h2 class="ui-letter">C</h2><button type="button" class="ui-row">岑林</button>
    </div>`,
  "Separate things, with their states": () => html`
    <div class="ui-card ui-pad">滨江东路 <span class="ui-chip">待审核</span></div>
    <div class="ui-card ui-pad">云桥路 <span class="ui-chip ui-chip_ok">审核通过</span></div>
    <div class="ui-card ui-pad">南汀大道 <span class="ui-chip ui-chip_warn">交易确认中</span></div>
    <div class="ui-card ui-pad">城西路 <span class="ui-chip ui-chip_error">不通过</span></div>`,
};
