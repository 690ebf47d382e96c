import { date, plainLong, record, text } from "../../wire";

/** A service that an insurance store offers. */
export class Service extends record("com.ketrel.mobile.shared.model.insurance.Service/3397269385", {
  id: plainLong,
  lastModified: date,
  lastOpenAppTime: date,
  /** Address of the picture. */
  mediapath: text,
  text: text,
}) {
  static override readonly arrayNumber = 3161513528;
}
