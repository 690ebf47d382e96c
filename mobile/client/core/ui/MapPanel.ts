import "../../resources/kit/map.css";
import { nothing, render } from "lit-html";
import * as MapApi from "../MapApi";
import { fetchFor } from "./fetchFor";
import type { PhoneView } from "./PhoneView";

/** The part of a screen that shows a map. */
export class MapPanel {
  readonly element = document.createElement("div");

  constructor() {
    this.element.className = "ui-mapground";
  }

  /**
   * Answers the map once it has come, however late. When the user has left by then, there is no answer. The screen takes
   * its map with it.
   */
  async open(screen: PhoneView) {
    const draw = (panel: unknown) => render(panel, this.element);
    await fetchFor(screen, MapApi.load, draw);
    draw(nothing);
    const map = MapApi.newMap(this.element);
    screen.own(() => map.dispose());
    return map;
  }
}
