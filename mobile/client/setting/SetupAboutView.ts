import "../resources/kit/article.css";
import "../resources/kit/list.css";
import "./about.css";
import { html } from "lit-html";
import { hotline, orgFullName, orgName } from "../core/MobileConstants";
import * as NativeBridge from "../core/NativeBridge";
import { PhoneView } from "../core/ui/PhoneView";

/** Who makes the app, and what it is for. */
export class SetupAboutView extends PhoneView {
  protected override getTitle() {
    return "关于";
  }

  protected override content() {
    const version = `版本${NativeBridge.getVersionName()}${NativeBridge.isProductPhone() ? "" : "(内部测试版)"}`;
    return html`
      <div class="ui-scroll ui-pad" tabindex="0">
        <article class="ui-card ui-article user_about_text">
          <header><b>${orgName}•Quenmark</b><br />${version}</header>
          <p>
            “${orgName}•Quenmark”由${orgFullName}和Quenmark共同制作，让市民在手机上就能办理交通业务、了解路况。违法、车辆和驾驶证的信息来自交警部门的登记，路况来自道路上的检测设备和市民的上报。
          </p>
          <p>主要功能：</p>
          <ol>
            <li>查询车辆和驾驶证的违法记录，查看现场照片，在线缴款；</li>
            <li>查看实时路况，上报拥堵、施工、事故和违法停车；</li>
            <li>查看路口的图片和视频；</li>
            <li>查询道路施工、交通管制和尾号限行；</li>
            <li>分析历史违法记录；</li>
            <li>提醒新的违法、限行和到期日期；</li>
            <li>服务热线：<a href="tel:${hotline}">${hotline}</a>。</li>
          </ol>
        </article>
      </div>`;
  }
}
