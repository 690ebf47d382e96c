import { inTime } from "../../../platform/inTime";
import { geolocation } from "../../../platform/phone/position";
import { bindToScreen } from "../../../sdk/screenBound";
import { notePosition } from "./exactPosition";
import * as MapApi from "./MapApi";
import * as NativeBridge from "./NativeBridge";

/** A position in the map's coordinates, with the time when the phone was there. */
export type BaiduPosition = Omit<GeolocationCoordinates, "toJSON"> & Pick<GeolocationPosition, "timestamp">;

export interface PositionHandler {
  onSuccess(position: BaiduPosition): void;
  /** Code 1: the user does not allow it, 2: the position is not to be had, 3: it takes too long. */
  onFailure(error: Pick<GeolocationPositionError, "code" | "message">): void;
}

const PATIENCE = 5000;
const REST = 20_000; // so long a phone that stands still may say nothing
const TIMEOUT = 3; // the code for a position that takes too long

/** Who follows the phone. All share one watch: beside another, some phones don't answer a new one before they move. */
const followers = new Set<PositionHandler>();
let watch: number | undefined;
let timer: ReturnType<typeof setTimeout> | undefined;

/** Asks the phone where it is. */
export class BaiduGeolocation {
  /** The answer belongs to the screen that asks, like that of a remote call. It can be a little old. */
  getCurrentPosition({ onSuccess, onFailure }: PositionHandler, options?: PositionOptions) {
    const onFound = bindToScreen(onSuccess);
    const [take, fail] = inMapCoordinates((position) => onFound(position), bindToScreen(onFailure), options);
    // A phone's shell may throw, also for want of a source, or answer twice
    new Promise<GeolocationPosition>((resolve, reject) => {
      source().getCurrentPosition(resolve, reject, options);
    }).then(take, fail);
  }

  /** Follows the phone as exactly as it can, until the answered function is called. */
  watchPosition({ onSuccess, onFailure }: PositionHandler) {
    const follower = { onSuccess, onFailure };
    followers.add(follower);
    begin();
    return () => {
      followers.delete(follower);
      if (!followers.size) pause();
    };
  }
}

const source = () => geolocation() as Geolocation;

function pause() {
  if (watch !== undefined) source().clearWatch(watch);
  watch = undefined;
  clearTimeout(timer);
}

const options = { enableHighAccuracy: true, maximumAge: 2000, timeout: PATIENCE };

function begin(onFailure = fail) {
  pause();
  try {
    watch = source().watchPosition(...inMapCoordinates(tell, onFailure, options), options);
  } catch (failure) {
    queueMicrotask(() => fail({ code: 2, message: String(failure) }));
  }
}

/** A phone at rest may tell a watch nothing more, but answer a new one, or who asks once. If not, it isn't lost for that. */
function beginAnew() {
  begin((error) => error.code !== TIMEOUT && fail(error));
  source()?.getCurrentPosition(...inMapCoordinates(tell, () => {}, options), options);
}

function tell(position: BaiduPosition, isThere: boolean) {
  wait(beginAnew, REST);
  if (!isThere) return;
  for (const { onSuccess } of [...followers]) onSuccess(position);
}

function fail(error: Parameters<PositionHandler["onFailure"]>[0]) {
  // After a refusal the phone says nothing more, even if the user allows it later
  if (error.code !== TIMEOUT) {
    pause();
    wait(begin, PATIENCE);
  }
  for (const { onFailure } of [...followers]) onFailure(error);
}

function wait(step: () => void, ms: number) {
  clearTimeout(timer);
  if (followers.size) timer = setTimeout(step, ms);
}

/** Takes the phone's answers, and says whether it is there now: just awake, it can tell where it fell asleep. */
const inMapCoordinates = (
  onSuccess: (position: BaiduPosition, isThere: boolean) => void,
  onFailure: PositionHandler["onFailure"],
  options?: PositionOptions,
) =>
  [
    (position: GeolocationPosition) =>
      convert(position, options?.timeout ?? PATIENCE).then(
        (converted) => onSuccess(converted, notePosition(converted)),
        ({ name, message }) => onFailure({ code: name === "TimeoutError" ? TIMEOUT : 2, message }),
      ),
    ({ code = 2, message }: { code?: number; message: string }) => onFailure({ code, message }),
  ] as const;

const measures = ["accuracy", "altitude", "altitudeAccuracy", "heading", "speed", "longitude", "latitude"] as const;

async function convert({ coords, timestamp }: GeolocationPosition, patience: number): Promise<BaiduPosition> {
  // Some shells tell them in texts
  const numbers = measures.map((name) => [name, coords[name] && Number(coords[name])]);
  const measured: BaiduPosition = { ...Object.fromEntries(numbers), timestamp };
  if (NativeBridge.gpsCoorType() !== "def") return measured;
  const { longitude, latitude } = measured;
  const { lng, lat } = await inTime(MapApi.translate(MapApi.newPoint(longitude, latitude)), patience);
  return { ...measured, longitude: lng, latitude: lat };
}
