import { integer, record, text } from "../wire";

/** Searches the road on which a violation was photographed. */
export class RoadRequestData extends record("com.ketrel.mobile.shared.model.RoadRequestData/3250032431", {
  keyword: text,
  phoneNo: text,
  userId: integer,
}) {}
