import "../resources/kit/list.css";
import "../resources/kit/pay.css";
import { html } from "lit-html";
import * as MySession from "../core/MySession";
import * as PlaceHistory from "../core/PlaceHistory";
import { UserPlace } from "../core/places";
import { facts } from "../core/ui/facts";
import { PhoneView } from "../core/ui/PhoneView";

const settings = new UserPlace("SetupUserSettingView");

/** Shows the account with its new phone number. */
export class SetupModifyPhoneNoSuccessView extends PhoneView {
  override readonly instead = MySession.user ? undefined : PlaceHistory.homeOrPreLogin();

  protected override getTitle() {
    return "号码更换成功";
  }

  override init() {
    this.backButton.text = "更换号码";
    this.leadBackTo(settings);
  }

  protected override content() {
    return html`
      <div class="ui-scroll ui-pad">
        <section class="ui-card">
          <h2 class="ui-cardtitle">更换成功，最新账户信息如下</h2>
          ${facts([
            ["用户号码：", MySession.user?.phoneNo],
            ["用户密码：", "与原账户一致"],
            ["驾驶证号：", "与原账户一致"],
          ])}
        </section>
        <button type="button" class="ui-button marginTop20" @click=${() => this.goTo(settings)}>更换完成</button>
      </div>`;
  }
}
