import { inTime } from "../../../platform/inTime";
import { geolocation } from "../../../platform/phone/position";
import { bindToScreen } from "../../../sdk/screenBound";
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

/** Asks the phone where it is. */
export class BaiduGeolocation {
  private readonly source = geolocation();

  /** The answer belongs to the screen that asks, like that of a remote call. */
  getCurrentPosition({ onSuccess, onFailure }: PositionHandler, options?: PositionOptions) {
    const callback = { onSuccess: bindToScreen(onSuccess), onFailure: bindToScreen(onFailure) };
    const [take, fail] = this.inMapCoordinates(callback, options);
    // A phone's shell may throw, also for want of a source, or answer twice
    new Promise<GeolocationPosition>((resolve, reject) => {
      (this.source as Geolocation).getCurrentPosition(resolve, reject, options);
    }).then(take, fail);
  }

  /** Goes on until `clearWatch` gets the id that this answers. */
  watchPosition(callback: PositionHandler, options?: PositionOptions) {
    try {
      return this.source?.watchPosition(...this.inMapCoordinates(callback, options));
    } catch {
      return;
    }
  }

  clearWatch(id: number) {
    this.source?.clearWatch(id);
  }

  private inMapCoordinates(callback: PositionHandler, options?: PositionOptions) {
    return [
      (position: GeolocationPosition) =>
        convert(position, options?.timeout ?? PATIENCE).then(
          (converted) => callback.onSuccess(converted),
          ({ name, message }) => callback.onFailure({ code: name === "TimeoutError" ? 3 : 2, message }),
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
