import { plainInteger, record, text } from "../wire";

/** An entry of a dictionary, such as a city with its region code. */
export class Dictionary extends record("com.ketrel.mobile.shared.model.Dictionary/2822632982", {
  name: text,
  text,
  type: text,
  typeIndex: plainInteger,
  value: text,
}) {}
