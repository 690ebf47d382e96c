// What the phone has told of its position, whoever has asked, and whether that is good enough for others.
import { elapsed } from "../../../platform/elapsed";
import { distance } from "../../shared/SharedUtil";
import type { BaiduPosition } from "./BaiduGeolocation";

const EXACT = 100; // metres
const LASTING = 60_000; // milliseconds
const TOP_SPEED = 40; // metres a second; whoever seems to be faster was somewhere else
const PATIENCE = 10_000; // milliseconds; a phone that may know its position exactly mostly finds it by then
const OLD = 10_000;

interface Told {
  position: BaiduPosition;
  /** By `elapsed`. */
  time: number;
}

/** The last exact one. */
let exact: Told | undefined;
/** The last of all. */
let newest: Told | undefined;
/** Whether a newer one contradicts the exact one, or that one the exact one before. */
let isDoubtful = false;
/** Since when there have only been rough ones. */
let roughSince: number | undefined;

/** By how much the positions' clock is behind the phone's: some have one of their own, and either can be wrong. */
let lag = 0;
/** Another lag, and since when it has been the same. */
let otherLag: { lag: number; since: number } | undefined;

/** Just awake, some phones tell where they were when they fell asleep. Such positions are further behind each time. */
function isOld({ timestamp }: BaiduPosition) {
  const newLag = Date.now() - timestamp;
  if (newLag > lag + OLD) {
    if (!otherLag || newLag > otherLag.lag + OLD / 4) otherLag = { lag: newLag, since: elapsed() };
    if (elapsed() - otherLag.since < OLD) return true;
    lag = newLag;
  }
  if (newLag < lag) lag = newLag;
  otherLag = undefined;
  return false;
}

export const isExact = ({ accuracy }: BaiduPosition) => accuracy >= 0 && accuracy < EXACT;

/** How far apart two positions are at least, in metres. */
const gapBetween = ({ position: a }: Told, { position: b }: Told) =>
  distance(a.longitude, a.latitude, b.longitude, b.latitude) - a.accuracy - b.accuracy;

/** Takes note of what the phone tells. Answers whether it is there now. */
export function notePosition(position: BaiduPosition) {
  if (isOld(position)) return false;
  const told = { position, time: elapsed() };
  const gap = exact ? gapBetween(exact, told) : 0;
  if (isExact(position)) {
    isDoubtful = exact !== undefined && gap > (TOP_SPEED * Math.max(1000, told.time - exact.time)) / 1000;
    exact = told;
    roughSince = undefined;
  } else {
    isDoubtful ||= gap > 0;
    roughSince ??= told.time;
  }
  newest = told;
  return true;
}

const isFresh = (told: Told | undefined) => told !== undefined && elapsed() - told.time <= LASTING;

/**
 * Where the phone is, if others may see that: exact to 100 m, at most a minute old, and contradicted by no newer position,
 * however rough. Who drove then has driven on.
 */
export function exactPosition() {
  if (!exact || isDoubtful || !isFresh(exact)) return;
  const way = ((exact.position.speed || 0) * (elapsed() - exact.time)) / 1000;
  return way < EXACT ? exact.position : undefined;
}

/** Where it probably is, for who only looks at it himself. */
export function lastPosition() {
  if (isFresh(newest)) return (isDoubtful ? newest : (exact ?? newest))?.position;
  return;
}

/**
 * Whether the phone tells its position only roughly, as it does to an app that is allowed no more: then it tells one in ten
 * minutes or more.
 */
export const isRough = () => roughSince !== undefined && elapsed() - roughSince > PATIENCE;
