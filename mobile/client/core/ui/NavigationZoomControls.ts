import "../../resources/kit/map.css";
import { html } from "lit-html";
import { picture } from "../../resources/picture";
import type { CityMap } from "../MapApi";

/** The two buttons that zoom a map, for its `ui-maptools`. */
export const template = (map: Pick<CityMap, "zoomIn" | "zoomOut">) => html`
  <div>
    <button type="button" aria-label="放大" @click=${() => map.zoomIn()}>
      <img src=${picture("images/mapcontrol/zoomIn.png")} width="24" height="24" alt="" />
    </button>
    <button type="button" aria-label="缩小" @click=${() => map.zoomOut()}>
      <img src=${picture("images/mapcontrol/zoomOut.png")} width="24" height="24" alt="" />
    </button>
  </div>`;
