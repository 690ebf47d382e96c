// The photos of an accident that the user is about to send. They stay until he has left their form, or until they are sent.
import { slot } from "../core/MyFactoryImpl";

/** What the three photos show. */
export const accidentViews = ["车头方向拍摄事故", "车尾方向拍摄事故", "车辆损伤细节位置"] as const;

/** It stays the same report, whichever photo is replaced. */
export interface Accident {
  /** As Base64 text. */
  photos: readonly (string | undefined)[];
}

export const startedAccident = slot<Accident>("startedAccident");

/** Which of the photos is shown on its own. */
export const openedPhoto = slot<number>("openedPhoto");

/** The traffic police have taken them. */
export const sentPhotos = slot<true>("sentPhotos");
