import "../resources/kit/sheet.css";
import "pictures/ui-share.css";
import "./shareRoad.css";
import { html } from "lit-html";
import * as MobileConstants from "../core/MobileConstants";
import * as MyRPC from "../core/MyRPC";
import * as NativeBridge from "../core/NativeBridge";
import * as PlaceHistory from "../core/PlaceHistory";
import { LocationPlace } from "../core/places";
import * as UsageStats from "../core/UsageStats";
import { PhoneView } from "../core/ui/PhoneView";
import { type ShareConfig, toShareText } from "../core/ui/share/SharePopPanel";
import * as MyLocationInfo from "../location/MyLocationInfo";
import { picture } from "../resources/picture";

const roadMap = new LocationPlace("SetupRoadSpeedView");

const text = `我正在使用“${MobileConstants.orgName}”客户端记录我的行程，现在向你分享了当前的位置和行程路况，小伙伴快看看吧。`;

/** Sends a friend the link of the trip that is being shared. Who leaves without that ends the trip. */
export class SetupShareRoadView extends PhoneView {
  protected override getTitle() {
    return "分享行程";
  }

  protected override content() {
    return html`
      <div class="ui-scroll ui-pad shareRoad">
        <img src=${picture("images/xclk/picture2.png")} width="575" height="300" alt="" />
        <h2>分享我的行程</h2>
        <p>通过以下方式分享联系人</p>
        <div class="ui-share_channels">
          <button type="button" @click=${() => this.shareToWeChat()}><i class="ui-share_icon ui-share_chat"></i>微信</button>
          <button type="button" @click=${() => this.shareToQq()}><i class="ui-share_icon ui-share_friend"></i>QQ</button>
        </div>
      </div>`;
  }

  private shareToWeChat() {
    UsageStats.trackEvent("行车路况", "onclick", "行车路况-roadShareWeiXin");
    this.share(({ text, imageUrl, link }) => NativeBridge.sendToWX(text, imageUrl, link, false));
  }

  private shareToQq() {
    UsageStats.trackEvent("行车路况", "onclick", "行车路况-roadShareQQfriends");
    this.share((config) => NativeBridge.shareTOQQHY(toShareText(config)));
  }

  /** The trip can have ended while the user chose. */
  private share(send: (config: ShareConfig) => void) {
    const name = MyLocationInfo.takeLinkName();
    if (!name) return;
    send({ text, link: `${MyRPC.serverBaseUrl()}html/ShareDynRoadLine.html?linename=${encodeURI(name)}` });
    // No step back may lead here again: who leaves without a link ends the trip
    PlaceHistory.replace(roadMap);
  }
}
