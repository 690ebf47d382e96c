import { AllNewsRemoteService } from "../../../mobile/shared/AllNewsRemoteService";
import { handlers } from "../../area";
import { isOwnCity } from "../../cities";
import type { World } from "../../World";
import { cardsOf } from "./news";

/** How many cards come at once. */
const pageSize = 10;

/** Those before a time, the newest first; or all after it. */
function findCards(world: World, service: string, time: string, isOlder: boolean | null) {
  const cards = cardsOf(world, service);
  return isOlder
    ? cards.filter((card) => String(card.time) < time).slice(0, pageSize)
    : cards.filter((card) => String(card.time) > time);
}

export default handlers(AllNewsRemoteService, {
  getNewsCards: ({ world }, time, isOlder, province, city) =>
    isOwnCity(`${province}${city}`) ? findCards(world, "jgxw_close", time ?? "", isOlder) : [],
  getServiceNewsCards: ({ world }, time, isOlder, city, service) =>
    isOwnCity(city) ? findCards(world, service ?? "", time ?? "", isOlder) : [],
});
