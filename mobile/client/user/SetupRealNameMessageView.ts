import "../resources/kit/list.css";
import "../resources/kit/pay.css";
import "./user.css";
import { html } from "lit-html";
import * as MySession from "../core/MySession";
import { LocationPlace, UserPlace } from "../core/places";
import * as UsageStats from "../core/UsageStats";
import { ignoreGPSWran } from "../core/ui/bar/BarView";
import { PhoneView } from "../core/ui/PhoneView";
import { terminalsFirst } from "../location/terminalsFirst";

/** Tells what a verified name is good for, and leads to the terminals where one gets it. */
export class SetupRealNameMessageView extends PhoneView {
  override readonly instead = MySession.user ? undefined : new UserPlace("SetupRealNameUserView");

  protected override getTitle() {
    return MySession.isRealNameUser() ? "已实名" : "未实名";
  }

  override init() {
    this.backButton.text = "个人信息";
    this.leadBackTo(new UserPlace("SetupUserSettingView"));
  }

  protected override content() {
    return html`
      <div class="ui-scroll ui-pad">
        <section class="ui-card">
          <h2 class="ui-cardtitle">成为实名用户有什么好处？</h2>
          <p class="user_text">成为实名用户后，允许办理非本人名下的车辆的交通违法。</p>
        </section>
        <section class="ui-card">
          <h2 class="ui-cardtitle">如何成为实名用户？</h2>
          <p class="user_text">可以携带本人身份证、银行卡，通过“Quenmark”自助终端进行实名验证。</p>
        </section>
        <button type="button" class="ui-button marginTop20" @click=${() => this.findTerminals()}>
          查找附近Quenmark终端的位置
        </button>
      </div>`;
  }

  private findTerminals() {
    UsageStats.trackEvent("我", "点击", "我-个人信息-状态-查找附近的终端");
    ignoreGPSWran.put(true);
    terminalsFirst.put("fjzd");
    this.goTo(new LocationPlace("SetupRoadSpeedView"));
  }
}
