// What the phone has told of its position, whoever has asked, and whether that is good enough for others.
import { elapsed } from "../../../platform/elapsed";
import { distance } from "../../shared/SharedUtil";
import type { BaiduPosition } from "./BaiduGeolocation";
import { PositionClock } from "./PositionClock";

const EXACT = 100; // metres
const LASTING = 60_000; // milliseconds
const TOP_SPEED = 40; // metres a second; whoever seems to be faster was somewhere else: receivers err between high houses
const PATIENCE = 15_000; // milliseconds; a phone that may know its position exactly mostly finds it by then

interface Told {
  position: BaiduPosition;
  /** By `elapsed`. */
  time: number;
}

/** The last exact one. */
let exact: Told | undefined;
/** The last of all. */
let newest: Told | undefined;
/** The last that was old when the phone told it. */
let old: Told | undefined;
/**
 * Whether a newer one contradicts the exact one, or that one the exact one before. In a car park or a tunnel, some phones know
 * from the masts that they have moved on.
 */
let isDoubtful = false;
/** Since when there have only been rough ones, though an exact one was wanted. */
let roughSince: number | undefined;

/** Some phones take the time of exact positions from the satellites, and that of the others from their own clock. */
const [exactClock, roughClock] = [new PositionClock(), new PositionClock()];

export const isExact = ({ accuracy }: BaiduPosition) => accuracy >= 0 && accuracy < EXACT;

/** How far apart two positions are at least, in metres. */
const gapBetween = ({ position: a }: Told, { position: b }: Told) =>
  distance(a.longitude, a.latitude, b.longitude, b.latitude) - a.accuracy - b.accuracy;

/** Whether no car can have driven from one to the next. */
const isOutOfReach = (from: Told, to: Told) =>
  gapBetween(from, to) > TOP_SPEED * Math.max(1, (to.time - from.time) / 1000);

/** Takes note of what the phone tells. Answers whether it is there now. */
export function notePosition(position: BaiduPosition) {
  const told = { position, time: elapsed() };
  const clock = isExact(position) ? exactClock : roughClock;
  clock.learn(position.timestamp);
  if (clock.isOld(position.timestamp)) {
    old = told;
    return false;
  }
  if (isExact(position)) {
    isDoubtful = exact !== undefined && isOutOfReach(exact, told);
    exact = told;
    roughSince = undefined;
  } else {
    isDoubtful ||= exact !== undefined && gapBetween(exact, told) > 0;
    roughSince ??= told.time;
  }
  newest = told;
  return true;
}

const isFresh = (told: Told | undefined): told is Told => told !== undefined && elapsed() - told.time <= LASTING;

/**
 * Where the phone is, if others may see that: exact to 100 m, at most a minute old, and contradicted by no newer position,
 * however rough. Who drove then has driven on: in a tunnel, most phones say nothing.
 */
export function exactPosition() {
  if (isDoubtful || !isFresh(exact)) return;
  const way = ((exact.position.speed || 0) * (elapsed() - exact.time)) / 1000;
  return way < EXACT ? exact.position : undefined;
}

/** Where it probably is, or was a moment ago, for who only looks at it himself. */
export function lastPosition() {
  if (isFresh(newest)) return (isDoubtful ? newest : (exact ?? newest)).position;
  return isFresh(old) ? old.position : undefined;
}

/**
 * Whether the phone tells its position only roughly, as it does to an app that is allowed no more: then it tells one in ten
 * minutes or more.
 */
export const isRough = () => roughSince !== undefined && elapsed() - roughSince > PATIENCE;

/** Whether it has done so only for a moment: it may still find itself exactly. */
export const maySharpen = () => roughSince !== undefined && !isRough();

/** From now on an exact one is wanted. Before, the phone was asked for no better one. */
export function wantExact() {
  if (roughSince !== undefined) roughSince = elapsed();
}
