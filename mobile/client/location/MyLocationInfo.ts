// Where the phone is, for everyone in the app.
import type { Point } from "../core/MapApi";

/** The last position that is known; none while nobody watches it. */
export let lastFix: Point | undefined;

/** Takes a position that a screen has asked for itself. */
export function seedLastFix(point: Point) {
  lastFix = point;
}
