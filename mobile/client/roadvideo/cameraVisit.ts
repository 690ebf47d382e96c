// What the screens of the road cameras hand to each other.
import type { AddressAndDeviceInfoV2 } from "../../shared/model/AddressAndDeviceInfoV2";
import type { URoadLineInfo } from "../../shared/model/URoadLineInfo";
import { slot } from "../core/MyFactoryImpl";

export class CameraVisit {
  /** The district whose crossings the list shows. */
  district: string | null | undefined;
  /** The cameras of the crossing that was opened last. */
  crossing: readonly AddressAndDeviceInfoV2[] = [];
  roads: URoadLineInfo[] = [];
  /** The cameras for a new road, by their place in it. */
  readonly collected = new Map<number, AddressAndDeviceInfoV2>();
  /** The newest picture of each camera, by its title. */
  readonly pictures = new Map<string | null, string>();
}

/** One object for all of them, so that no way back loses a camera. The app's home page empties it. */
export const cameraVisit = slot<CameraVisit>("cameraVisit", "untilHome");

export const savedRoad = slot<URoadLineInfo>("savedRoad", "untilHome");

/** Who has come back from a film sees films first, until the app starts anew. */
export const filmsFirst = slot<true>("filmsFirst");

/** With so many roads the user can only look. */
export const MOST_ROADS = 5;
