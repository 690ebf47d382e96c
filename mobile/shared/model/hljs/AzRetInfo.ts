import { integer, record, text } from "../../wire";

/** The installation point that belongs to a code. */
export class AzRetInfo extends record("com.ketrel.mobile.shared.model.hljs.AzRetInfo/3193854897", {
  azdName: text,
  latitude: text,
  longitude: text,
  /** -1 when there is none. */
  retCode: integer,
}) {}
