import type { TraffRecord } from "../../shared/model/TraffRecord";
import { slot } from "../core/MyFactoryImpl";

export interface ViolationPlace {
  violation: Pick<TraffRecord, "fxjg" | "wfdz" | "wfxw">;
  /** It was found by a driving licence. */
  isJsz: boolean;
  /** It is settled; nobody is told how often it happens there. */
  isPast: boolean;
}

/** The violation whose place shall be seen on the map. */
export const violationPlace = slot<ViolationPlace>("violationPlace", "untilHome");
