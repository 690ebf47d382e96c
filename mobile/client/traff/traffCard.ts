import { slot } from "../core/MyFactoryImpl";
import { TraffPlace } from "../core/places";
import type { CardChoice } from "../pay/CardChoice";

/** The card that fines are paid with. It stays for the next one. */
export const traffCard = slot<CardChoice>("traffCard");

export const traffCardPicker = { choice: traffCard, picker: new TraffPlace("SetupTraffSelectCardView") };
