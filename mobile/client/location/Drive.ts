import type { MyEventPointInfo } from "../../shared/model/cb/MyEventPointInfo";
import { MyRoadLineInfo } from "../../shared/model/cb/MyRoadLineInfo";
import { LinePoint } from "../../shared/model/LinePoint";
import { bearing } from "../../shared/SharedUtil";
import * as MapApi from "../core/MapApi";
import * as MobileConstants from "../core/MobileConstants";
import * as MySession from "../core/MySession";
import { UnsentDrive } from "./UnsentDrives";

const TOP_SPEED = 40; // metres a second; whatever is faster is an error of the position
const FARTHEST = 10_000; // metres from one point to the next
const NEAREST = 10;
const REST = 30_000; // after so many milliseconds a car that stands still gets a point, too
const PATIENCE = 30_000; // milliseconds for which positions can be wrong; after that the drive's end is

export const toPoint = ({ longitude, latitude }: LinePoint) => MapApi.newPoint(Number(longitude), Number(latitude));

/** How far it is from one point to another: in metres, in milliseconds and in whole seconds. */
function wayBetween(from: LinePoint, to: LinePoint) {
  const ms = Math.abs(Number(to.timestamp) - Number(from.timestamp));
  return { metres: MapApi.getDistance(toPoint(from), toPoint(to)), ms, seconds: Math.trunc(ms / 1000) };
}

/** Whether a car can have come from one point to the other, as exactly as the two are known. */
export function isReachable(from: LinePoint, to: LinePoint) {
  const { metres, seconds } = wayBetween(from, to);
  return seconds > 0 && metres <= TOP_SPEED * seconds + Number(from.accuracy) + Number(to.accuracy);
}

/** The same, save that within a second of a point every other is believed. */
export const isPlausibleAfter = (last: LinePoint, point: LinePoint) =>
  wayBetween(last, point).seconds < 1 || isReachable(last, point);

/**
 * What a position is for a drive: its next point, no news, or a place or a time to which no car can have come from its end.
 * The first points may still jump: the phone looks for itself.
 */
function judge(points: readonly LinePoint[], point: LinePoint) {
  const last = points.at(-1);
  if (!last) return "next";
  const { metres, ms, seconds } = wayBetween(last, point);
  if (ms < 2000) return "old";
  const isSlowEnough = metres / seconds <= TOP_SPEED || (points.length <= 3 && ms >= 10_000);
  const isLongAgo = Number(last.timestamp) - Number(point.timestamp) > PATIENCE;
  if (!isSlowEnough || metres >= FARTHEST || isLongAgo) return "astray";
  return metres > NEAREST || ms > REST ? "next" : "old";
}

/** Whether the position that is asked for at the end of a drive becomes its last point. */
export function isLastPoint(last: LinePoint, point: LinePoint) {
  const { metres, ms } = wayBetween(last, point);
  const isNews = metres >= NEAREST || ms >= REST;
  return Number(point.accuracy) <= 100 && isNews && metres <= FARTHEST && isPlausibleAfter(last, point);
}

function packPoints(points: LinePoint[]) {
  const part = new MyRoadLineInfo();
  part.setPointList(points);
  return part;
}

/** A drive that is recorded or shared: where it led, and what of it the server has not got yet. */
export class Drive {
  startTime = new Date();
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
  /** Since when no position has been one to which the car can have come. */
  private astraySince: number | undefined;

  /**
   * Takes a position that fits, and fills in what the phone has not measured. Answers whether the drive can go on: not when
   * the car has been somewhere else for half a minute, after a sleep of the phone, for example.
   */
  take(point: LinePoint) {
    const time = Number(point.timestamp);
    const kind = judge(this.points, point);
    if (kind === "next") this.add(point);
    this.astraySince = kind === "astray" ? (this.astraySince ?? time) : undefined;
    return this.astraySince === undefined || Math.abs(time - this.astraySince) < PATIENCE;
  }

  /** Goes on where the car is now. Its time goes on, too, though the phone's clock may have been put back. */
  jumpTo(point: LinePoint) {
    const time = Math.max(Number(point.timestamp), Number(this.points.at(-1)?.timestamp) + PATIENCE);
    this.add(LinePoint.of({ ...point, timestamp: new Date(time) }));
    this.astraySince = undefined;
  }

  takeLast(point: LinePoint) {
    const last = this.points.at(-1);
    if (last && isLastPoint(last, point)) this.add(point);
  }

  private add(point: LinePoint) {
    const last = this.points.at(-1);
    const { longitude, latitude, heading, speed } = point;
    const isMeasured = heading !== null && heading >= 0;
    if (isMeasured) this.heading = heading;
    if (last) {
      const { metres, seconds } = wayBetween(last, point);
      if (!isMeasured) {
        point.heading = bearing(Number(last.longitude), Number(last.latitude), Number(longitude), Number(latitude));
        if (metres > NEAREST) this.heading = point.heading;
      }
      if (speed === null || speed < 0) point.speed = metres / seconds || null;
      this.distance = (this.distance ?? 0) + metres;
    }
    // The phone's clock may have been put back
    const isEarlier = last && Number(point.timestamp) < Number(last.timestamp);
    for (const list of [this.points, this.pendingPoints]) list.splice(isEarlier ? -1 : list.length, 0, point);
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

  get hasNews() {
    return this.pendingPoints.length > 0;
  }

  /** Packs what the server has not got yet. Once it has got it, `markAsSent` is called. */
  pack() {
    const points = new Set(this.pendingPoints);
    const events = new Set(this.pendingEvents);
    const [first, last] = [this.points[0], this.points.at(-1)];
    const part = MyRoadLineInfo.of({
      deptName: MobileConstants.orgName,
      distance: String(this.distance ?? "0.0"),
      endStreet: this.endStreet,
      endTime: this.endTime,
      lastModified: new Date(),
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
