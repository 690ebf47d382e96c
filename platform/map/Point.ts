/** A place on the map, in degrees. */
export interface Point {
  readonly lng: number;
  readonly lat: number;
}
