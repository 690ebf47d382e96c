import type { SimplePlace } from "../../../sdk/SimplePlace";
import { places } from "./places";

/** A place's text in the page address, like "HomePlace:SetupHomeView". */
export const getToken = (place: SimplePlace) => `${place.area.name}:${place.view}`;

/** The place that an address names: an area's first view where the view is unknown, nothing where the area is. */
export function getPlace(token: string): SimplePlace | undefined {
  const colon = token.indexOf(":");
  const Place = places.find(({ area }) => colon > 0 && area.name === token.slice(0, colon));
  if (!Place) return;
  const views: readonly string[] = Place.area.views;
  return new (Place as new (view: string) => SimplePlace)(
    views.find((view) => view === token.slice(colon + 1)) ?? (views[0] as string),
  );
}
