import { BaiduGeolocation, type BaiduPosition } from "../core/BaiduGeolocation";

/** Of the phone's failures: the user does not allow it. */
export const refused = 1;

interface Patience {
  after(ms: number, step: () => void): void;
}

interface Wishes {
  /** Whether a position will do; one to 100 m does. */
  fits?: (position: BaiduPosition) => boolean;
  /** Hears of each try that has brought none, with its code if it failed, and answers whether there will be another. */
  goesOn?: (code?: number) => boolean;
}

/**
 * Finds where the user is, for a form or a list. It tries once a second until the position fits. It ends when the user does
 * not allow it, or when he leaves the screen.
 */
export function findPosition(
  screen: Patience,
  onFound: (position: BaiduPosition) => void,
  { fits = ({ accuracy }) => accuracy < 100, goesOn = (code) => code !== refused }: Wishes = {},
) {
  const tryAgain = (code?: number) => {
    if (goesOn(code)) screen.after(1000, () => findPosition(screen, onFound, { fits, goesOn }));
  };
  new BaiduGeolocation().getCurrentPosition(
    {
      onSuccess: (position) => (fits(position) ? onFound(position) : tryAgain()),
      onFailure: ({ code }) => tryAgain(code),
    },
    { enableHighAccuracy: false, maximumAge: 0, timeout: 3000 },
  );
}
