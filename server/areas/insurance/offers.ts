// What the insurance managers offer.
import { IsValid } from "../../../mobile/shared/_enum/IsValid";
import { Activityinfo } from "../../../mobile/shared/model/insurance/Activityinfo";
import { fromTimeText, past, toDayText } from "../../cityTime";
import { keep, nextId, type World } from "../../World";
import content from "./insurance.json";
import { findManager } from "./managers";

/** The newest first. What has been withdrawn stays in the lists for a while. */
export const offersOf = keep<Activityinfo[]>("insuranceOffers", (world) =>
  content.offers
    .map((offer, index) => {
      const { manager, posted, from, to, title, text, withdrawn } = offer as Line;
      const time = fromTimeText(past(-posted, `18:${10 + index}`));
      const store = content.managers.find(({ name }) => name === manager)?.store ?? null;
      const { street, number } = content.stores.find(({ name }) => name === store) ?? {};
      return Activityinfo.of({
        id: index + 1,
        insureUid: findManager(world, manager)?.id ?? null,
        title,
        contents: text,
        startDay: toDayText(from),
        endDay: toDayText(to),
        createTime: time,
        updateTime: time,
        orgName: store,
        orgAddress: `${street}${number}号`,
        // What is over needs no picture
        mediaInfo: to >= 0 ? `insurance/offer?of=${index + 1}` : null,
        isValid: withdrawn ? IsValid.无效 : IsValid.有效,
      });
    })
    .sort((one, other) => Number(other.createTime) - Number(one.createTime)),
);

/** An offer as it lies in insurance.json. Days count from today. */
interface Line {
  manager: string;
  posted: number;
  from: number;
  to: number;
  title: string;
  text: string;
  withdrawn?: boolean;
}

/** The one that his card shows. */
export const currentOffer = (world: World, managerId: number) =>
  offersOf(world).find(({ insureUid, endDay }) => insureUid === managerId && String(endDay) >= toDayText());

/** A manager offers again, for a month, what he offered longest ago. */
export function renewOffer(world: World, managerId: number) {
  const offers = offersOf(world);
  const oldest = offers.findLast(({ insureUid }) => insureUid === managerId);
  if (!oldest) return;
  const id = nextId(world);
  const time = new Date();
  offers.unshift(
    Activityinfo.of({
      ...oldest,
      id,
      startDay: toDayText(),
      endDay: toDayText(30),
      createTime: time,
      updateTime: time,
      mediaInfo: `insurance/offer?of=${id}`,
    }),
  );
}
