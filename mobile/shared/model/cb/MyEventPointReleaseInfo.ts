import { date, double, integer, listOf, record, text } from "../../wire";
import { BMapPoint } from "./BMapPoint";

/**
 * A road event that a user reported. To the server it is an `EventPointReleaseInfo` with more fields, seven of which
 * repeat those of the event it extends; these begin with "base".
 */
export class MyEventPointReleaseInfo extends record(
  "com.ketrel.mobile.shared.model.cb.MyEventPointReleaseInfo/1597704211",
  {
    city: text,
    district: text,
    EType: integer,
    endTime: date,
    eventContent: text,
    eventId: text,
    eventName: text,
    lastModified: date,
    lat: double,
    lng: double,
    name: text,
    /** A photo in base64, or the file of a voice report. */
    picture: text,
    province: text,
    startTime: date,
    /** A code of `UploadType`. */
    type: integer,
    userId: text,
    baseDistrict: text,
    baseEndTime: date,
    baseEventContent: text,
    baseEventId: text,
    baseEventName: text,
    picBaseUrl: text,
    picids: listOf(text),
    /** "longitude,latitude". */
    point: text,
    baseStartTime: date,
    baseType: integer,
  },
) {
  getBMapPoint(): BMapPoint | null {
    return BMapPoint.parse(this.point);
  }
}
