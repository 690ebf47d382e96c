import { html, nothing } from "lit-html";
import { NewsType } from "../../../../shared/_enum/NewsType";
import type { Article } from "../../../../shared/model/Article";
import type { LocalNewsInfo, NewsCard } from "../../local/LocalNewsInfo";
import * as MyFactoryImpl from "../../MyFactoryImpl";
import * as MyPhoneHandlerManager from "../../MyPhoneHandlerManager";
import { HomePlace } from "../../places";
import * as UsageStats from "../../UsageStats";
import { toDate } from "../../util/serverTimes";
import { readAddress } from "../cleanHtml";
import * as MessageDialog from "../MessageDialog";
import * as PhotoMessageDialog from "../PhotoMessageDialog";
import { openedArticle, paidOffer } from "./openedArticle";
import { type TimeLineItem, timeLabel } from "./timeLine";

/** A card of news for a time line. `service` is the title of the service that they belong to; traffic news have none. */
export function newsCard(card: NewsCard, { articles }: LocalNewsInfo, service?: string): TimeLineItem {
  const time = toDate(card.time);
  const own = articles.filter(({ cardid }) => cardid === card.id);
  return {
    id: `news ${card.id}`,
    time,
    draw: (showsTime) => html`
      <div class="Newcard_CardStyle">
        <div class="Newcard_DateStyle">${showsTime ? timeLabel(time) : ""}</div>
        ${drawContent(card, own, service)}
      </div>`,
  };
}

function drawContent(card: NewsCard, articles: readonly Article[], service: string | undefined) {
  const [first, ...others] = articles;
  if (!first) return nothing;
  if (card.newsType === NewsType.纯文本)
    return html`<div class="Newcard_VerStyle"><div class="Newcard_ContentStyle">${first.content}</div></div>`;
  if (card.newsType === NewsType.纯图片) {
    const onTap = () => {
      track(service, "-服务新闻详情");
      PhotoMessageDialog.show(readAddress(first.pictureurl) ?? "", { turnsWide: false });
    };
    return html`
      <button type="button" class="Newcard_VerStyle" aria-label=${first.title || "查看图片"} @click=${onTap}>
        ${image(first, "Newcard_OnlyImage")}
      </button>`;
  }
  if (card.newsType !== NewsType.图文) return nothing;
  if (!others.length)
    return html`
      <button type="button" class="Newcard_VerStyle" @click=${() => open(first, card, service, "-服务新闻详情", card.spestring)}>
        <span class="Newcard_title">${first.title}</span>
        <span class="Newcard_imagediv">${image(first)}</span>
        <span class="Newcard_summary">${first.digest}</span>
        <span class="Newcard_title">查看全文</span>
      </button>`;
  return html`
    <div class="Newcard_VerStyle">
      <button type="button" class="NewcardBit_FirstItem" @click=${() => open(first, card, service, "服务新闻详情")}>
        ${image(first)}<span class="Newcard_title">${first.title}</span>
      </button>
      ${others.map(
        (article) => html`
          <button type="button" class="NewcardBit_OtherItem" @click=${() => open(article, card, service, "服务新闻详情")}>
            ${article.title}${image(article)}
          </button>`,
      )}
    </div>`;
}

function image({ pictureurl }: Article, style = "") {
  const address = readAddress(pictureurl);
  return address ? html`<img class=${style} src=${address} alt="" />` : nothing;
}

const track = (service: string | undefined, label: string) =>
  service === undefined
    ? UsageStats.trackEvent("交管新闻", "点击", "交管新闻-查看新闻详情")
    : UsageStats.trackEvent(service, "点击", service + label);

function open(
  { title, pictureurl, content }: Article,
  { time }: NewsCard,
  service: string | undefined,
  label: string,
  marker: string | null = null,
) {
  if (!MyPhoneHandlerManager.isOnline) return MessageDialog.alert("请检查您的网络连接后重试...");
  track(service, label);
  paidOffer.take();
  const isTrafficNews = service === undefined;
  openedArticle.put({ isTrafficNews, title, time: toDate(time), picture: pictureurl, content, marker });
  MyFactoryImpl.goTo(new HomePlace("SetupNewsDetailView"));
}
