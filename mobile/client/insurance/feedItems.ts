// What an insurance store has sent to the user, as it stands on the time line.
import "../resources/kit/feed.css";
import { html, nothing } from "lit-html";
import { StoreServiceType } from "../../shared/_enum/StoreServiceType";
import type { Activityinfo } from "../../shared/model/insurance/Activityinfo";
import type { InsuranceStoreBean } from "../../shared/model/insurance/InsuranceStoreBean";
import type { InsurePrice } from "../../shared/model/insurance/InsurePrice";
import { InsurePriceResp } from "../../shared/model/insurance/InsurePriceResp";
import * as MySession from "../core/MySession";
import { InsurancePlace } from "../core/places";
import * as UsageStats from "../core/UsageStats";
import { readAddress } from "../core/ui/cleanHtml";
import type { TimeLineItem } from "../core/ui/serviceCons/timeLine";
import * as DateUtil from "../core/util/DateUtil";
import { openedOffer, openedQuote } from "./insuranceSlots";
import { loadInsuranceStoreInfos } from "./insuranceStore";

type Open = (place: InsurancePlace) => void;

/** An item whose offer or quote is missing has nothing to show. */
export const loadFeedItems = (openItem: Open) =>
  (loadInsuranceStoreInfos(String(MySession.getUserId()))?.list ?? []).flatMap((item) => {
    const { type, activityInfo, insurePrice } = item;
    if (type === StoreServiceType.优惠活动 && activityInfo) return toItem(item, offerCard(activityInfo, openItem));
    if (type === StoreServiceType.车险报价 && insurePrice) return toItem(item, quoteCard(insurePrice, openItem));
    return [];
  });

const toItem = ({ type, id, createTime }: InsuranceStoreBean, card: unknown): TimeLineItem => ({
  id: `${type} ${id}`,
  time: createTime,
  draw: (showsTime) => html`
    <div class="messageDialog_timeText">${showsTime && createTime ? DateUtil.formatFriendly(createTime) : nothing}</div>
    ${card}`,
});

const card = (title: string | null, text: unknown, open: () => void, picture: unknown = nothing) => html`
  <button type="button" class="autoInsuranceserve_car" @click=${open}>
    <span class="autoInsuranceserve_title">${title}</span>${picture}
    <span class="autoInsuranceserve_summary insure_text_lines">${text}</span>
  </button>`;

function offerCard({ id, title, contents, mediaInfo }: Activityinfo, openItem: Open) {
  const address = readAddress(mediaInfo);
  const open = () => {
    if (id === null) return;
    openedOffer.put(id);
    openItem(new InsurancePlace("SetupPreferentialActivityView"));
  };
  const picture = address ? html`<span class="Newcard_imagediv"><img src=${address} alt="" /></span>` : nothing;
  return card(title, contents, open, picture);
}

function quoteCard(quote: InsurePrice, openItem: Open) {
  const { carNo, carType, insureUid, items, mark, insureName, insurePhone, totalMoney } = quote;
  const open = () => {
    UsageStats.trackEvent("门店服务", "点击", "历史报价");
    openedQuote.put(
      InsurePriceResp.of({
        carNo,
        carType,
        items,
        mark,
        insureName,
        insurePhone,
        insureUid: insureUid ?? 0,
        totalMoney: String(totalMoney ?? ""),
      }),
    );
    openItem(new InsurancePlace("SetupInsuranceInfoView"));
  };
  return card("车险报价", `客户经理${insureName}给您发来车险报价，合计${totalMoney}元`, open);
}

/** The oldest and the newest show their time, and whatever has nothing after it for a minute. */
export const findTimed = (items: readonly TimeLineItem[]) =>
  new Set(
    items.filter(({ time }, index) => {
      const next = items[index + 1]?.time;
      return index === 0 || !next || !time || next.getTime() - time.getTime() >= 60_000;
    }),
  );
