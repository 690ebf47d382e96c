import { integer, record, text } from "../wire";

/** A saved camera route. */
export class URoadLineInfo extends record("com.ketrel.mobile.shared.model.URoadLineInfo/3138208954", {
  id: integer,
  lineName: text,
  /** Its cameras are asked for by this, not by the id. */
  lineId: text,
  spare1: integer,
}) {}
