import { integer, listOf, record, text } from "../wire";
import { DictData } from "./DictData";

/** A dictionary. */
export class DictResponseData extends record("com.ketrel.mobile.shared.model.DictResponseData/2020941666", {
  list: listOf(() => DictData),
  message: text,
  /** 0, or -1 for a failure. */
  resultCode: integer,
}) {
  override resultCode: number | null = 0;
}
