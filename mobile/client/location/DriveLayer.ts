import { drawDrive } from "../../shared/driveDrawing";
import type { LinePoint } from "../../shared/model/LinePoint";
import type { CityMap } from "../core/MapApi";
import { OverlayLayer } from "../core/OverlayLayer";
import type { PhoneView } from "../core/ui/PhoneView";
import { toOverlays } from "./LocationUtil";
import * as MyLocationInfo from "./MyLocationInfo";

const DRAW_EVERY = 5000; // milliseconds

// Wider than the roads and below them, so that both can be read, with an edge in the blue of the user's own mark
const inside = { minZoom: -1, weight: 16, opacity: 0.9 };
const edge = { minZoom: -1, weight: 20, zIndex: -1 };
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
