import type { TraffRecord } from "../../shared/model/TraffRecord";
import { slot } from "../core/MyFactoryImpl";
import * as MySession from "../core/MySession";
import { loadCarAndJszInfo, saveCarAndJszInfo } from "./homeSummary";

interface HandledViolation {
  violation: TraffRecord;
  /** It was found by the user's licence, not by a vehicle. */
  isJsz: boolean;
  /** The vehicle isn't the user's current one. */
  isOtherCar: boolean;
  /** Type of the vehicle as the server knows it; empty when it has told none. */
  cllx: string;
}

/** The violation that the user wants to handle. It stays while he picks a card or reads the decision. */
export const handledViolation = slot<HandledViolation>("handledViolation");

/** A fine was ordered: what home shows of violations and points is no longer true, so it asks again. */
export function forgetHomeSummary() {
  MySession.expectNews();
  if (MySession.user) saveCarAndJszInfo(Object.assign(loadCarAndJszInfo(), { hphm: null, jsz: null }));
}
