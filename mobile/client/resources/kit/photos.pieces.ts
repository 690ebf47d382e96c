import "./list.css";
import "./photos.css";
import { html } from "lit-html";
import { picture } from "../picture";

const photo = picture("images/2.0/scene.png");

export default {
  "Loaded, still on its way, being sent, failed, and the one that adds": () => html`
    <div class="ui-card ui-pad">
      <ul class="ui-photos">
        <li>
          <button type="button" aria-label="查看第1张照片"><img src=${photo} alt="" /></button>
        </li>
        <li>
          <button type="button" aria-label="查看第2张照片"></button>
        </li>
        <li>
          <img src=${photo} alt="第3张照片" />
          <div class="ui-photos_state">正在上传<progress aria-label="正在上传第3张照片" value="0.4"></progress></div>
        </li>
        <li>
          <img src=${photo} alt="第4张照片" />
          <button type="button" class="ui-photos_state">上传失败<b>重试</b></button>
        </li>
        <li><button type="button" class="ui-photos_add">添加照片</button></li>
      </ul>
    </div>`,
};
