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
const TIMEOUT = 3; // the code for a position that takes too long

/** Asks the phone where it is. */
export class BaiduGeolocation {
  private readonly source = geolocation();

  /** The answer belongs to the screen that asks, like that of a remote call. */
  getCurrentPosition({ onSuccess, onFailure }: PositionHandler, options?: PositionOptions) {
    const callback = { onSuccess: bindToScreen(onSuccess), onFailure: bindToScreen(onFailure) };
    const onOld = () => callback.onFailure({ code: TIMEOUT, message: "The phone has only an old position" });
    const [take, fail] = this.inMapCoordinates(callback, options, onOld);
    // A phone's shell may throw, also for want of a source, or answer twice
    new Promise<GeolocationPosition>((resolve, reject) => {
      (this.source as Geolocation).getCurrentPosition(resolve, reject, options);
    }).then(take, fail);
  }

  /**
   * Follows the phone as exactly as it can, until the answered function is called. After a refusal it says nothing more, even
   * if the user allows it later, so then it is asked anew.
   */
  watchPosition({ onSuccess, onFailure }: PositionHandler) {
    let id: number | undefined;
    let timer: ReturnType<typeof setTimeout> | undefined;
    let isOver = false;
    const pause = () => {
      if (id !== undefined) this.source?.clearWatch(id);
      id = undefined;
      clearTimeout(timer);
    };
    // What comes after the end is late
    const callback: PositionHandler = {
      onSuccess: (position) => isOver || onSuccess(position),
      onFailure(error) {
        if (isOver) return;
        if (error.code !== TIMEOUT) {
          pause();
          timer = setTimeout(begin, PATIENCE);
        }
        onFailure(error);
      },
    };
    const begin = () => {
      pause();
      const options = { enableHighAccuracy: true, maximumAge: 2000, timeout: PATIENCE };
      try {
        id = (this.source as Geolocation).watchPosition(...this.inMapCoordinates(callback, options));
      } catch (failure) {
        queueMicrotask(() => callback.onFailure({ code: 2, message: String(failure) }));
      }
    };
    begin();
    return () => {
      isOver = true;
      pause();
    };
  }

  private inMapCoordinates(callback: PositionHandler, options?: PositionOptions, onOld = () => {}) {
    return [
      (position: GeolocationPosition) =>
        convert(position, options?.timeout ?? PATIENCE).then(
          (converted) => (notePosition(converted) ? callback.onSuccess(converted) : onOld()),
          ({ name, message }) => callback.onFailure({ code: name === "TimeoutError" ? TIMEOUT : 2, message }),
        ),
      ({ code = 2, message }: { code?: number; message: string }) => callback.onFailure({ code, message }),
      options,
    ] as const;
  }
}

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
