import { long, longId, record, text } from "../wire";

/** A section of a road on which violations can be reported. */
export class RoadDetail extends record("com.ketrel.mobile.shared.model.RoadDetail/1156660447", {
  spare1: text,
  code: text,
  spare2: text,
  id: longId,
  name: text,
  spare3: long,
  spare4: long,
  spare5: long,
  spare6: text,
}) {}
