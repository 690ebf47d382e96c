import { date, one, record, text } from "../wire";
import { BMapPoint } from "./cb/BMapPoint";

/** A road with its speeds. Points are "longitude|latitude"; what there are several of is separated by "~". */
export class RoadLineInfo extends record("com.ketrel.mobile.shared.model.AllRoadInfo$RoadLineInfo/2793862066", {
  /** Arrows: "point,degrees". */
  arrow: text,
  center: one(() => BMapPoint),
  city: text,
  district: text,
  lastModified: date,
  linename: text,
  province: text,
  /** Lines: "point,point,…,color". */
  roadLinePart: text,
  /** Labels: "point,text,color". */
  speed: text,
  type: text,
  updateDate: date,
}) {}
