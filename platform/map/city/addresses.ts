// Finds the point of an address, and the address of a point.
import type { Point } from "../Point";
import { city, type Position, type Street } from "./city";
import { inMetres, nearest, placeAt } from "./geometry";

export interface Address {
  /** All components in one text. */
  address: string;
  addressComponents: {
    province: string;
    city: string;
    district: string;
    street: string;
    streetNumber: string;
  };
}

const NUMBER_STEP = 5; // metres from one house number to the next
const KERB = 10; // metres from the middle of the street
const GAP = 200; // metres between the districts' borders

const toPoint = ([lng, lat]: Position): Point => ({ lng, lat });
const plain = (name: string) => name.replace(/[省市]$/, "");

/** The point of "东岭路1296号", "滨江东路云桥路口", or the name of a street, place, district or the city itself. */
export function findPoint(address: string, cityName = city.name): Point | undefined {
  if (plain(cityName) !== plain(city.name)) return undefined;
  const regions = new RegExp(`^(${plain(city.province)}省?)?(${plain(city.name)}市?)?`);
  const text = address.replace(/\s/g, "").replace(regions, "");
  if (!text) return address.trim() ? toPoint(city.center) : undefined;

  const named = [
    ...city.districts.map(({ name, at }) => ({ name, point: at })),
    ...city.places.map(({ name, point }) => ({ name, point })),
    ...city.areas.flatMap(({ name, at, line, ring }) => (name ? [{ name, point: at ?? middle(line ?? ring) }] : [])),
  ];
  const exact = named.find(({ name }) => name === text);
  const found = exact?.point ?? onStreet(text) ?? longest(named, text)?.point;
  return found && toPoint(found);
}

function onStreet(text: string): Position | undefined {
  const street = longest(city.streets, text);
  if (!street) return undefined;
  const [before = "", after = ""] = text.split(street.name);
  const number = Number(/^\d+/.exec(after)?.[0]);
  if (number) {
    const last = Math.min(number, street.numbers ?? number);
    return placeAt(street.line, last * NUMBER_STEP, number % 2 ? -KERB : KERB).position;
  }
  const other = longest(city.streets, after) ?? longest(city.streets, before);
  return other ? crossing(street, other) : middle(street.line);
}

/** Where two streets meet, or come nearest to each other. */
function crossing(a: Street, b: Street) {
  const near = a.line.map((position) => ({ position, far: nearest(position, b.line).far }));
  return near.reduce((best, next) => (next.far < best.far ? next : best)).position;
}

const middle = (line: Position[]) => placeAt(line, inMetres(line).length / 2).position;

/** The thing with the longest name that stands in the text: "Oskelbrug2" rather than "Oskelbrug". */
const longest = <T extends { name: string }>(things: T[], text: string) =>
  things.filter(({ name }) => text.includes(name)).sort((a, b) => b.name.length - a.name.length)[0];

/** The district in which a position lies; none outside the city. */
export const findDistrict = (position: Position) =>
  city.districts.find(({ ring }) => isInside(position, ring)) ??
  // where three of them meet, a gap stays open
  city.districts.find(({ ring }) => nearest(position, ring).far < GAP);

/** The address of the nearest house; none outside the city. */
export function findAddress({ lng, lat }: Point): Address | undefined {
  const district = findDistrict([lng, lat]);
  if (!district) return undefined;
  const streets = city.streets.map((street) => ({ ...street, place: nearest([lng, lat], street.line) }));
  const { name, numbers, place } = streets.reduce((best, next) => (next.place.far < best.place.far ? next : best));
  const components = {
    province: city.province,
    city: city.name,
    district: district.name,
    street: name,
    streetNumber: numbers ? `${houseNumber(place, numbers)}号` : "",
  };
  return { address: Object.values(components).join(""), addressComponents: components };
}

function houseNumber({ along, left }: { along: number; left: boolean }, highest: number) {
  const pair = Math.min(Math.max(1, Math.round(along / NUMBER_STEP)), highest);
  if (pair % 2 === (left ? 1 : 0)) return pair;
  return pair < highest ? pair + 1 : pair - 1;
}

function isInside([lng, lat]: Position, ring: Position[]) {
  let inside = false;
  for (const [i, [x, y]] of ring.entries()) {
    const [u, v] = ring.at(i - 1) as Position;
    if (y > lat !== v > lat && lng < ((u - x) * (lat - y)) / (v - y) + x) inside = !inside;
  }
  return inside;
}
