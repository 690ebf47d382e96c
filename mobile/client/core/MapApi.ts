// The app's way to the map. The map itself comes with the first screen that shows one; addresses, distances and
// positions are there without it.
import type { CityMap } from "../../../platform/map/CityMap";
import type { Address } from "../../../platform/map/city/addresses";
import type { Point } from "../../../platform/map/Point";
import { ask } from "../../../platform/map/service";
import { distance } from "../../shared/SharedUtil";
import { mapCenterLat, mapCenterLng } from "./MobileConstants";

export { getLocation, getPoint } from "../../../platform/map/geocoder";
export { Marker } from "../../../platform/map/Marker";
export { Overlay } from "../../../platform/map/Overlay";
export { Polyline } from "../../../platform/map/Polyline";
export type { Address, CityMap, Point };

let code: { CityMap: typeof CityMap } | undefined;

/** Fetches the map unless it is there. A screen waits for it before it shows its map. */
export async function load() {
  if (!code) [code] = await Promise.all([import("../../../platform/map/CityMap"), ask("isThere")]);
}

/** A map in the element, which `load` has made possible. It shows the city until it is moved. */
export function newMap(element: HTMLElement) {
  if (!code) throw new Error("The map has not been loaded");
  return new code.CityMap(element, defaultCenter);
}

export const newPoint = (lng: number, lat: number): Point => ({ lng, lat });

export const toPoint = ({ longitude, latitude }: { longitude: unknown; latitude: unknown }) =>
  newPoint(Number(longitude), Number(latitude));

/** The middle of the city. */
export const defaultCenter = newPoint(Number(mapCenterLng), Number(mapCenterLat));

/** In metres. */
export const getDistance = (a: Point, b: Point) => distance(a.lng, a.lat, b.lng, b.lat);

/** Converts a position as the phone measures it to the map's coordinates. */
export const translate = (point: Point) => ask("convert", point);
