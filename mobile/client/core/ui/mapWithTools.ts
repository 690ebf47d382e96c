import { html, nothing } from "lit-html";
import type { CityMap } from "../MapApi";
import type { GeolocationControl } from "./GeolocationControl";
import type { MapPanel } from "./MapPanel";
import * as NavigationZoomControls from "./NavigationZoomControls";

/** The whole of a map's screen: the panel and, as soon as its map is there, the buttons and what else lies over it. */
export const mapWithTools = (
  panel: MapPanel,
  map: CityMap | undefined,
  locateButton?: GeolocationControl,
  over: unknown = nothing,
) => html`
  <div class="ui-map">
    ${panel.element}
    ${map ? html`${over}<div class="ui-maptools">${locateButton?.element ?? nothing}${NavigationZoomControls.template(map)}</div>` : nothing}
  </div>`;
