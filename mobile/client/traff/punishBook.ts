import type { TraffRecord } from "../../shared/model/TraffRecord";
import { slot } from "../core/MyFactoryImpl";
import { TraffPlace } from "../core/places";

/** What a decision is about, and the card that will pay for it. */
export const decided = slot<{ violation: TraffRecord; cardNo: string; cllx: string; isOtherCar: boolean }>(
  "TraffRecord",
  "SetupPunishBookView",
);

/** The decision that was found by its number. */
export const foundNotice = slot<TraffRecord>(TraffPlace.KEY, "SetupPunishBookPayView");
