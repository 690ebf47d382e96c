import { date, listOf, longText, record, text } from "../../wire";
import { LinePoint } from "../LinePoint";
import { MyEventPointInfo } from "./MyEventPointInfo";
import { packRecords, unpackRecords } from "./packRecords";

const eventKeys = ["lastModified", "type", "lat", "lng"] as const;
const pointKeys = [
  "lastModified",
  "timestamp",
  "latitude",
  "longitude",
  "speed",
  "accuracy",
  "heading",
  "altitude",
] as const;

/** A route that a user drove and recorded. Its points and events travel as lists or packed into texts. */
export class MyRoadLineInfo extends record("com.ketrel.mobile.shared.model.cb.MyRoadLineInfo/789254771", {
  attachedEvents: listOf(() => MyEventPointInfo),
  /** The app's source name. */
  deptName: text,
  /** In metres. */
  distance: text,
  endStreet: text,
  endTime: date,
  lastModified: date,
  lineId: text,
  linePoints: listOf(() => LinePoint),
  packedEvents: longText,
  packedPoints: longText,
  startStreet: text,
  startTime: date,
  /** In seconds. */
  totalTime: text,
}) {
  override attachedEvents: MyEventPointInfo[] | null = [];
  override linePoints: LinePoint[] | null = [];

  /** Packs the events too, unless there are none. */
  setEventList(events: MyEventPointInfo[] | null) {
    this.attachedEvents = events;
    if (events?.length) this.packedEvents = packRecords(events, eventKeys);
  }

  /** Packs the points too, unless there are none. */
  setPointList(points: LinePoint[] | null) {
    this.linePoints = points;
    if (points?.length) this.packedPoints = packRecords(points, pointKeys);
  }

  /** Fills both lists from the texts. */
  unpack() {
    this.unpackEventList();
    this.unpackPointList();
  }

  unpackEventList() {
    this.attachedEvents =
      this.packedEvents === null ? null : unpackRecords(this.packedEvents, MyEventPointInfo, eventKeys);
  }

  unpackPointList() {
    this.linePoints = this.packedPoints === null ? null : unpackRecords(this.packedPoints, LinePoint, pointKeys);
  }
}
