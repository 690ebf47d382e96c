// What the map service does: it paints the city, knows its addresses and converts positions.
import { findAddress, findPoint } from "./city/addresses";
import type { Point } from "./Point";
import { CityPainter, type Tile } from "./paint/CityPainter";
import { type PaintedLine, paintLines } from "./paint/paintLines";
import { TILE } from "./paint/projection";
import type { Style } from "./paint/style";
import { shift } from "./shift";

let painter: CityPainter | undefined;

export const operations = {
  isThere: () => true,

  /** A layer's picture of a tile; none where nothing is to be seen. */
  paint(layer: "ground" | "names", tile: Tile, scale: number, style: Style) {
    painter ??= new CityPainter(style);
    painter.style = style;
    const context = newContext(TILE, TILE, scale);
    return painter[layer](context, tile) ? pictureOf(context) : undefined;
  },

  paintLines(lines: PaintedLine[], { x, y }: { x: number; y: number }, scale: number) {
    const context = newContext(x, y, scale);
    paintLines(context, lines);
    return pictureOf(context);
  },

  findAddress,
  findPoint,

  /** From the phone's coordinates to the map's. */
  convert: (point: Point) => shift(point, 1),
};

type Context = OffscreenCanvasRenderingContext2D;

function newContext(width: number, height: number, scale: number) {
  const context = newCanvas(width * scale, height * scale).getContext("2d") as Context;
  context.scale(scale, scale);
  return context;
}

/** Without a canvas of their own, older browsers do all this in the page. */
const newCanvas = (width: number, height: number) =>
  globalThis.OffscreenCanvas
    ? new OffscreenCanvas(width, height)
    : Object.assign(document.createElement("canvas"), { width, height });

const pictureOf = ({ canvas }: Context) => canvas.transferToImageBitmap?.() ?? createImageBitmap(canvas);

export type Operations = typeof operations;
