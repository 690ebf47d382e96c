import "../resources/kit/list.css";
import "./about.css";
import { html, nothing } from "lit-html";
import { orgName } from "../core/MobileConstants";
import { MyAsyncCallbackWithoutMessage } from "../core/MyAsyncCallback";
import * as MyVersionUpdate from "../core/MyVersionUpdate";
import * as NativeBridge from "../core/NativeBridge";
import { UserPlace, VersionPlace } from "../core/places";
import * as UsageStats from "../core/UsageStats";
import { PhoneView } from "../core/ui/PhoneView";
import { picture } from "../resources/picture";
import { leadsBack } from "../version/guide";

/** What the app is, which version, and whether there is a newer one. */
export class SetupSettingHomeView extends PhoneView {
  protected override readonly next = ["SetupVersionView", "SetupServeProtocolView"] as const;
  private hasNewer = false;

  protected override getTitle() {
    return `关于${orgName}`;
  }

  override init() {
    this.backButton.text = "我";
    const answer = new MyAsyncCallbackWithoutMessage<string | null>((address) => {
      this.hasNewer = Boolean(address?.trim());
      this.update();
    });
    MyVersionUpdate.findNewer(answer);
  }

  protected override content() {
    return html`
      <div class="ui-scroll ui-pad">
        <div class="user_about">
          <img class="user_about_logo" src=${picture("images/2.0/logo.png")} alt="" />
          <p class="user_about_appName">${orgName}</p>
          <p class="user_about_version">${NativeBridge.getVersionName()}</p>
        </div>
        <div class="ui-group">
          <button type="button" class="ui-row" @click=${() => this.showGuide()}>
            功能介绍<span class="ui-row_value"></span><i class="icon_arrow"></i>
          </button>
          ${
            this.hasNewer
              ? html`
                <button type="button" class="ui-row" @click=${() => this.offerNewer()}>
                  版本更新<span class="ui-row_value"><span class="ui-chip ui-chip_error">NEW</span></span><i class="icon_arrow"></i>
                </button>`
              : nothing
          }
        </div>
        <button type="button" class="ui-link user_about_xieyi" @click=${() => this.showTerms()}>${orgName}用户服务协议</button>
      </div>`;
  }

  private showGuide() {
    count("功能介绍");
    leadsBack.put(true);
    this.goTo(new VersionPlace("SetupVersionView"));
  }

  private offerNewer() {
    count("版本更新");
    MyVersionUpdate.checkVersion(true);
  }

  private showTerms() {
    count("用户服务协议");
    this.goTo(new UserPlace("SetupServeProtocolView"));
  }
}

const count = (what: string) => UsageStats.trackEvent("我", "点击", `我-关于-${what}`);
