/** The map's colours: each has a token `--c-map-…`. */
const roles = [
  "land",
  "town",
  "house",
  "house-edge",
  "hill",
  "park",
  "square",
  "water",
  "road",
  "edge",
  "ring",
  "ring-edge",
  "bridge-edge",
  "tunnel",
  "rail",
  "border",
  "name",
  "border-name",
  "water-name",
  "park-name",
  "place",
  "health",
  "halo",
] as const;

export type Role = (typeof roles)[number];

export interface Style {
  colors: Record<Role, string>;
  font: string;
}

/** The colours and letters that an element of the page has; whoever paints elsewhere has no style sheet. */
export function readStyle(element: Element): Style {
  const tokens = getComputedStyle(element);
  const colors = Object.fromEntries(roles.map((role) => [role, tokens.getPropertyValue(`--c-map-${role}`)]));
  return { colors: colors as Style["colors"], font: tokens.getPropertyValue("--font") };
}
