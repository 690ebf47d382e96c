// The rows of the chat with an insurance manager, and the cards in them.
import "../resources/kit/feed.css";
import "./insurance.css";
import { html, nothing } from "lit-html";
import { ChatType } from "../../shared/_enum/ChatType";
import type { InsureChat } from "../../shared/model/insurance/InsureChat";
import { InsurePriceResp } from "../../shared/model/insurance/InsurePriceResp";
import type { Insureuser } from "../../shared/model/insurance/Insureuser";
import * as MySession from "../core/MySession";
import { InsurancePlace } from "../core/places";
import type { PhoneView } from "../core/ui/PhoneView";
import * as PhotoMessageDialog from "../core/ui/PhotoMessageDialog";
import { portraitAddress } from "../core/ui/portraitAddress";
import { picture } from "../resources/picture";
import { openedQuote } from "./insuranceSlots";
import { portrait } from "./managerCard";

/** On which side a message stands: the manager's on the left, the user's own on the right. */
const left = { point: "triangle-left", box: "content_box_left" };
const right = { point: "triangle-right", box: "content_box_right" };
type Side = typeof left;

const bubble = (side: Side, content: unknown) => html`
  <div class="content_quotedContent"><i class=${side.point}></i>${content}</div>`;

const shield = html`<img src=${picture("images/bx/js.png")} width="40" height="40" alt="" />`;

export function openQuote(quote: InsurePriceResp, screen: PhoneView) {
  openedQuote.put(quote);
  screen.goTo(new InsurancePlace("SetupInsuranceInfoView"));
}

/** The bubble with a quote, which opens at a tap. */
export const quoteCard = (total: string | null, open: () => void) =>
  bubble(
    left,
    html`
      <button type="button" class="content_box_left" @click=${open}>
        <span class="xunjia_title2">车险报价</span>
        <span class="horizontal">
          <span class="chatBox_baijia_div">${shield}</span>
          <span><span class="chatBox_baijia_money">合计:￥${total} 元</span><span class="chatBox_baijia_detail_title">详情&gt;&gt;</span></span>
        </span>
      </button>`,
  );

const enquiryCard = ({ carNo, carOwner }: InsureChat) => html`
  <div class="content_box_right insure_chat_wide">
    <div class="xunjia_title">车险询价</div>
    <div class="horizontal">
      <div class="xunjia_div">${shield}</div>
      <div class="font_size_14">
        <div>车牌号:${carNo}</div><div>手机号:${MySession.user?.phoneNo}</div><div class="insure_chat_text">姓&#9;名:${carOwner}</div>
      </div>
    </div>
  </div>`;

function photo(side: Side, { mediaInfo }: InsureChat) {
  const address = mediaInfo || picture("images/logo1.png");
  const open = () => PhotoMessageDialog.show(address, { turnsWide: false });
  return html`
    <button type="button" class="${side.box} insure_chat_wide" aria-label="照片" @click=${open}>
      <img class=${mediaInfo ? "insure_chat_photo" : "insure_chat_logo"} src=${address} alt="" />
    </button>`;
}

const words = (side: Side, { contents }: InsureChat) =>
  html`<div class="${side.box} insure_chat_text">${contents}</div>`;

/** A quote as it stands in the chat, with what its manager is called and how he is reached. */
const quoteOf = ({ carNo, items, mark, totalMoney }: InsureChat, { id, displyName, phoneNo }: Insureuser) =>
  InsurePriceResp.of({
    carNo,
    items,
    mark,
    totalMoney,
    insureUid: id ?? 0,
    insureName: displyName,
    insurePhone: phoneNo,
  });

interface Row {
  manager: Insureuser;
  screen: PhoneView;
  showsTime: boolean;
  /** For a message that has not gone out. */
  sendAgain?: (() => void) | undefined;
}

export function messageRow(message: InsureChat, { manager, screen, showsTime, sendAgain }: Row) {
  const { chattype, contents, totalMoney, updateTime, toUid } = message;
  const time = showsTime ? html`<div class="autoInsuranceserve_time">${updateTime}</div>` : nothing;
  if (toUid === MySession.getUserId()) {
    const content =
      chattype === ChatType.车险报价
        ? quoteCard(contents || totalMoney, () => openQuote(quoteOf(message, manager), screen))
        : bubble(left, chattype === ChatType.图片 ? photo(left, message) : words(left, message));
    return html`<div class="chatBox">${time}${portrait(manager)}${content}</div>`;
  }
  const content =
    chattype === ChatType.车险询价
      ? enquiryCard(message)
      : chattype === ChatType.图片
        ? photo(right, message)
        : words(right, message);
  const again = html`
    <button type="button" class="ui-chatfail ui-touch" aria-label="重新发送" @click=${sendAgain}>
      <img src=${picture("images/chexianfuwu/tishi.png")} width="24" height="24" alt="" />
    </button>`;
  return html`
    <div class="chatBox">
      ${time}<span class="boxflex1"></span>${sendAgain ? again : nothing}${bubble(right, content)}
      <img class="insure_portrait" src=${portraitAddress()} alt="我" />
    </div>`;
}
