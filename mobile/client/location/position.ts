// Watches where the phone is, while a screen shows it or a drive is recorded or shared.
import { elapsed } from "../../../platform/elapsed";
import { SimpleEvent } from "../../../sdk/SimpleEvent";
import { edition } from "../../../settings.json";
import { LinePoint } from "../../shared/model/LinePoint";
import { BaiduGeolocation, type BaiduPosition } from "../core/BaiduGeolocation";
import * as MapApi from "../core/MapApi";
import * as MyFactoryImpl from "../core/MyFactoryImpl";
import * as NativeBridge from "../core/NativeBridge";
import type { ViewName } from "../core/places";
import * as RoadLeftEvent from "../core/RoadLeftEvent";
import { isBelieved } from "./Drive";

const EXACT = 100; // metres
const SILENCE = 300_000; // milliseconds without a position, after which a drive is over
const TIMEOUT = 3; // the code for a position that takes too long

const positionScreens: readonly (ViewName | undefined)[] = [
  "SetupRoadSpeedView",
  "SetupJlxcExplainView",
  "SetupShareRoadView",
  "SetupLoginView",
];

/** The last position that is known; none while nobody watches it. */
export let lastFix: MapApi.Point | undefined;
export let lastFixTime: Date | undefined;
/** Where the phone last moved to, in degrees clockwise from north. */
export let heading: number | undefined;
/** The last position that was no error. */
export let lastPlausibleFix: LinePoint | undefined;
/** Where the phone was last seen. */
export let city: string | undefined;
export let province: string | undefined;
/** Where the phone points to, in degrees clockwise from north; 0 when it doesn't know. */
export let compassHeading = 0;

export function setCompassHeading(degrees: number) {
  compassHeading = degrees;
}

/** Takes a position that a screen has asked for itself. */
export function seedLastFix(point: MapApi.Point) {
  lastFix = point;
  lastFixTime = now();
}

export interface Fix {
  point: MapApi.Point;
  /** In metres. */
  accuracy: number;
  /** In degrees clockwise from north, if the phone moves. */
  heading: number | undefined;
  /** Nothing was known before. */
  isFirst: boolean;
}

const fixes = new SimpleEvent<Fix>();
const failures = new SimpleEvent<number>();
const cityChange = new SimpleEvent();

// Each adds a handler and answers how to remove it

/** Hears of every position, however coarse. */
export const onFix = (handler: (fix: Fix) => void) => fixes.on(handler);
/** Hears each time the watch gets none, with the code of the `GeolocationPositionError`. */
export const onFailure = (handler: (code: number) => void) => failures.on(handler);
/** Hears when `city` and `province` have been looked up. */
export const onCity = (handler: () => void) => cityChange.on(handler);

/** What goes on wanting positions when its screen has gone: a drive that is recorded or shared. */
interface Follower {
  take(point: LinePoint): void;
  /** For five minutes there has been no position. */
  onSilence(): void;
}

/** Each with the moment when there was a position for it. */
const followers = new Map<Follower, number>();

/** When `elapsed` was 0, by the phone's clock as it stood when the drive began. */
let zero = Date.now() - elapsed();
/** The time for a drive: it goes on evenly, though that clock may be put right meanwhile. */
const now = () => new Date(zero + elapsed());

/** Gives it every usable position, until the answered function is called. */
export function follow(follower: Follower) {
  if (!followers.size) zero = Date.now() - elapsed();
  followers.set(follower, elapsed());
  startWatch();
  return () => {
    followers.delete(follower);
    stopWatch();
  };
}

const currentView = () => MyFactoryImpl.currentPlace()?.view as ViewName | undefined;
const isNeeded = () => followers.size > 0 || positionScreens.includes(currentView());
/** Whoever looks at the road map may drive as long as he likes. */
export const isMapShowing = () => currentView() === "SetupRoadSpeedView";

let watch: { id: number; cityTimer: ReturnType<typeof setInterval> } | undefined;
let firstFixTime: number | undefined;

/** Begins to watch the position, unless that is done already. */
export function startWatch() {
  if (watch) return;
  const geolocation = new BaiduGeolocation();
  // What comes after the watch has ended is late
  const whileWatching =
    <T>(step: (value: T) => void) =>
    (value: T) => {
      if (watch === started) step(value);
    };
  const id = geolocation.watchPosition(
    { onSuccess: whileWatching(takePosition), onFailure: whileWatching(({ code }) => onWatchError(code)) },
    { enableHighAccuracy: true, maximumAge: 2000, timeout: 5000 },
  );
  if (id === undefined) return;
  const started = { id, cityTimer: setInterval(() => lastFix && findCity(lastFix), 600_000) };
  watch = started;
}

/** Ends the watch, unless a screen, a recording or a shared trip still needs it. */
function stopWatch() {
  if (isNeeded()) return;
  unwatch();
  lastFix = heading = lastPlausibleFix = undefined;
}

function unwatch() {
  if (!watch) return;
  new BaiduGeolocation().clearWatch(watch.id);
  clearInterval(watch.cityTimer);
  watch = undefined;
}

RoadLeftEvent.on(stopWatch);

/** 0 counts as not measured. */
const measured = (value: number | null) => value || null;

export function toLinePoint(position: BaiduPosition) {
  const time = now();
  return LinePoint.of({
    longitude: position.longitude,
    latitude: position.latitude,
    accuracy: position.accuracy,
    altitude: measured(position.altitude),
    altitudeAccuracy: measured(position.altitudeAccuracy),
    heading: measured(position.heading),
    speed: measured(position.speed),
    timestamp: time,
    lastModified: time,
  });
}

/** When the phone was at its last position, by its own clock. */
let newest = Number.NEGATIVE_INFINITY;

/**
 * Whether the phone tells where it was before, as some do once when they wake up. A second time it means that its clock was
 * put back, and counts.
 */
function isOutdated({ timestamp }: BaiduPosition) {
  const isOld = timestamp <= newest;
  newest = isOld ? Number.NEGATIVE_INFINITY : timestamp;
  return isOld;
}

function takePosition(position: BaiduPosition) {
  if (!isNeeded()) return stopWatch();
  const isFirst = lastFix === undefined;
  if (isOutdated(position) && !isFirst) return;
  const linePoint = toLinePoint(position);
  const point = MapApi.newPoint(position.longitude, position.latitude);
  const { accuracy } = position;
  const newHeading = linePoint.heading ?? undefined;
  fixes.fire({ point, accuracy, heading: newHeading, isFirst });
  if (isFirst) findCity(point);

  // Right after its start the phone is often wrong
  firstFixTime ??= elapsed();
  if (elapsed() - firstFixTime < 1500 && !isFirst) return;

  const isExact = accuracy >= 0 && accuracy <= EXACT;
  if (!isExact && !isFirst) return;
  if (isExact && !isFirst && (!lastPlausibleFix || isBelieved(lastPlausibleFix, linePoint))) {
    const { longitude, latitude, timestamp } = linePoint;
    lastPlausibleFix = LinePoint.of({ longitude, latitude, timestamp, accuracy });
  }
  seedLastFix(point);
  heading = newHeading ?? heading;
  if (!isExact) return;
  // Also to who begins to follow here
  for (const follower of followers.keys()) {
    followers.set(follower, elapsed());
    follower.take(LinePoint.of({ ...linePoint }));
  }
}

function onWatchError(code: number) {
  failures.fire(code);
  for (const [follower, time] of [...followers]) {
    if (elapsed() - time > SILENCE) follower.onSilence();
  }
  if (!isNeeded()) return stopWatch();
  if (code === TIMEOUT) return;
  // After a refusal the phone says nothing more, even if the user allows it later
  unwatch();
  setTimeout(() => isNeeded() && startWatch(), 5000);
}

/** Without an answer the former city stays. */
async function findCity(point: MapApi.Point) {
  const address = (await MapApi.getLocation(point))?.addressComponents;
  if (!address) return;
  const found = NativeBridge.isProductPhone() ? address : edition.testPosition;
  city = found.city;
  province = found.province;
  cityChange.fire();
}
