import { cityKeyed } from "../core/local/LocalCityKey";
import { date, jsonRecord, text } from "../core/store/JsonRecordFactory";

/** A city's self-service terminals, as the server sent them, for the day. */
export class TerminalInfo extends jsonRecord({
  /** "@" between the terminals, "~" between the parts of one. */
  infos: text,
  lastModified: date,
}) {
  static readonly storageKey = cityKeyed("TerminalInfo");
}
