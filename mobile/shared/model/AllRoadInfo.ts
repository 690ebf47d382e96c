import { date, either, listOf, plainInteger, record, text } from "../wire";
import { MyEventPointReleaseInfo } from "./cb/MyEventPointReleaseInfo";
import { EventPointReleaseInfo } from "./EventPointReleaseInfo";
import { RoadLineInfo } from "./RoadLineInfo";

/** Speeds and events on the roads of one area. */
export class AllRoadInfo extends record("com.ketrel.mobile.shared.model.AllRoadInfo/4047745761", {
  city: text,
  /** Minutes for which the phone may keep this; 0 leaves it to the app. */
  clientRoadLineTime: plainInteger,
  district: text,
  events: listOf(
    either(
      () => EventPointReleaseInfo,
      () => MyEventPointReleaseInfo,
    ),
  ),
  lastModified: date,
  linecount: plainInteger,
  province: text,
  roadlineinfos: listOf(() => RoadLineInfo),
}) {}
