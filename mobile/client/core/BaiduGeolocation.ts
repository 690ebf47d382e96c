import { elapsed } from "../../../platform/elapsed";
import { inTime } from "../../../platform/inTime";
import { geolocation } from "../../../platform/phone/position";
import { bindToScreen } from "../../../sdk/screenBound";
import { exactPosition, isExact, isRough, maySharpen, notePosition, wantExact } from "./exactPosition";
import * as MapApi from "./MapApi";
import * as NativeBridge from "./NativeBridge";

/** A position in the map's coordinates, with the time when the phone was there. */
export type BaiduPosition = Omit<GeolocationCoordinates, "toJSON"> & Pick<GeolocationPosition, "timestamp">;

interface PositionHandler {
  onSuccess(position: BaiduPosition): void;
  /** Code 1: the user does not allow it, 2: the position is not to be had, 3: it takes too long. */
  onFailure(error: PositionFailure): void;
}
type PositionFailure = Pick<GeolocationPositionError, "code" | "message">;

const [REFUSED, UNAVAILABLE, TIMEOUT] = [1, 2, 3];

// Milliseconds
const PATIENCE = 5000;
const MOMENT = 2500;
const LONGEST_REST = 20_000;
const LONGEST_QUESTION = 60_000;
const LONGEST_SEARCH = 120_000;

/** Asks the phone where it is. */
export class BaiduGeolocation {
  /** The answer belongs to the screen that asks, like that of a remote call. It can be a little old. */
  getCurrentPosition({ onSuccess, onFailure }: PositionHandler, options?: PositionOptions) {
    const onFound = bindToScreen((position: BaiduPosition) => {
      notePosition(position);
      onSuccess(position);
    });
    askOnce(options).then(onFound, bindToScreen(onFailure));
  }

  /**
   * Follows the phone as exactly as it can, until the answered function is called. As long as there is no exact position,
   * the follower hears that every five seconds.
   */
  watchPosition({ onSuccess, onFailure }: PositionHandler) {
    const follower = { onSuccess, onFailure };
    if (!followers.size) wantExact();
    followers.set(follower, elapsed());
    const known = watch !== undefined ? exactPosition() : undefined;
    if (known) queueMicrotask(() => followers.has(follower) && onSuccess(known));
    else if (!isLookedFor()) begin();
    return () => {
      followers.delete(follower);
      // Who follows it anew in the same step finds it searching
      queueMicrotask(() => followers.size || end());
    };
  }
}

/** Some shells have none: then the next call throws. */
const source = () => geolocation() as Geolocation;

function askOnce(options?: PositionOptions) {
  // A phone's shell may throw, or answer twice
  const answer = new Promise<GeolocationPosition>((resolve, reject) => {
    source().getCurrentPosition(resolve, reject, options);
  });
  return answer.then(
    (found) => toMapPosition(found, options?.timeout),
    ({ code = UNAVAILABLE, message }) => Promise.reject<BaiduPosition>({ code, message }),
  );
}

// All followers share one watch: beside another, some phones tell a new one nothing before they move. Whatever it does can last
// too long, and then it is begun anew. Before that it is left alone, as a receiver that begins anew begins from nothing.
//
//   asked      it has said nothing yet: the user may be reading the question whether he allows it   60 s
//   searching  it has said something, but not exactly where it is                                  120 s
//   found      it has said exactly where it is, and is silent now: at rest, or it was forgotten      20 s
//   none       the phone has refused it, or has said that its GPS is off                              5 s

/** Each with the moment when it came. */
const followers = new Map<PositionHandler, number>();
const exactly = { enableHighAccuracy: true, maximumAge: 2000, timeout: PATIENCE };
let watch: number | undefined;
let state: "asked" | "searching" | "found" = "asked";
let timer: ReturnType<typeof setInterval> | undefined;
/** Since when there has been no exact position, by `elapsed`. */
let lostSince = 0;
/** When it last said anything. */
let lastWord = 0;

const isLookedFor = () => watch !== undefined && state !== "found";

function begin() {
  end();
  lostSince = elapsed();
  timer = setInterval(check, PATIENCE);
  try {
    watch = source().watchPosition(
      (position) => toMapPosition(position).then(takePosition, takeFailure),
      takeFailure,
      exactly,
    );
  } catch (failure) {
    queueMicrotask(() => takeFailure({ code: UNAVAILABLE, message: String(failure) }));
  }
  askBeside();
}

function end() {
  leaveWatch();
  clearInterval(timer);
  state = "asked";
}

function leaveWatch() {
  if (watch !== undefined) source().clearWatch(watch);
  watch = undefined;
}

/** Begins a watch anew that has lasted too long, and helps one that searches without a word. */
function check() {
  // No phone tells a watch that the user allows it after all
  if (watch === undefined) return begin();
  const [lost, silent] = [elapsed() - lostSince, elapsed() - lastWord];
  if (state === "asked") return lost < LONGEST_QUESTION ? undefined : begin();
  if (state === "found") return silent < LONGEST_REST ? undefined : begin();
  // Who speaks needs no help at first, unless he tells only rough positions
  if (silent < MOMENT && !isRough() && lost < LONGEST_REST) return;
  if (lost >= LONGEST_SEARCH) return begin();
  askBeside();
  // Browsers tell a watch only once that it takes long. Who knows his place roughly waits a little for a better one
  if (!maySharpen()) tellFailure({ code: TIMEOUT, message: "The phone does not answer" });
}

/**
 * Some shells tell a watch only of moves, but answer who asks once. Other phones know that answer only roughly: then it is
 * noted, while the watch looks for a better one.
 */
function askBeside() {
  const take = (position: BaiduPosition) => {
    if (state === "found") return; // The watch was faster
    if (isExact(position)) takePosition(position);
    else notePosition(position);
  };
  askOnce(exactly).then(take, () => {});
}

function takePosition(position: BaiduPosition) {
  lastWord = elapsed();
  const isNew = notePosition(position);
  state = isNew && isExact(position) ? "found" : "searching";
  if (state === "found") lostSince = lastWord;
  if (!isNew) return;
  // One follower can stop another
  for (const follower of [...followers.keys()]) if (followers.has(follower)) follower.onSuccess(position);
}

function takeFailure(failure: PositionFailure) {
  // At rest a time-out says no more than silence does
  if (failure.code !== TIMEOUT || state !== "found") {
    lastWord = elapsed();
    state = "searching";
  }
  // A receiver that has found nothing yet says the same as one that is off, but goes on looking
  const isOff = failure.code === UNAVAILABLE && !NativeBridge.gpsEnabled();
  if (failure.code === REFUSED || isOff) leaveWatch();
  tellFailure(failure);
}

function tellFailure({ code, message }: PositionFailure) {
  for (const [follower, since] of [...followers]) {
    // Who has joined the search a moment ago hasn't waited long yet
    const isNew = watch !== undefined && since > lostSince && elapsed() - since < MOMENT;
    if (!isNew && followers.has(follower)) follower.onFailure({ code, message });
  }
}

const measures = ["accuracy", "altitude", "altitudeAccuracy", "heading", "speed", "longitude", "latitude"] as const;

/** What the phone has found, in the map's coordinates. */
async function toMapPosition({ coords, timestamp }: GeolocationPosition, patience = PATIENCE): Promise<BaiduPosition> {
  // Some shells tell them in texts
  const numbers = measures.map((name) => [name, coords[name] && Number(coords[name])]);
  const measured: BaiduPosition = { ...Object.fromEntries(numbers), timestamp };
  if (NativeBridge.gpsCoorType() !== "def") return measured;
  const { longitude, latitude } = measured;
  const converted = inTime(MapApi.translate(MapApi.newPoint(longitude, latitude)), patience);
  const { lng, lat } = await converted.catch(({ name, message }) =>
    Promise.reject({ code: name === "TimeoutError" ? TIMEOUT : UNAVAILABLE, message }),
  );
  return { ...measured, longitude: lng, latitude: lat };
}
