import { shellOr } from "./phone";

export const geolocation = shellOr("geolocation", () => navigator.geolocation);

/** Follows the compass, in degrees from north. Answers how to stop. A browser has none. */
export const watchHeading = shellOr("watchHeading", () => () => {});
