import { type Coords, type DoneCallback, GridLayer, type GridLayerOptions } from "leaflet";
import { readStyle, type Style } from "./paint/style";
import { ask } from "./service";

interface Job {
  tile: HTMLCanvasElement;
  paint: () => Promise<void>;
}

const AT_ONCE = 3;

const waiting: Job[] = [];
let painting = 0;

/** The city's ground or its names, painted tile by tile by the map service. */
export class PictureLayer extends GridLayer {
  private readonly layer: "ground" | "names";
  private style: Style | undefined;

  constructor(layer: "ground" | "names", options: GridLayerOptions) {
    super(options);
    this.layer = layer;
  }

  /** Paints anew, in the colours that the map's element has now. */
  override redraw() {
    this.style = undefined;
    return super.redraw();
  }

  protected override createTile({ x, y, z }: Coords, done: DoneCallback) {
    const tile = document.createElement("canvas");
    const scale = this.layer === "names" ? devicePixelRatio : Math.min(devicePixelRatio, 2);
    const paint = async () => {
      try {
        this.style ??= readStyle(this._map.getContainer());
        const picture = await ask("paint", this.layer, { x, y, z }, scale, this.style);
        if (picture) tile.getContext("bitmaprenderer")?.transferFromImageBitmap(picture);
        done(undefined, tile);
      } catch (failure) {
        done(failure as Error, tile);
      }
    };
    waiting.push({ tile, paint });
    if (painting < AT_ONCE) {
      painting++;
      queueMicrotask(paintAll);
    }
    return tile;
  }
}

/** Tiles that have left the map before their turn are passed over. */
async function paintAll() {
  for (let job = waiting.shift(); job; job = waiting.shift()) if (job.tile.isConnected) await job.paint();
  painting--;
}
