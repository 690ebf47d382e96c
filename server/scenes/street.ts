import { car, paints } from "./car";
import { chances, type Light, line, photo, pick, round, type Size } from "./svg";

export interface Street {
  size?: Size;
  /** What the camera writes across the top: crossing, direction, time. */
  title?: string;
  light?: Light;
  /** 0 to 18; then the street is full. */
  cars?: number;
  /** Of the car in front, which then also stands there enlarged: the one that the photo is about. */
  plate?: string;
  /** Another street, with other cars. */
  seed?: number;
  /** For films, in metres since they began: how far the camera has driven, and how far the cars. */
  driven?: { camera: number; cars: number };
  /** A drawing of what lies or stands on the road, nearer than the cars. */
  front?: string;
}

const colors: Record<Light, { sky: string; town: string; grass: string; road: string; crown: string }> = {
  day: { sky: "#cfe6f3", town: "#a9c6d8", grass: "#8fbf9a", road: "#5f7587", crown: "#5d9c74" },
  dusk: { sky: "#f8d3ad", town: "#b795a0", grass: "#86a385", road: "#5a6678", crown: "#5f7f6b" },
  night: { sky: "#1b2c40", town: "#2b4159", grass: "#25443b", road: "#37485a", crown: "#1d3a33" },
};

/** Where the road ends. The picture is 180 high. */
const horizon = 68;
/** The width of a lane for each unit below the horizon. */
const lane = 0.72;

/** So far below the horizon lies the ground that many metres ahead. */
const below = (metres: number) => 930 / metres;

/** The place of something in a row that goes on for ever, ahead of a camera that has driven so far. */
const ahead = (metres: number, driven: number, length: number) => (((metres - driven) % length) + length) % length;

/** Three lanes through the city, as a camera above them sees them from behind the cars. */
export function drawStreet(street: Street) {
  const { size = [1280, 720], title, light = "day", cars = 6, plate, seed = 1, driven, front = "" } = street;
  const color = colors[light];
  const isNight = light === "night";
  const half = (90 * size[0]) / size[1];
  const chance = chances(seed);

  const houses = range(Math.ceil(half / 14) + 1).map((i) => {
    const x = i * 28 - half - 6;
    const top = horizon + 2 - 14 - chance() * 34;
    const wide = 20 + chance() * 8;
    const windows = isNight ? `<path d="M${round(x + 5)} ${round(top + 5)}h3v4h-3zm8 8h3v4h-3z" fill="#ffd98a"/>` : "";
    return `<path d="M${round(x)} ${horizon + 2}V${round(top)}h${round(wide)}V${horizon + 2}z" fill="${color.town}"/>${windows}`;
  });

  const trees = range(16)
    .map((i) => ({ metres: 8 + ahead(i * 9, driven?.camera ?? 0, 72), side: i % 2 ? 1 : -1 }))
    .sort((a, b) => b.metres - a.metres)
    .map(({ metres, side }) => {
      const down = below(metres);
      const x = round(side * down * 1.62);
      const y = horizon + down;
      return `<path d="M${x} ${round(y)}v${round(-down * 0.6)}" stroke="#7a6a58" stroke-width="${round(down * 0.06)}"/><circle cx="${x}" cy="${round(y - down * 0.8)}" r="${round(down * 0.32)}" fill="${color.crown}"/>`;
    });

  const isFilm = driven !== undefined;
  const marks = [-lane / 2, lane / 2].flatMap((side) =>
    range(12).map((i) => {
      const start = 6 + ahead(i * 6, driven?.camera ?? 0, 72);
      return strip(side - 0.012, side + 0.012, start, start + 3);
    }),
  );
  // A crossing that the camera watches; who drives would have to pass it
  const crossing = isFilm ? [] : range(13).map((i) => strip(-1.04 + i * 0.16, -0.96 + i * 0.16, 19, 23));

  const rows = range(6).flatMap((row) => [-1, 0, 1].map((side) => ({ side, metres: row * 8, wish: chance() })));
  const offender = plate === undefined ? undefined : { side: 0, metres: 9.4, color: pick(paints, chance()), plate };
  const others = rows
    .filter(({ side, metres }) => !(offender && side === 0 && metres === 0))
    .sort((a, b) => a.wish - b.wish)
    .slice(0, offender ? Math.max(cars - 1, 0) : cars)
    .map(({ side, metres, wish }) => {
      const gap = cars > 12 ? 0 : chance() * 3;
      const moved = (driven?.cars ?? 0) - (driven?.camera ?? 0);
      return {
        side,
        // In a film they come from behind the camera and drive out of sight
        metres: isFilm ? 5 + ahead(metres * 1.25 + gap, -moved, 60) : 9.6 + metres + gap,
        color: pick(paints, wish * 7919 - Math.floor(wish * 7919)),
        plate: plateFor(chance),
      };
    });
  const traffic = [...others, ...(offender ? [offender] : [])]
    .sort((a, b) => b.metres - a.metres)
    .map(({ side, metres, color, plate }) => {
      const down = below(metres);
      // Further away nobody could read it
      const drawn = car({ color, from: "back", isNight, ...(down > 40 && { plate }) });
      return `<g transform="translate(${round(side * lane * down)} ${round(horizon + down)}) scale(${round(down * 0.29) / 100})">${drawn}</g>`;
    });

  const detail = offender
    ? `<svg x="${round(half - 82)}" y="118" width="76" height="56" viewBox="-76 -104 152 112"><path d="M-76-104H76V8H-76z" fill="${color.road}"/>${car({ ...offender, from: "back", isNight })}<path d="M-75-103H75V7H-75z" fill="none" stroke="#fff" stroke-width="2"/></svg>`
    : "";
  const written = title
    ? `<path d="M${-half} 0h${half * 2}v18H${-half}z" fill="#0b1116" opacity=".6"/>${line(title, 8 - half, 13, { width: half * 2 - 16, size: 10.5, style: 'fill="#fff"' })}`
    : "";

  return photo(
    size,
    180,
    `<path d="M${-half} 0h${half * 2}v180H${-half}z" fill="${color.sky}"/>${houses.join("")}<path d="M${-half} ${horizon + 1}h${half * 2}V180H${-half}z" fill="${color.grass}"/><path d="${strip(-1.2, 1.2, 5, 400)}" fill="#c3ccd2" opacity="${isNight ? 0.3 : 1}"/><path d="${strip(-1.09, 1.09, 5, 400)}" fill="${color.road}"/><path d="${marks.join("")}${crossing.join("")}" fill="#dfe8ee" opacity="${isNight ? 0.5 : 0.9}"/>${trees.join("")}${traffic.join("")}${front}${detail}${written}`,
  );
}

const range = (length: number) => Array.from({ length }, (_, i) => i);

/** A part of the road between two lines that lead to the horizon. */
function strip(left: number, right: number, from: number, to: number) {
  const near = below(from);
  const far = below(to);
  const point = (side: number, down: number) => `${round(side * down)} ${round(horizon + down)}`;
  return `M${point(left, near)}L${point(left, far)}L${point(right, far)}L${point(right, near)}z`;
}

const plateFor = (chance: () => number) =>
  `特A${range(5)
    .map(() => pick("0123456789BCDFGHKMNR".split(""), chance()))
    .join("")}`;
