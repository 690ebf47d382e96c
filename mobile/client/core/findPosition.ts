import { bindToScreen, isScreenGone } from "../../../sdk/screenBound";
import { BaiduGeolocation, type BaiduPosition } from "./BaiduGeolocation";

/** Of the phone's failures: the user does not allow it. */
export const refused = 1;

interface Wishes {
  /** The phone's time for a try, in milliseconds. */
  timeout?: number;
  /** Whether a position will do. */
  fits?: (position: BaiduPosition) => boolean;
  /** Hears of each try that has brought none, with its code if it failed. Where it answers true, there is another one. */
  onFailure?: (code?: number) => unknown;
}

/** Asks where the user is: once, or once a second for as long as `onFailure` wants it and he stays on the screen. */
export function findPosition(onFound: (position: BaiduPosition) => void, wishes: Wishes = {}) {
  const { timeout = 5000, fits = () => true, onFailure = () => false } = wishes;
  const fail = (code?: number) => {
    if (onFailure(code) !== true || isScreenGone()) return;
    setTimeout(
      bindToScreen(() => isScreenGone() || findPosition(onFound, wishes)),
      1000,
    );
  };
  new BaiduGeolocation().getCurrentPosition(
    { onSuccess: (position) => (fits(position) ? onFound(position) : fail()), onFailure: ({ code }) => fail(code) },
    { enableHighAccuracy: false, timeout },
  );
}

/** For a form or a list that goes on without him: until a position is exact to 100 m, or he doesn't allow it. */
export const untilExact: Wishes = {
  timeout: 3000,
  fits: ({ accuracy }) => accuracy < 100,
  onFailure: (code) => code !== refused,
};
