import "../../resources/kit/map.css";
import { html } from "lit-html";
import { picture } from "../../resources/picture";
import type { CityMap } from "../MapApi";

/** The buttons that zoom a map, at its right edge. */
export const template = (map: CityMap) => html`
  <button type="button" class="ui-mapzoom ui-mapzoom_in ui-touch" aria-label="放大" @click=${() => map.zoomIn()}>
    <img src=${picture("images/mapcontrol/zoomIn.png")} width="18" height="17" alt="" />
  </button>
  <button type="button" class="ui-mapzoom ui-mapzoom_out ui-touch" aria-label="缩小" @click=${() => map.zoomOut()}>
    <img src=${picture("images/mapcontrol/zoomOut.png")} width="18" height="6" alt="" />
  </button>`;
