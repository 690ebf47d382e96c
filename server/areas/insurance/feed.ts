// What stands in a user's feed: the offers of the manager whom he has bound, and his quotes, whoever made them.
import { IsValid } from "../../../mobile/shared/_enum/IsValid";
import { StoreServiceType } from "../../../mobile/shared/_enum/StoreServiceType";
import { InsuranceStoreBean } from "../../../mobile/shared/model/insurance/InsuranceStoreBean";
import { InsurePrice } from "../../../mobile/shared/model/insurance/InsurePrice";
import type { UUser } from "../../../mobile/shared/model/UUser";
import { fromTimeText } from "../../cityTime";
import type { World } from "../../World";
import { bindingOf } from "./managers";
import { offersOf } from "./offers";
import { quotesOf } from "./quotes";

/** The oldest first. */
function itemsOf(world: World, user: UUser) {
  const managerId = bindingOf(world, user)?.managerId;
  const offers = offersOf(world)
    .filter(({ insureUid }) => insureUid === managerId)
    .map((offer) =>
      InsuranceStoreBean.of({
        id: String(offer.id),
        type: StoreServiceType.优惠活动,
        createTime: offer.createTime,
        orgName: offer.orgName,
        activityInfo: offer,
      }),
    );
  const quotes = quotesOf(world)
    .filter(({ userId, isValid }) => userId === user.userId && isValid === IsValid.有效)
    .map(({ id, createTime, totalMoney, carNo, carType, insureName, insurePhone, insureUid, items, mark }) => {
      const time = fromTimeText(String(createTime));
      return InsuranceStoreBean.of({
        id,
        type: StoreServiceType.车险报价,
        createTime: time,
        insurePrice: InsurePrice.of({
          id: Number(id),
          createTime: time,
          totalMoney: Number(totalMoney),
          isValid: true,
          carNo,
          carType,
          insureName,
          insurePhone,
          insureUid,
          items,
          mark,
        }),
      });
    });
  return [...offers, ...quotes].sort((one, other) => Number(one.createTime) - Number(other.createTime));
}

const managerIdOf = ({ activityInfo, insurePrice }: InsuranceStoreBean) =>
  (activityInfo ?? insurePrice)?.insureUid ?? null;

/**
 * What a phone may lack that holds the manager's items up to a time. Where that lies before the binding, his earlier offers
 * may be missing, too.
 */
export function missingItems(world: World, user: UUser, time: Date | null) {
  const since = bindingOf(world, user)?.since ?? new Date(0);
  const isMissing = ({ type, createTime }: InsuranceStoreBean) =>
    !time || Number(createTime) > Number(time) || (type === StoreServiceType.优惠活动 && time < since);
  return itemsOf(world, user).filter(isMissing);
}

/** What the manager has sent since then, as the home page counts it. At first, what came this week is new. */
export function newItems(world: World, user: UUser, time: Date | null) {
  const managerId = bindingOf(world, user)?.managerId;
  const since = time ?? new Date(Date.now() - 7 * 86_400_000);
  return itemsOf(world, user).filter(
    (item) => managerIdOf(item) === managerId && Number(item.createTime) > Number(since),
  );
}
