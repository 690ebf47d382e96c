import { BaiduGeolocation, type BaiduPosition } from "../core/BaiduGeolocation";

/** Of the browser's positions: the user does not allow it. */
const refused = 1;

interface Patience {
  after(ms: number, step: () => void): void;
}

/**
 * Finds where the user is, for a form or a list: to 100 m, or as exactly as `maxAccuracy` says. It tries once a second until
 * the position fits. It ends when the user does not allow it, or when he leaves the screen.
 */
export function findPosition(screen: Patience, onFound: (position: BaiduPosition) => void, maxAccuracy = 100) {
  const again = () => screen.after(1000, () => findPosition(screen, onFound, maxAccuracy));
  new BaiduGeolocation().getCurrentPosition(
    {
      onSuccess: (position) => (position.accuracy < maxAccuracy ? onFound(position) : again()),
      onFailure: ({ code }) => code !== refused && again(),
    },
    { enableHighAccuracy: false, maximumAge: 0, timeout: 3000 },
  );
}
