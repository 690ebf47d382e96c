import { AllRoadInfo } from "../../shared/model/AllRoadInfo";
import { EventPointReleaseInfo } from "../../shared/model/EventPointReleaseInfo";
import { RoadLineInfo } from "../../shared/model/RoadLineInfo";
import {
  date,
  encode,
  innerListOf,
  jsonForm,
  jsonRecord,
  number,
  plainNumber,
  recordsOf,
  text,
} from "../core/store/JsonRecordFactory";

/** Names an area. */
class AllRoadInfoRequest extends jsonRecord({
  city: text,
  district: text,
  linename: text,
  province: text,
  lastModified: date,
}) {}

const roadEvent = jsonForm(EventPointReleaseInfo, {
  type: number,
  district: text,
  eventContent: text,
  eventId: text,
  eventName: text,
  picBaseUrl: text,
  point: text,
  endTime: date,
  startTime: date,
  picids: innerListOf(text),
});

/** The road's centre is not kept: the lines alone draw it. */
const roadLine = jsonForm(RoadLineInfo, {
  arrow: text,
  city: text,
  district: text,
  linename: text,
  province: text,
  roadLinePart: text,
  speed: text,
  type: text,
  lastModified: date,
  updateDate: date,
});

/** The roads of one area, as the server last described them. */
export const areaRoads = jsonForm(
  AllRoadInfo,
  {
    clientRoadLineTime: plainNumber,
    linecount: plainNumber,
    city: text,
    district: text,
    province: text,
    lastModified: date,
    events: recordsOf(roadEvent),
    roadlineinfos: recordsOf(roadLine),
  },
  { storageKey: (area: Partial<AllRoadInfoRequest>) => `AllRoadInfo.${encode(AllRoadInfoRequest, area)}` },
);
