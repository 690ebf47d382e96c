// What the insurance screens leave for each other.

import type { InsurePriceResp } from "../../shared/model/insurance/InsurePriceResp";
import type { Insureuser } from "../../shared/model/insurance/Insureuser";
import { slot } from "../core/MyFactoryImpl";
import type { LeftList } from "../core/ui/PagedList";

/** Whose page or chat opens. Without him the chat is with the manager whom the user has bound. */
export const chosenManager = slot<Insureuser>("chosenManager");

/** The manager's page was opened from the chat with him, which lies below. */
export const isFromChat = slot<true>("isFromChat");

/** The id of a manager who has written to the user, until he opens their chat. It can be one whom he hasn't bound. */
export const writer = slot<number | undefined>("writer");

/** Who is asked for a quote. */
export const askedManager = slot<Insureuser>("askedManager");

/** The id of the offer that opens. */
export const openedOffer = slot<number>("openedOffer");

/** The quote that opens. */
export const openedQuote = slot<InsurePriceResp>("openedQuote");

/** The quotes as the user left them for one of them. Who wants to see them anew empties it. */
export const leftQuotes = slot<LeftList<InsurePriceResp>>("leftQuotes");
