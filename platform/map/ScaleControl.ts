/*
 * Draws a bar whose width stands for a round distance, and does so again after zooms and completed
 * pictures, because the scale depends on the zoom and the latitude of the centre.
 */
import type { CityMap } from "./CityMap";

const LONGEST = 100; // pixels
const EQUATOR = 40_030_170; // metres, on the map's sphere

/** Shows how long a stretch of the map is. */
export class ScaleControl {
  readonly element = document.createElement("div");
  private readonly map: CityMap;

  constructor(map: CityMap) {
    this.map = map;
    this.element.className = "map-scale";
    map.on("zoomend", () => this.draw());
    map.on("tilesloaded", () => this.draw());
  }

  private draw() {
    const north = (this.map.getCenter().lat * Math.PI) / 180;
    const metresPerPixel = (EQUATOR * Math.cos(north)) / (256 * 2 ** this.map.getZoom());
    const longest = metresPerPixel * LONGEST;
    const power = 10 ** Math.floor(Math.log10(longest));
    // With 1650 metres as the longest, 2000 is too much and 1000 remains; with 750 it is 500.
    const metres = ([5, 2].find((step) => step * power <= longest) ?? 1) * power;
    this.element.style.width = `${metres / metresPerPixel}px`;
    this.element.textContent = metres < 1000 ? `${metres}米` : `${metres / 1000}公里`;
  }
}
