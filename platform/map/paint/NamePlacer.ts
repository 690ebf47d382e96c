import { type Area, city, type Place, type Position, type Street } from "../city/city";
import { crossings } from "../city/geometry";
import { MeasuredLine, type XY as Pixel } from "../city/MeasuredLine";
import type { Role } from "./style";

/** A name with its place on the map. */
export interface PlacedName {
  /** One by one along a line, or all in one piece. */
  letters: { text: string; x: number; y: number; turn: number }[];
  /** The circles that no other name may touch. */
  room: Circle[];
  font: string;
  role: Role;
  dot?: { x: number; y: number; role: Role };
}

interface Circle {
  x: number;
  y: number;
  r: number;
}

interface Look {
  size: number;
  role: Role;
  weight?: number;
}

// From which zoom level on, and the size of the letters
const STREETS = { ring: [12, 12], main: [14, 12], side: [15, 11], lane: [17, 11] } as const;
const PLACES: Partial<Record<Place["kind"], number>> = {
  railway: 13,
  hospital: 15,
  police: 16,
  school: 16,
  petrol: 16,
  station: 16,
};
const APART = 280; // pixels between two names of one street, at least
const RIVER_STEP = 470; // pixels from one name of a river to the next
const UNDER_BRIDGE = 26;
const CELL = 32;

/** Finds places for all names of a zoom level: along streets and water, beside places. None touches another. */
export class NamePlacer {
  private readonly names: PlacedName[] = [];
  private readonly taken = new Map<string, Circle[]>();
  private readonly context: OffscreenCanvasRenderingContext2D;
  private readonly zoom: number;
  private readonly pixel: (position: Position) => Pixel;
  private readonly font: string;

  constructor(
    context: OffscreenCanvasRenderingContext2D,
    zoom: number,
    pixel: (position: Position) => Pixel,
    font: string,
  ) {
    this.context = context;
    this.zoom = zoom;
    this.pixel = pixel;
    this.font = font;
  }

  /** The more important names first. */
  placeAll() {
    const { zoom } = this;
    const regions = zoom < 11 ? [{ name: city.name, at: city.center }] : zoom < 14 ? city.districts : [];
    for (const { name, at } of regions) this.flat(name, this.pixel(at), { size: 15, weight: 500, role: "border-name" });
    for (const area of city.areas) if (area.line && zoom > (area.kind === "water" ? 11 : 14)) this.band(area);
    const streets = city.streets.filter(({ kind }) => zoom >= STREETS[kind][0]);
    for (const street of streets) if (isWide(street)) this.street(street);
    if (zoom > 13) for (const area of city.areas) if (!area.line) this.area(area);
    for (const { kind, name, point } of city.places)
      if (zoom >= (PLACES[kind] ?? Number.POSITIVE_INFINITY))
        this.flat(name, this.pixel(point), { size: 11, role: "name" }, kind === "hospital" ? "health" : "place");
    for (const street of streets) if (!isWide(street)) this.street(street);
    return this.names;
  }

  /** Between two crossings where the name fits there; at far zoom levels also elsewhere. */
  private street({ name, kind, line }: Street) {
    const wide = isWide({ kind });
    const look = { size: STREETS[kind][1] + (this.zoom > 15 ? 1 : 0), weight: wide ? 500 : 400, role: "name" } as const;
    const way = new MeasuredLine(line.map(this.pixel));
    const length = name.length * look.size * (isLatin(name) ? 0.62 : 1.15) + (wide ? 24 : 16);
    const ends = way.marks.filter((_, i) => i === 0 || i === line.length - 1 || meetings.has(String(line[i])));
    const spots = ends.slice(1).flatMap((to, i) => {
      const from = ends[i] as number;
      return to - from > length ? (from + to) / 2 : [];
    });
    if (this.zoom < 16 || !spots.length) for (let d = 40; d < way.length; d += 40) spots.push(d);
    const done: number[] = [];
    for (const spot of spots)
      if (done.every((other) => Math.abs(other - spot) >= APART) && this.put(this.along(name, way, spot, look)))
        done.push(spot);
  }

  /** Rivers and green banks: from the point nearest to the city's centre in both directions, not under bridges. */
  private band({ name = "", kind, line = [] }: Area) {
    const water = kind === "water";
    const look = { size: water && this.zoom > 14 ? 16 : 12, role: water ? "water-name" : "park-name" } as const;
    const points = line.map(this.pixel);
    const way = new MeasuredLine(points);
    const far = points.map(([x, y]) => Math.hypot(x, y));
    const start = way.marks[far.indexOf(Math.min(...far))] ?? 0;
    const bridges = city.streets
      .filter(({ bridge }) => bridge)
      .flatMap((bridge) => {
        const over = new MeasuredLine(bridge.line.map(this.pixel));
        return Array.from({ length: 9 }, (_, i) => over.at((over.length * i) / 8));
      });
    const isClear = ({ room }: PlacedName) =>
      room.every((g) => bridges.every((b) => Math.hypot(b.x - g.x, b.y - g.y) >= UNDER_BRIDGE));
    for (let d = start % RIVER_STEP; d < way.length; d += RIVER_STEP)
      for (const shift of [0, 70, -70]) {
        const found = this.along(name, way, d + shift, look, water ? 2.4 : 1.3);
        if (found && isClear(found) && this.put(found)) break;
      }
  }

  private area({ name, kind, ring, at }: Area) {
    if (!name || this.names.some(({ letters }) => letters[0]?.text === name)) return;
    const points = ring.map(this.pixel);
    const xs = points.map(([x]) => x);
    const ys = points.map(([, y]) => y);
    const [left, right] = [Math.min(...xs), Math.max(...xs)];
    if (right - left < name.length * 11) return;
    const middle: Pixel = [(left + right) / 2, (Math.min(...ys) + Math.max(...ys)) / 2];
    const role = kind === "water" ? "water-name" : kind === "square" ? "name" : "park-name";
    this.flat(name, at ? this.pixel(at) : middle, { size: 12, role });
  }

  /** Letters along a line around a distance from its start. Steep lines read from top to bottom, with upright letters. */
  private along(text: string, line: MeasuredLine, middle: number, look: Look, gap = 1.15): PlacedName | undefined {
    const font = this.setFont(look);
    const latin = isLatin(text);
    const steps = [...text].map((c) => (latin ? this.context.measureText(c).width + 0.4 : look.size * gap));
    const half = steps.reduce((a, b) => a + b) / 2;
    if (middle < half || middle > line.length - half) return undefined;
    const { turn } = line.at(middle);
    const steep = !latin && Math.abs(Math.sin(turn)) > 0.75;
    const way = (steep ? Math.sin(turn) : Math.cos(turn)) > 0 ? 1 : -1;
    let d = middle - way * half;
    const letters = [...text].map((c, i) => {
      const step = way * (steps[i] as number);
      const place = line.at(d + step / 2);
      d += step;
      return { text: c, ...place, turn: place.turn + (way < 0 ? Math.PI : 0) - (steep ? Math.PI / 2 : 0) };
    });
    const [first] = letters;
    if (letters.some(({ turn }) => Math.abs(Math.sin((turn - (first?.turn ?? 0)) / 2)) > 0.3)) return undefined;
    return { letters, room: letters.map(({ x, y }) => ({ x, y, r: look.size * 0.62 })), font, role: look.role };
  }

  /** A name on one line, in the middle of a point or to the right of a dot. */
  private flat(text: string, [x, y]: Pixel, look: Look, dot?: Role) {
    const font = this.setFont(look);
    const { width } = this.context.measureText(text);
    const middle = dot ? x + width / 2 + 9 : x;
    const count = Math.ceil(width / look.size);
    const room = Array.from({ length: count }, (_, i) => ({
      x: middle + width * ((i + 0.5) / count - 0.5),
      y,
      r: look.size * 0.66,
    }));
    this.put({
      letters: [{ text, x: middle, y, turn: 0 }],
      room: dot ? [...room, { x, y, r: 7 }] : room,
      font,
      role: look.role,
      ...(dot && { dot: { x, y, role: dot } }),
    });
  }

  private setFont({ size, weight = 400 }: Look) {
    this.context.font = `${weight} ${size}px ${this.font}`;
    return this.context.font;
  }

  /** Takes the name's place unless another name is there. */
  private put(name: PlacedName | undefined) {
    if (!name?.room.every((circle) => this.isFree(circle))) return false;
    for (const circle of name.room) {
      const cell = cellOf(circle.x, circle.y);
      this.taken.set(cell, [...(this.taken.get(cell) ?? []), circle]);
    }
    this.names.push(name);
    return true;
  }

  private isFree({ x, y, r }: Circle) {
    return [-CELL, 0, CELL].every((dx) =>
      [-CELL, 0, CELL].every((dy) =>
        (this.taken.get(cellOf(x + dx, y + dy)) ?? []).every((o) => Math.hypot(o.x - x, o.y - y) >= o.r + r),
      ),
    );
  }
}

const cellOf = (x: number, y: number) => `${Math.floor(x / CELL)},${Math.floor(y / CELL)}`;
const isWide = ({ kind }: Pick<Street, "kind">) => kind === "ring" || kind === "main";
const isLatin = (text: string) => /^[ -~]+$/.test(text);

const meetings = crossings(city.streets);
