import { elapsed } from "../../../platform/elapsed";
import { inTime } from "../../../platform/inTime";
import { geolocation } from "../../../platform/phone/position";
import { bindToScreen } from "../../../sdk/screenBound";
import { isExact, notePosition } from "./exactPosition";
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

const PATIENCE = 5000; // milliseconds
const LONGEST_SEARCH = 60_000;
const noAnswer: PositionFailure = { code: 3, message: "The phone does not answer" };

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
   * Follows the phone as exactly as it can, until the answered function is called. As long as there is no position, the
   * follower hears that every five seconds.
   */
  watchPosition({ onSuccess, onFailure }: PositionHandler) {
    const follower = { onSuccess, onFailure };
    followers.add(follower);
    search();
    return () => {
      followers.delete(follower);
      if (!followers.size) stopWatch();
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
    ({ code = 2, message }) => Promise.reject<BaiduPosition>({ code, message }),
  );
}

// All followers share one watch: beside another, some phones tell a new one nothing before they move. It is begun anew
// - for each follower, and when the phone has told its position and falls silent: at rest, some tell a watch nothing more;
// - after a refusal: no phone tells a watch that the user allows it later;
// - after a minute without a position: some phones forget a watch while they sleep.

const followers = new Set<PositionHandler>();
let watch: number | undefined;
/** Since when the phone has been looking for its position, by `elapsed`; undefined once it has answered. */
let searchBegan: number | undefined;
let silence: ReturnType<typeof setTimeout> | undefined;

function search() {
  stopWatch();
  searchBegan = elapsed();
  // The phone's own patience begins when the user has allowed it
  expectNews(LONGEST_SEARCH);
  const options = { enableHighAccuracy: true, maximumAge: 2000, timeout: PATIENCE };
  try {
    watch = source().watchPosition(
      (found) => toMapPosition(found).then(takePosition, takeFailure),
      takeFailure,
      options,
    );
  } catch (failure) {
    queueMicrotask(() => takeFailure({ code: 2, message: String(failure) }));
  }
  askOnce(options).then(takeSingleAnswer, () => {});
}

function stopWatch() {
  if (watch !== undefined) source().clearWatch(watch);
  watch = searchBegan = undefined;
  clearTimeout(silence);
}

function expectNews(within = PATIENCE) {
  clearTimeout(silence);
  if (followers.size) silence = setTimeout(onSilence, within);
}

function onSilence() {
  if (searchBegan === undefined || elapsed() - searchBegan >= LONGEST_SEARCH) search();
  else takeFailure(noAnswer); // Browsers tell a watch of that only once
}

function takePosition(position: BaiduPosition) {
  searchBegan = undefined;
  expectNews();
  if (!notePosition(position)) return;
  for (const { onSuccess } of [...followers]) onSuccess(position);
}

/**
 * Some shells tell a watch only of moves, even a new one, but answer who asks once. Other phones know that answer only roughly:
 * then it is noted, while the watch looks for a better one.
 */
function takeSingleAnswer(position: BaiduPosition) {
  if (searchBegan === undefined) return; // The watch was faster
  if (isExact(position)) takePosition(position);
  else notePosition(position);
}

function takeFailure({ code, message }: PositionFailure) {
  if (code !== noAnswer.code) stopWatch();
  expectNews();
  for (const { onFailure } of [...followers]) onFailure({ code, message });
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
    Promise.reject({ code: name === "TimeoutError" ? noAnswer.code : 2, message }),
  );
  return { ...measured, longitude: lng, latitude: lat };
}
