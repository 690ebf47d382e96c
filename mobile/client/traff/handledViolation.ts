import type { TraffRecord } from "../../shared/model/TraffRecord";
import { slot } from "../core/MyFactoryImpl";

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
