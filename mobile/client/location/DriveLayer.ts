import { drawDrive } from "../../shared/driveDrawing";
import type { CityMap } from "../core/MapApi";
import { OverlayLayer } from "../core/OverlayLayer";
import type { PhoneView } from "../core/ui/PhoneView";
import { toOverlays } from "./LocationUtil";
import * as MyLocationInfo from "./MyLocationInfo";

const DRAW_EVERY = 5000; // milliseconds

/** Wider than the roads, and below them, so that both can be read. */
const look = { minZoom: -1, weight: 14, opacity: 0.9 };

/** The drive that is being recorded, in the colours of its speeds. */
export class DriveLayer {
  private readonly overlays: OverlayLayer;

  constructor(map: CityMap) {
    this.overlays = new OverlayLayer(map);
  }

  start(screen: PhoneView) {
    screen.every(DRAW_EVERY, () => this.draw());
    this.draw();
  }

  private draw() {
    this.overlays.replace(toOverlays(drawDrive(MyLocationInfo.recording?.points ?? []), look));
  }
}
