import "./feed.css";
import { html } from "lit-html";
import { picture } from "../picture";

const photo = picture("images/2.0/scene.png");

export default {
  "News with one article": () => html`
    <button type="button" class="Newcard_VerStyle">
      <span class="Newcard_title">滨江东路早高峰车道调整</span>
      <span class="Newcard_imagediv"><img src=${photo} alt="" /></span>
      <span class="Newcard_summary">每日7:00至9:00，由东向西增加一条车道。</span>
      <span class="Newcard_title">查看全文</span>
    </button>`,
  "News with several articles": () => html`
    <div class="Newcard_VerStyle">
      <button type="button" class="NewcardBit_FirstItem"><img src=${photo} alt="" /><span class="Newcard_title">雨天行车：保持车距，打开示廓灯</span></button>
      <button type="button" class="NewcardBit_OtherItem">南汀大道周末封闭施工，请提前绕行滨江东路<img src=${photo} alt="" /></button>
      <button type="button" class="NewcardBit_OtherItem">新增12处电子警察<img src=${photo} alt="" /></button>
    </div>`,
};
