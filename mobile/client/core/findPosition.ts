import { bindToScreen, isScreenGone } from "../../../sdk/screenBound";
import { BaiduGeolocation, type BaiduPosition } from "./BaiduGeolocation";
import { exactPosition, isRough } from "./exactPosition";

// Why there is no position; the phone has codes of its own

/** The user does not allow it. */
export const refused = 1;
/** He allows only a rough one. */
export const rough = 4;

interface Wishes {
  /** The phone's time for the answer, in milliseconds. */
  timeout?: number;
  /** Gets the code of the failure. */
  onFailure?: (code: number) => void;
}

/** Asks once where the user is, for what only he sees. */
export function findPosition(
  onFound: (position: BaiduPosition) => void,
  { timeout = 5000, onFailure = () => {} }: Wishes = {},
) {
  new BaiduGeolocation().getCurrentPosition(
    { onSuccess: onFound, onFailure: ({ code }) => onFailure(code) },
    { enableHighAccuracy: false, timeout },
  );
}

/**
 * Follows the user for what others see, until the answered function is called. At each news it gets his `exactPosition`, or
 * why there is none, if that is known.
 */
export const followExactPosition = (onNews: (position: BaiduPosition | undefined, code?: number) => void) =>
  new BaiduGeolocation().watchPosition({
    onSuccess: () => onNews(exactPosition(), isRough() ? rough : undefined),
    onFailure: ({ code }) => onNews(exactPosition(), code !== refused && isRough() ? rough : code),
  });

/** The same until there is one, as long as the user stays on the screen. */
export function findExactPosition(
  onFound: (position: BaiduPosition) => void,
  onFailure: (code: number) => void = () => {},
) {
  const stop = followExactPosition(
    bindToScreen((position, code) => {
      if (position || isScreenGone()) stop();
      if (position) onFound(position);
      else if (code) onFailure(code);
    }),
  );
  return stop;
}
