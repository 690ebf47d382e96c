/*
 * Keeps a map's lines on canvas tiles and has the service repaint only those that a coming or
 * going line touches. New tiles and changed lines both put canvases into `outdated`, which a
 * single loop in `paint` empties one tile at a time. Which lines a tile needs follows from their
 * extents at zoom 0, so another zoom measures nothing anew.
 */
import { type Coords, type DoneCallback, GridLayer } from "leaflet";
import type { Polyline } from "./Polyline";
import type { PaintedLine } from "./paint/paintLines";
import { project } from "./paint/projection";
import { ask } from "./service";

const TILE = 512; // pixels

interface Tile {
  coords: Coords;
  isPainted: boolean;
  /** Says that it has its first picture; until then the map keeps that of another zoom. */
  done: DoneCallback;
}

/** All lines of a map, painted tile by tile by the map service. A change repaints only the tiles that it touches. */
export class LineLayer extends GridLayer {
  private readonly lines = new Set<Polyline>();
  private readonly tiles = new Map<HTMLElement, Tile>();
  private readonly outdated = new Set<HTMLElement>();
  private isPainting = false;

  constructor() {
    super({ keepBuffer: 1, pane: "overlayPane", tileSize: TILE, updateWhenIdle: false, updateWhenZooming: false });
    this.on("tileunload", ({ tile }) => {
      this.tiles.delete(tile);
      this.outdated.delete(tile);
    });
  }

  get isEmpty() {
    return !this.lines.size;
  }

  addLine(line: Polyline) {
    if (this.lines.has(line)) return;
    this.lines.add(line);
    this.repaintBelow(line);
  }

  removeLine(line: Polyline) {
    if (this.lines.delete(line)) this.repaintBelow(line);
  }

  clearLines() {
    for (const line of this.lines) this.removeLine(line);
  }

  protected override createTile(coords: Coords, done: DoneCallback) {
    const tile = document.createElement("canvas");
    this.tiles.set(tile, { coords, done, isPainted: false });
    this.outdated.add(tile);
    // Leaflet has the canvas before its `done` can be called, because `paint` waits a moment
    // before it starts on a tile.
    this.paint();
    return tile;
  }

  private repaintBelow(line: Polyline) {
    for (const [tile, { coords }] of this.tiles) if (touches(line, coords)) this.outdated.add(tile);
    this.paint();
  }

  private async paint() {
    if (this.isPainting) return;
    this.isPainting = true;
    await undefined; // whoever adds one line adds more
    for (const element of this.outdated) {
      // Taken out before the painting begins: a line that changes during the wait puts the tile in
      // again, and the loop over a Set still reaches what is added while it runs.
      this.outdated.delete(element);
      const tile = this.tiles.get(element);
      if (tile) await this.paintTile(element as HTMLCanvasElement, tile);
    }
    this.isPainting = false;
  }

  private async paintTile(element: HTMLCanvasElement, tile: Tile) {
    try {
      const lines = [...this.lines].filter((line) => touches(line, tile.coords));
      if (lines.length || tile.isPainted) {
        // Lines of equal zIndex keep the order in which they were added, since the sort is stable.
        const shapes = lines.sort((a, b) => a.look.zIndex - b.look.zIndex).map((line) => toShape(line, tile.coords));
        const size = { x: TILE, y: TILE };
        // A tile that has lost its last line becomes empty
        const picture = lines.length ? await ask("paintLines", shapes, size, Math.min(devicePixelRatio, 2)) : null;
        element.getContext("bitmaprenderer")?.transferFromImageBitmap(picture);
        tile.isPainted = true;
      }
      tile.done(undefined, element);
    } catch (failure) {
      // The failure ends here, so the loop in `paint` goes on to the next tile and resets
      // `isPainting`.
      tile.done(failure as Error, element);
    }
  }
}

/** A line at zoom 0; it is measured once for all zooms. */
interface Measured {
  /** x and y by turns. */
  places: Float64Array;
  west: number;
  east: number;
  north: number;
  south: number;
}

const measured = new WeakMap<Polyline, Measured>();

/**
 * A path without points gets an infinite west and a negatively infinite east, so it touches no
 * tile.
 */
function measure(line: Polyline) {
  const known = measured.get(line);
  if (known) return known;
  const places = line.path.map(({ lng, lat }) => project([lng, lat], 0));
  const [xs, ys] = [places.map(([x]) => x), places.map(([, y]) => y)];
  const size = {
    places: Float64Array.from(places.flat()),
    west: Math.min(...xs),
    east: Math.max(...xs),
    north: Math.min(...ys),
    south: Math.max(...ys),
  };
  measured.set(line, size);
  return size;
}

function touches(line: Polyline, { x, y, z }: Coords) {
  const { west, east, north, south } = measure(line);
  const tile = TILE / 2 ** z;
  // Brought down to zoom 0 like the tile: at z 2 a tile spans 512 / 4 = 128, and a weight of 6
  // reaches 1.5.
  const reach = line.weightAt(z) / 2 ** z;
  return (
    east + reach > x * tile &&
    west - reach < (x + 1) * tile &&
    south + reach > y * tile &&
    north - reach < (y + 1) * tile
  );
}

/**
 * At z 2 an x of 150 lies at 150 * 4 - 1 * 512 = 88 on tile 1. The weight for this zoom replaces
 * that of the look, which may be a function.
 */
const toShape = (line: Polyline, { x, y, z }: Coords): PaintedLine => ({
  ...line.look,
  weight: line.weightAt(z),
  points: measure(line).places.map((place, i) => place * 2 ** z - (i % 2 ? y : x) * TILE),
});
