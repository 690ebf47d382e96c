import type { JszRequest } from "../../shared/model/JszRequest";
import type { JszResponse } from "../../shared/model/JszResponse";
import { slot } from "../core/MyFactoryImpl";

interface JszQuery {
  /** Whose licence it is. */
  type: "me" | "other";
  request?: JszRequest;
}

/** The driving licence that the licence screens are about; they hand it on to each other. */
export const jszQuery = slot<JszQuery>("jszQuery", "untilHome");

/** The licence of somebody else that was asked for last. */
export const otherLicence = slot<JszResponse>("otherLicence", "untilHome");
