import { elapsed } from "../../../platform/elapsed";
import type { MyEventPointInfo } from "../../shared/model/cb/MyEventPointInfo";
import { MyRoadLineInfo } from "../../shared/model/cb/MyRoadLineInfo";
import type { LinePoint } from "../../shared/model/LinePoint";
import { bearing } from "../../shared/SharedUtil";
import { getDistance, toPoint } from "../core/MapApi";
import * as MobileConstants from "../core/MobileConstants";
import * as MySession from "../core/MySession";
import { UnsentDrive } from "./UnsentDrives";

const TOP_SPEED = 40; // metres a second; whatever is faster is an error of the position, or a train
const CRAWL = 3; // whatever is slower may be an error, too
const FARTHEST = 10_000; // metres from one point to the next
const NEAREST = 10;
const REST = 30_000; // after so many milliseconds a car that stands still gets a point, too
const PATIENCE = 30_000; // milliseconds for which positions can be wrong; after that the drive's end is

const bearingBetween = (from: LinePoint, to: LinePoint) =>
  bearing(Number(from.longitude), Number(from.latitude), Number(to.longitude), Number(to.latitude));

/** How far it is from one point to another: in metres, in milliseconds and in whole seconds. */
function wayBetween(from: LinePoint, to: LinePoint) {
  const ms = Math.abs(Number(to.timestamp) - Number(from.timestamp));
  return { metres: getDistance(toPoint(from), toPoint(to)), ms, seconds: Math.trunc(ms / 1000) };
}

/** How fast it went in the last ten seconds, in metres a second; 0 when there are none. */
function paceOf(points: readonly LinePoint[]) {
  const last = points.at(-1);
  const before = last && points.findLast((point) => Number(last.timestamp) - Number(point.timestamp) >= 10_000);
  if (!before) return 0;
  const { metres, seconds } = wayBetween(before, last);
  return metres / seconds;
}

/** Whether the position that is asked for at the end of a drive becomes its last point. */
export function isLastPoint(last: LinePoint, point: LinePoint) {
  const { metres, ms, seconds } = wayBetween(last, point);
  const isNews = metres >= NEAREST || ms >= REST;
  const isNear = seconds < 1 || metres <= TOP_SPEED * seconds + Number(last.accuracy) + Number(point.accuracy);
  return Number(point.accuracy) <= 100 && isNews && metres <= FARTHEST && isNear;
}

function packPoints(points: LinePoint[]) {
  const part = new MyRoadLineInfo();
  part.setPointList(points);
  return part;
}

/** A drive that is recorded or shared: where it led, and what of it the server has not got yet. */
export class Drive {
  startTime = new Date();
  private readonly begun = elapsed();
  /** Who began it; null for a guest. */
  userId = MySession.getUserId();
  /** The name under which the server keeps it; it comes some time after the start. */
  lineId: string | undefined;
  /** Oldest first. */
  readonly points: LinePoint[] = [];
  /** Where the car last drove to, in degrees clockwise from north: while it stands, the points' own headings mean nothing. */
  heading: number | undefined;
  /** In metres; none before the second point. */
  distance: number | undefined;
  startStreet: string | null = null;
  endStreet: string | null = null;
  endTime: Date | null = null;
  private pendingPoints: LinePoint[] = [];
  private pendingEvents: MyEventPointInfo[] = [];
  /** Positions since the last point to which no car can have come from there. */
  private refused: LinePoint[] = [];
  /** Where `heading` was taken. */
  private turnedAt: LinePoint | undefined;

  /**
   * Takes a position that fits, and fills in what the phone has not measured. Answers whether the drive can go on: not when
   * the car has been somewhere else for half a minute, after a sleep of the phone, for example.
   */
  take(point: LinePoint) {
    const last = this.points.at(-1);
    if (!last) {
      this.add(point);
      return true;
    }
    const { metres, ms, seconds } = wayBetween(last, point);
    if (ms < 2000) return true;
    const way = [...this.refused, point];
    // The first points may still jump: the phone looks for itself
    const isSlow = metres <= TOP_SPEED * seconds || (this.points.length <= 3 && ms >= 10_000);
    // A train is faster than any car, and keeps its speed. An error doesn't
    const isSteady = metres <= 1.5 * seconds * Math.max(paceOf(this.points), paceOf(way));
    if (metres >= FARTHEST || !(isSlow || isSteady)) {
      this.refused = way;
      return wayBetween(way[0] ?? point, point).ms < PATIENCE;
    }
    this.refused = [];
    if (!isSlow) for (const each of way) this.add(each);
    else if (metres > NEAREST || ms > REST) this.add(point);
    return true;
  }

  /** Goes on where the car is now. */
  jumpTo(point: LinePoint) {
    this.refused = [];
    this.add(point);
  }

  takeLast(point: LinePoint) {
    const last = this.points.at(-1);
    if (last && isLastPoint(last, point)) this.add(point);
  }

  private add(point: LinePoint) {
    const last = this.points.at(-1);
    const isMeasured = point.heading !== null && point.heading >= 0;
    if (last) {
      const { metres, seconds } = wayBetween(last, point);
      if (!isMeasured) point.heading = bearingBetween(last, point);
      if (point.speed === null || point.speed < 0) point.speed = metres / Math.max(1, seconds);
      this.distance = (this.distance ?? 0) + metres;
    }
    this.points.push(point);
    this.pendingPoints.push(point);
    this.turn(point, isMeasured);
  }

  /** A car that only seems to move heads where it did: an uncertain position drifts, and slowly it drifts even further. */
  private turn(point: LinePoint, isMeasured: boolean) {
    const from = this.turnedAt ?? point;
    const drift = (Number(from.accuracy) + Number(point.accuracy)) * (paceOf(this.points) > CRAWL ? 1 : 2);
    const isElsewhere = wayBetween(from, point).metres > drift;
    if (isMeasured) this.heading = Number(point.heading);
    else if (isElsewhere) this.heading = bearingBetween(from, point);
    if (from === point || isMeasured || isElsewhere) this.turnedAt = point;
  }

  addEvent(event: MyEventPointInfo) {
    this.pendingEvents.push(event);
  }

  /** All that the server has not got yet, for the phone's storage. */
  toUnsent() {
    const { packedPoints, packedEvents } = this.pack().part;
    const ends = new Set([this.points[0], this.points.at(-1)]);
    const { packedPoints: packedEnds } = packPoints([...ends].filter((point) => point !== undefined));
    const { userId, lineId = null, startTime, endTime, startStreet, endStreet, distance = null } = this;
    const known = { userId, lineId, startTime, endTime, startStreet, endStreet, distance };
    return UnsentDrive.of({ ...known, ends: packedEnds, news: packedPoints, events: packedEvents });
  }

  /** A drive that an earlier run of the app has left: it ended with its last point. Fails when its points are damaged. */
  static restore({ startTime, ends, news, events, lineId, distance, ...known }: UnsentDrive) {
    const drive = Object.assign(new Drive(), known);
    drive.startTime = startTime ?? drive.startTime;
    drive.lineId = lineId ?? undefined;
    drive.distance = distance ?? undefined;
    const unsent = MyRoadLineInfo.of({ packedPoints: news, packedEvents: events });
    unsent.unpack();
    drive.pendingPoints = unsent.linePoints ?? [];
    drive.pendingEvents = unsent.attachedEvents ?? [];
    const driven = MyRoadLineInfo.of({ packedPoints: ends });
    driven.unpackPointList();
    drive.points.push(...(driven.linePoints ?? []));
    drive.endTime ??= drive.points.at(-1)?.timestamp ?? new Date();
    return drive;
  }

  /** How long it has gone on, in milliseconds. */
  get duration() {
    return elapsed() - this.begun;
  }

  /** The time for its points: it goes on evenly, though the phone's clock may be put right meanwhile. */
  get now() {
    return new Date(Number(this.startTime) + this.duration);
  }

  get hasNews() {
    return this.pendingPoints.length > 0;
  }

  /** Packs what the server has not got yet. Once it has got it, `markAsSent` is called. */
  pack() {
    const points = new Set(this.pendingPoints);
    const events = new Set(this.pendingEvents);
    const first = this.points[0];
    const last = this.points.at(-1);
    const part = MyRoadLineInfo.of({
      deptName: MobileConstants.orgName,
      distance: String(this.distance ?? "0.0"),
      endStreet: this.endStreet,
      endTime: this.endTime,
      // Tells the server which of two parts is newer
      lastModified: last?.timestamp ?? new Date(),
      lineId: this.lineId ?? null,
      startStreet: this.startStreet,
      startTime: first?.timestamp ?? null,
      totalTime: first && last && first !== last ? String(wayBetween(first, last).seconds) : null,
    });
    part.setPointList([...points]);
    part.setEventList([...events]);
    // They travel packed
    part.linePoints = part.attachedEvents = null;
    const markAsSent = () => {
      this.pendingPoints = this.pendingPoints.filter((point) => !points.has(point));
      this.pendingEvents = this.pendingEvents.filter((event) => !events.has(event));
    };
    return { part, markAsSent };
  }
}
