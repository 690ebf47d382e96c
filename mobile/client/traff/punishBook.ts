import type { JszRequest } from "../../shared/model/JszRequest";
import type { TraffRecord } from "../../shared/model/TraffRecord";
import { slot } from "../core/MyFactoryImpl";
import type { TraffPlace } from "../core/places";

/** What a decision is about, and the card that will pay for it. */
interface Decided {
  violation: TraffRecord;
  cardNo: string;
  cllx: string;
  isOtherCar: boolean;
  /** The licence that takes it; that of the user's account if left out. */
  licence?: JszRequest;
  /** The older list where he has found it. */
  list?: TraffPlace;
}

export const decided = slot<Decided>("decided");

/** The decision that was found by its number. */
export const foundNotice = slot<TraffRecord>("foundNotice", "untilHome");
