// The map service, beside the app's own thread: it paints the city, knows its addresses and converts positions.
import { findAddress, findPoint } from "./city/addresses";
import type { Point } from "./Point";
import { CityPainter, type Tile } from "./paint/CityPainter";
import { houses } from "./paint/houses";
import { type PaintedLine, paintLines } from "./paint/paintLines";
import { TILE } from "./paint/projection";
import type { Style } from "./paint/style";
import { shift } from "./shift";

let painter: CityPainter | undefined;

const operations = {
  isThere: () => true,

  /** A layer's picture of a tile; none where nothing is to be seen. */
  paint(layer: "ground" | "names", tile: Tile, scale: number, style: Style) {
    painter ??= new CityPainter(style);
    painter.style = style;
    const context = newContext(TILE, TILE, scale);
    return painter[layer](context, tile) ? context.canvas.transferToImageBitmap() : undefined;
  },

  paintLines(lines: PaintedLine[], { x, y }: { x: number; y: number }, scale: number) {
    const context = newContext(x, y, scale);
    paintLines(context, lines);
    return context.canvas.transferToImageBitmap();
  },

  findAddress,
  findPoint,

  /** From the phone's coordinates to the map's. */
  convert: (point: Point) => shift(point, 1),
};

function newContext(width: number, height: number, scale: number) {
  const canvas = new OffscreenCanvas(width * scale, height * scale);
  const context = canvas.getContext("2d") as OffscreenCanvasRenderingContext2D;
  context.scale(scale, scale);
  return context;
}

export type Operations = typeof operations;

addEventListener("message", ({ data: { id, name, values } }) => {
  const operation = operations[name as keyof Operations] as (...values: unknown[]) => unknown;
  const answer = operation(...values);
  postMessage({ id, answer }, { transfer: answer instanceof ImageBitmap ? [answer] : [] });
});

// The first near view needs the houses; now nobody waits for them
setTimeout(houses, 300);
