// Watches where the phone is, while a screen shows it or a drive is recorded or shared.
import { elapsed } from "../../../platform/elapsed";
import { SimpleEvent } from "../../../sdk/SimpleEvent";
import { edition } from "../../../settings.json";
import { LinePoint } from "../../shared/model/LinePoint";
import { BaiduGeolocation, type BaiduPosition } from "../core/BaiduGeolocation";
import { lastPosition } from "../core/exactPosition";
import * as MapApi from "../core/MapApi";
import * as MyFactoryImpl from "../core/MyFactoryImpl";
import * as NativeBridge from "../core/NativeBridge";
import type { ViewName } from "../core/places";
import * as RoadLeftEvent from "../core/RoadLeftEvent";
import type { Drive } from "./Drive";

const EXACT = 100; // metres
const SILENCE = 300_000; // milliseconds without a position, after which a drive is over

const positionScreens: readonly (ViewName | undefined)[] = [
  "SetupRoadSpeedView",
  "SetupJlxcExplainView",
  "SetupShareRoadView",
  "SetupLoginView",
];

/** Where the phone last moved to, in degrees clockwise from north. */
export let heading: number | undefined;
/** Where the phone was last seen. */
export let city: string | undefined;
export let province: string | undefined;
/** Where the phone points to, in degrees clockwise from north; 0 when it doesn't know. */
export let compassHeading = 0;

export function setCompassHeading(degrees: number) {
  compassHeading = degrees;
}

const fixes = new SimpleEvent<{ isFirst: boolean }>();
const failures = new SimpleEvent<number>();
const cityChange = new SimpleEvent();

// Each adds a handler and answers how to remove it

/** Hears of every position, however coarse; `lastPosition` says where that is. */
export const onFix = (handler: (news: { isFirst: boolean }) => void) => fixes.on(handler);
/** Hears each time the watch gets none, with the code of the `GeolocationPositionError`. */
export const onFailure = (handler: (code: number) => void) => failures.on(handler);
/** Hears when `city` and `province` have been looked up. */
export const onCity = (handler: () => void) => cityChange.on(handler);

/** What goes on wanting positions when its screen has gone: a drive that is recorded or shared. */
interface Follower {
  drive: Drive;
  take(point: LinePoint): void;
  /** For five minutes there has been no position. */
  onSilence(): void;
}

/** Each with the moment when there was a position for it. */
const followers = new Map<Follower, number>();

/** Gives it every usable position, until the answered function is called. */
export function follow(follower: Follower) {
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

let unwatch: (() => void) | undefined;
/** Since the watch began. */
let hasFix = false;
let firstFixTime: number | undefined;

/** Begins to watch the position, unless that is done already. */
export function startWatch() {
  if (unwatch) return;
  const stop = new BaiduGeolocation().watchPosition({
    onSuccess: takePosition,
    onFailure: ({ code }) => onWatchError(code),
  });
  const cityTimer = setInterval(findCity, 600_000);
  unwatch = () => {
    stop();
    clearInterval(cityTimer);
  };
}

/** Ends the watch, unless a screen, a recording or a shared trip still needs it. */
function stopWatch() {
  if (isNeeded()) return;
  unwatch?.();
  unwatch = heading = undefined;
  hasFix = false;
}

RoadLeftEvent.on(stopWatch);

/** 0 counts as not measured. */
const measured = (value: number | null) => value || null;

/** The next point of a drive, if the phone is there now. */
export function toLinePoint(position: BaiduPosition, { now }: Drive) {
  return LinePoint.of({
    longitude: position.longitude,
    latitude: position.latitude,
    accuracy: position.accuracy,
    altitude: measured(position.altitude),
    altitudeAccuracy: measured(position.altitudeAccuracy),
    heading: measured(position.heading),
    speed: measured(position.speed),
    timestamp: now,
    lastModified: now,
  });
}

function takePosition(position: BaiduPosition) {
  if (!isNeeded()) return stopWatch();
  const isFirst = !hasFix;
  hasFix = true;
  fixes.fire({ isFirst });
  if (isFirst) findCity();

  // Right after its start the phone is often wrong
  firstFixTime ??= elapsed();
  if (elapsed() - firstFixTime < 1500 && !isFirst) return;

  const isExact = position.accuracy >= 0 && position.accuracy <= EXACT;
  if (isExact || isFirst) heading = measured(position.heading) ?? heading;
  if (!isExact) return;
  // Also to who begins to follow here
  for (const follower of followers.keys()) {
    followers.set(follower, elapsed());
    follower.take(toLinePoint(position, follower.drive));
  }
}

function onWatchError(code: number) {
  failures.fire(code);
  for (const [follower, time] of [...followers]) {
    if (elapsed() - time > SILENCE) follower.onSilence();
  }
  stopWatch();
}

/** Without an answer the former city stays. */
async function findCity() {
  const position = lastPosition();
  const address = position && (await MapApi.getLocation(MapApi.toPoint(position)))?.addressComponents;
  if (!address) return;
  const found = NativeBridge.isProductPhone() ? address : edition.testPosition;
  city = found.city;
  province = found.province;
  cityChange.fire();
}
