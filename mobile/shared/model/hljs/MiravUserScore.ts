import { date, integer, record, text } from "../../wire";

/** What a user thinks of an installation point. */
export class MiravUserScore extends record("com.ketrel.mobile.shared.model.hljs.MiravUserScore/1356655215", {
  comment: text,
  extra: text,
  extraNum: integer,
  /** 1 to 5 stars. */
  score: integer,
  stamp: date,
}) {}
