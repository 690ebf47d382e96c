import "../../resources/kit/article.css";
import "../../resources/kit/list.css";
import "./singleMsg.css";
import { html, nothing } from "lit-html";
import { PushType } from "../../../shared/model/PushType";
import type { UPushMessage } from "../../../shared/model/UPushMessage";
import { picture } from "../../resources/picture";
import * as MobileConstants from "../MobileConstants";
import * as MySession from "../MySession";
import * as UsageStats from "../UsageStats";
import { cleanHtml } from "./cleanHtml";
import * as MessageDialog from "./MessageDialog";
import * as SharePopPanel from "./share/SharePopPanel";

/** The card of one reminder, which can be shared and deleted. Its texts may bring their own formatting. */
export function singleMsg(message: UPushMessage, remove: () => void) {
  const kind = PushType.getLabelByCode(message.pushTypeId, MySession.user?.pushTypeList ?? []);
  return html`
  <article class="ui-card SingleMsg">
    <div class="SingleMsg_head">
      <img src=${picture("images/remind/head.png")} width="40" height="40" alt="" />
      <div class="boxflex1">
        <h2>${cleanHtml(message.titleTemplate)}</h2>
        ${kind === message.titleTemplate ? nothing : html`<span class="ui-sub">${kind}</span>`}
      </div>
      <button type="button" aria-label="分享" @click=${share}>
        <img src=${picture("images/core/shareA.png")} width="20" height="20" alt="" />
      </button>
      <button type="button" aria-label="删除" @click=${() => askToDelete(remove)}>
        <img src=${picture("images/core/deleteA.png")} width="20" height="20" alt="" />
      </button>
    </div>
    <div class="SingleMsg_body">${cleanHtml(message.contentTemplate)}</div>
    <time class="ui-sub">${message.pushTime}</time>
  </article>`;
}

function share() {
  UsageStats.trackEvent("分享", "onclick", "remindListShare");
  SharePopPanel.show({
    text: `使用“${MobileConstants.orgName}”客户端就可及时获取交管信息提醒服务，还能查询和办理交通违法业务、查询历史交通违法等信息哦！@便民Quenmark，缴款更轻松@`,
    link: MobileConstants.shareLink,
  });
}

function askToDelete(remove: () => void) {
  UsageStats.trackEvent("分享", "onclick", "remindListDelete");
  MessageDialog.confirm("确定要删除此条信息内容吗?", remove);
}
