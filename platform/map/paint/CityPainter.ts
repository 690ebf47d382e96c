import { city, type Position, type Street } from "../city/city";
import type { XY as Pixel } from "../city/MeasuredLine";
import { houses } from "./houses";
import { NamePlacer, type PlacedName } from "./NamePlacer";
import { project, TILE, unproject } from "./projection";
import type { Role, Style } from "./style";

type Context = OffscreenCanvasRenderingContext2D;

/** A square of the map: its zoom level, and which one it is counted from the world's upper left corner. */
export interface Tile {
  x: number;
  y: number;
  z: number;
}

/** All that depends on the zoom level alone. Its pixels count from the city's centre, so that they stay exact. */
interface Level {
  zoom: number;
  center: Pixel;
  areas: Shape[];
  borders: Shape[];
  railways: Shape[];
  /** From the lanes up to the ring road. */
  streets: (Shape & Street & { width: number })[];
  names?: PlacedName[];
}

interface Shape {
  role: Role;
  path: Path2D;
}

// Widths in pixels at zoom 11 to 18, for lower levels as at 11; 0 is not drawn
const WIDTHS = {
  lane: [0, 0, 0, 0, 2, 4.5, 7, 12],
  side: [0, 0, 1, 2.2, 4.5, 8, 12, 18],
  main: [1.5, 2.5, 4, 6.5, 10, 16, 22, 30],
  ring: [2.5, 3.5, 5, 8, 12, 18, 24, 32],
};
const HOUSES_FROM = 16;
const HOUSE = 0.0007; // degrees from a house's first corner to the others, at most

/**
 * Paints the city tile by tile: the ground with its streets and, to lie above the speed lines, the names. Both answer
 * whether there is anything to see.
 */
export class CityPainter {
  /** Its colours may change from tile to tile, its font may not: the names have their places. */
  style: Style;
  private readonly levels = new Map<number, Level>();

  constructor(style: Style) {
    this.style = style;
  }

  ground(context: Context, tile: Tile) {
    context.fillStyle = this.style.colors.land;
    context.fillRect(0, 0, TILE, TILE);
    const { areas, borders, railways, streets } = this.enter(context, tile);
    const near = tile.z > 14;
    const edge = near ? 2 : 1.4;
    const fill = (path: Path2D, role: Role) => {
      context.fillStyle = this.style.colors[role];
      context.fill(path);
    };
    const stroke = (path: Path2D, role: Role, width: number, dash: number[] = [], cap: CanvasLineCap = "butt") => {
      context.strokeStyle = this.style.colors[role];
      context.lineWidth = width;
      context.lineCap = cap;
      context.lineJoin = "round";
      context.setLineDash(dash);
      context.stroke(path);
    };

    for (const { path, role } of areas) fill(path, role);
    if (tile.z >= HOUSES_FROM) {
      const built = this.housesOf(tile);
      fill(built, "house");
      stroke(built, "house-edge", 0.6);
    }
    for (const { path, role } of borders) stroke(path, role, 1, [7, 3, 1.5, 3]);
    for (const { path, role } of railways) {
      stroke(path, role, near ? 4 : 2.5);
      stroke(path, "road", near ? 2.5 : 1, near ? [14, 14] : [8, 8]);
    }
    // Tunnels, all edges, bridges, then all surfaces, so that crossings are open
    for (const { path, width } of streets.filter(({ tunnel }) => tunnel)) {
      stroke(path, "edge", width + edge, [6, 4]);
      stroke(path, "tunnel", width);
    }
    const open = streets.filter(({ tunnel }) => !tunnel);
    for (const { path, width, kind, bridge } of open)
      if (!bridge) stroke(path, kind === "ring" ? "ring-edge" : "edge", width + edge, [], "round");
    for (const { path, width, bridge } of open) if (bridge) stroke(path, "bridge-edge", width + edge + 1);
    for (const { path, width, role } of open) stroke(path, role, width, [], "round");
    return true;
  }

  names(context: Context, tile: Tile) {
    const level = this.enter(context, tile);
    level.names ??= new NamePlacer(context, tile.z, (position) => pixelOf(position, level), this.style.font).placeAll();
    const [left, top] = [tile.x * TILE - level.center[0], tile.y * TILE - level.center[1]];
    const isHere = ({ x, y }: { x: number; y: number }) =>
      x > left - 20 && x < left + TILE + 20 && y > top - 20 && y < top + TILE + 20;
    const here = level.names.filter(({ room }) => room.some(isHere));
    context.textAlign = "center";
    context.textBaseline = "middle";
    context.lineJoin = "round";
    context.lineWidth = 3.5;
    const { colors } = this.style;
    for (const name of here) {
      context.strokeStyle = colors[name.role === "water-name" ? "water" : "halo"];
      this.write(name, (text) => context.strokeText(text, 0, 0.5), context);
      if (name.dot) disc(context, name.dot, 5.5, colors.halo);
    }
    for (const name of here) {
      context.fillStyle = colors[name.role];
      this.write(name, (text) => context.fillText(text, 0, 0.5), context);
      if (name.dot) disc(context, name.dot, 4, colors[name.dot.role]);
    }
    return here.length > 0;
  }

  private write({ letters, font }: PlacedName, draw: (text: string) => void, context: Context) {
    context.font = font;
    for (const { text, x, y, turn } of letters) {
      context.save();
      context.translate(x, y);
      context.rotate(turn);
      draw(text);
      context.restore();
    }
  }

  /** Turns the context to the tile's place in its level. */
  private enter(context: Context, { x, y, z }: Tile) {
    const level = this.levels.get(z) ?? this.makeLevel(z);
    context.translate(level.center[0] - x * TILE, level.center[1] - y * TILE);
    return level;
  }

  private makeLevel(zoom: number) {
    const center = project(city.center, zoom);
    const path = (line: Position[], closed = false) => {
      const path = new Path2D();
      for (const position of line) path.lineTo(...pixelOf(position, { zoom, center }));
      if (closed) path.closePath();
      return path;
    };
    const step = Math.min(Math.max(0, zoom - 11), 7);
    const level: Level = {
      zoom,
      center,
      areas: city.areas.map(({ kind, ring }) => ({ role: kind, path: path(ring, true) })),
      borders: zoom < 14 ? city.districts.map(({ ring }) => ({ role: "border", path: path(ring, true) })) : [],
      railways: city.railways.map(({ line }) => ({ role: "rail", path: path(line) })),
      streets: Object.entries(WIDTHS).flatMap(([kind, widths]) =>
        city.streets
          .filter((street) => street.kind === kind && widths[step])
          .map((street) => ({
            ...street,
            width: widths[step] as number,
            role: kind === "ring" ? "ring" : "road",
            path: path(street.line),
          })),
      ),
    };
    this.levels.set(zoom, level);
    return level;
  }

  private housesOf({ x, y, z }: Tile) {
    const center = project(city.center, z);
    const [west, north] = unproject([x * TILE, y * TILE], z);
    const [east, south] = unproject([(x + 1) * TILE, (y + 1) * TILE], z);
    const built = new Path2D();
    for (const corners of houses()) {
      const [lng, lat] = corners[0] as Position;
      if (lng < west - HOUSE || lng > east + HOUSE || lat < south - HOUSE || lat > north + HOUSE) continue;
      for (const [i, corner] of corners.entries())
        built[i ? "lineTo" : "moveTo"](...pixelOf(corner, { zoom: z, center }));
      built.closePath();
    }
    return built;
  }
}

function pixelOf(position: Position, { zoom, center }: Pick<Level, "zoom" | "center">): Pixel {
  const [x, y] = project(position, zoom);
  return [x - center[0], y - center[1]];
}

function disc(context: Context, { x, y }: { x: number; y: number }, radius: number, color: string) {
  context.beginPath();
  context.arc(x, y, radius, 0, 2 * Math.PI);
  context.fillStyle = color;
  context.fill();
}
