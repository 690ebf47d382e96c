// The sheet "分享到". What happens in the other app is the native part's matter; nothing waits for it.
import "pictures/ui-share.css";
import { html } from "lit-html";
import * as MyRPC from "../../MyRPC";
import * as NativeBridge from "../../NativeBridge";
import * as UsageStats from "../../UsageStats";
import * as MPopinDialog from "../MPopinDialog";

export interface ShareConfig {
  /** For WeChat the title, too. */
  text?: string;
  /** An address, or "localPic" for the screenshot that `NativeBridge.takeScreenShot` has just taken. */
  imageUrl?: string;
  link?: string;
  type?: "video";
}

// The native part wants the word "null" for whatever is missing
const join = (...parts: (string | undefined)[]) => parts.map((part) => part ?? "null").join("#");

export const toShareText = ({ text, imageUrl, link }: ShareConfig) => join(text, imageUrl, link);

export const toVideoShareText = ({ text, imageUrl, link }: ShareConfig) =>
  join(text === undefined ? undefined : `${text}${link ?? "null"}`, imageUrl, link);

/** QQ shows no text without a picture. */
export const toQqShareText = ({ text, imageUrl, link }: ShareConfig) =>
  join(text, imageUrl ?? `${MyRPC.serverBaseUrl()}images/2.0/fx.png`, link);

export function show(config: ShareConfig) {
  const { text, imageUrl, link, type } = config;
  const channel = (icon: string, name: string, label: string, share: () => void) => html`
    <button type="button" @click=${() => {
      UsageStats.trackEvent("分享", "onclick", label);
      share();
      UsageStats.trackEvent("分享", "onclick", "remindShareCancel");
      MPopinDialog.hide();
    }}><i class="ui-share_icon ${icon}"></i>${name}</button>`;
  MPopinDialog.show(
    "分享到",
    html`
      <div class="ui-share">
        <p class="ui-share_title">分享到</p>
        <div class="ui-share_channels">
          ${channel("ui-share_blog", "新浪微博", "remindShareSinaweibo", () =>
            NativeBridge.shareToSinaWeibo(type === "video" ? toVideoShareText(config) : toShareText(config)),
          )}
          ${channel("ui-share_friend", "QQ好友", "remindShareQQfriends", () =>
            NativeBridge.shareTOQQHY(toQqShareText(config)),
          )}
          ${channel("ui-share_chat", "微信", "remindShareWechat", () =>
            NativeBridge.sendToWX(text, imageUrl, link, false),
          )}
          ${channel("ui-share_circle", "朋友圈", "remindShareFriendsgroup", () =>
            NativeBridge.sendToWX(text, imageUrl, link, true),
          )}
        </div>
      </div>`,
  );
}
