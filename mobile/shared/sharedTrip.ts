// A shared trip as the page for friends gets it: nine fields joined by "@". A field without contents is "null".
import { type LngLat, packPoint, packRoad, type RoadDrawing, unpack, unpackPoint, unpackRoad } from "./roadDrawing";

export interface SharedTrip extends RoadDrawing {
  /** Where it began, and how far it has come. */
  ends: [start: LngLat, end: LngLat] | undefined;
  /** What the driver has reported, by the code of its kind. */
  events: { point: LngLat; code: string }[];
  /** Where the driver is. */
  place: LngLat | undefined;
  /** Undefined when nobody knows. */
  hasEnded: boolean | undefined;
  times: { point: LngLat; text: string }[];
  /** It has been shared for more than a minute: from now on news are seldom. */
  isOlder: boolean;
}

export function packTrip({ ends, events, place, hasEnded, times, isOlder, ...drawing }: SharedTrip) {
  const { roadLinePart, speed, arrow } = packRoad(drawing);
  return [
    roadLinePart,
    speed,
    ends?.map(packPoint).join(),
    events.map(({ point, code }) => [packPoint(point), code].join()).join("~"),
    place && packPoint(place),
    hasEnded,
    arrow,
    times.map(({ point, text }) => [packPoint(point), text].join()).join("~"),
    isOlder,
  ]
    .map((field) => (field === "" ? "null" : String(field ?? null)))
    .join("@");
}

/** Nothing for what is no trip. What can't be read in it is left out. */
export function unpackTrip(text: string): SharedTrip | undefined {
  const fields = text.split("@").map((field) => (field === "null" ? "" : field));
  if (fields.length !== 9) return;
  const [roadLinePart = "", speed = "", ends = "", events = "", place, hasEnded = "", arrow = "", times = "", isOlder] =
    fields;
  const [start, end] = ends.split(",").map(unpackPoint);
  const labels = (field: string) =>
    unpack(field, ([place, text]) => {
      const point = unpackPoint(place);
      return point && text ? { point, text } : undefined;
    });
  return {
    ...unpackRoad({ roadLinePart, speed, arrow }),
    ends: start && end ? [start, end] : undefined,
    events: labels(events).map(({ point, text }) => ({ point, code: text })),
    place: unpackPoint(place),
    hasEnded: hasEnded ? hasEnded === "true" : undefined,
    times: labels(times),
    isOlder: isOlder === "true",
  };
}
