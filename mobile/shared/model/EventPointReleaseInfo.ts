import { date, integer, listOf, record, text } from "../wire";
import { BMapPoint } from "./cb/BMapPoint";

/** A road event that the server has published. */
export class EventPointReleaseInfo extends record(
  "com.ketrel.mobile.shared.model.AllRoadInfo$EventPointReleaseInfo/2192345074",
  {
    district: text,
    endTime: date,
    eventContent: text,
    eventId: text,
    eventName: text,
    /** Before each of the `picids` this makes the address of a picture. */
    picBaseUrl: text,
    picids: listOf(text),
    /** "longitude,latitude". */
    point: text,
    startTime: date,
    type: integer,
  },
) {
  getBMapPoint(): BMapPoint | null {
    return BMapPoint.parse(this.point);
  }
}
