import { long, record, text } from "../wire";

/** An entry of a dictionary, such as an insurer. */
export class DictData extends record("com.ketrel.mobile.shared.model.DictData/715275598", {
  spare1: text,
  spare2: long,
  label: text,
  spare3: text,
  value: text,
}) {}
