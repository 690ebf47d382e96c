import { slot } from "../core/MyFactoryImpl";
import { EtcPlace } from "../core/places";
import type { CardChoice } from "../pay/CardChoice";

/** The card that pays tolls and the mirror's deposit. It stays for the next payment. */
export const tollCard = slot<CardChoice>("tollCard");

export const tollCardPicker = { choice: tollCard, picker: new EtcPlace("SetupETCSelectCardView") };
