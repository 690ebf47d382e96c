import { inTime } from "../../../platform/inTime";
import * as phone from "../../../platform/phone/phone";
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
  private readonly source = phone.geolocation();

  /** The answer belongs to the screen that asks, like that of a remote call. */
  getCurrentPosition({ onSuccess, onFailure }: PositionHandler, options?: PositionOptions) {
    const callback = { onSuccess: bindToScreen(onSuccess), onFailure: bindToScreen(onFailure) };
    if (!this.source) return callback.onFailure({ code: 2, message: "This phone does not know its position" });
    this.source.getCurrentPosition(...this.inMapCoordinates(callback, options));
  }

  /** Goes on until `clearWatch` gets the id that this answers. */
  watchPosition(callback: PositionHandler, options?: PositionOptions) {
    return this.source?.watchPosition(...this.inMapCoordinates(callback, options));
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
      (error: GeolocationPositionError) => callback.onFailure(error),
      options,
    ] as const;
  }
}

async function convert({ coords, timestamp }: GeolocationPosition, patience: number): Promise<BaiduPosition> {
  const { accuracy, altitude, altitudeAccuracy, heading, speed, longitude, latitude } = coords;
  const measured = { accuracy, altitude, altitudeAccuracy, heading, speed, longitude, latitude, timestamp };
  if (NativeBridge.gpsCoorType() !== "def") return measured;
  const { lng, lat } = await inTime(MapApi.translate(MapApi.newPoint(longitude, latitude)), patience);
  return { ...measured, longitude: lng, latitude: lat };
}
