import { drawDrive } from "../../shared/driveDrawing";
import type { LinePoint } from "../../shared/model/LinePoint";
import type { CityMap } from "../core/MapApi";
import { OverlayLayer } from "../core/OverlayLayer";
import type { PhoneView } from "../core/ui/PhoneView";
import { toOverlays } from "./LocationUtil";
import * as MyLocationInfo from "./MyLocationInfo";

const DRAW_EVERY = 5000; // milliseconds

// Near by it is wider than the roads and lies below them, so that both can be read. It has an edge in the blue of the
// user's own mark.
const width = (zoom: number) => (zoom < 15 ? 6 : 16);
const inside = { minZoom: -1, weight: width, opacity: 0.9 };
const edge = { minZoom: -1, weight: (zoom: number) => width(zoom) + 4, zIndex: -1, cap: "round" } as const;
const EDGE_COLOR = "#006fb5";

/** The drive that is being recorded, in the colours of its speeds. */
export class DriveLayer {
  private readonly overlays: OverlayLayer;

  constructor(map: CityMap) {
    this.overlays = new OverlayLayer(map);
  }

  start(screen: PhoneView) {
    const draw = () => this.draw(MyLocationInfo.recording?.points ?? []);
    screen.every(DRAW_EVERY, draw);
    draw();
  }

  draw(points: readonly LinePoint[]) {
    const drawing = drawDrive(points);
    const edges = drawing.lines.map(({ path }) => ({ path, color: EDGE_COLOR }));
    this.overlays.replace([
      ...toOverlays({ lines: edges, arrows: [], signs: [] }, edge),
      ...toOverlays(drawing, inside),
    ]);
  }
}
