// The sample city: drawn by the map, known to the geocoder, driven through at the device page, served by the server.
import data from "./city.json";

/** Longitude and latitude. */
export type Position = [lng: number, lat: number];

export interface Street {
  name: string;
  kind: "ring" | "main" | "side" | "lane";
  line: Position[];
  /** The highest house number: one every 5 m from the line's start, the odd ones on its left. */
  numbers?: number;
  /** Speed at the rush hour in km/h, towards the line's end and back. */
  rush?: [number, number];
  bridge?: true;
  tunnel?: true;
}

export interface Area {
  kind: "town" | "hill" | "park" | "water" | "square";
  name?: string;
  ring: Position[];
  /** Where the name stands, unless in the middle. */
  at?: Position;
  /** The middle of a river or a green bank. */
  line?: Position[];
}

export interface Place {
  kind:
    | "terminal"
    | "station"
    | "police"
    | "hospital"
    | "school"
    | "square"
    | "railway"
    | "petrol"
    | "repair"
    | "insurance"
    | "camera";
  name: string;
  point: Position;
  street?: string;
  number?: number;
  /** Days a week from Monday on, opening and closing time. */
  open?: [number, string, string];
  tel?: string;
  pinyin?: string;
}

export interface City {
  name: string;
  province: string;
  center: Position;
  districts: { name: string; pinyin: string; at: Position; ring: Position[] }[];
  /** In the order in which they are painted. */
  areas: Area[];
  railways: { name: string; line: Position[] }[];
  /** Streets that meet share a point, exactly. */
  streets: Street[];
  places: Place[];
}

export const city = data as unknown as City;
