import "../../resources/kit/map.css";
import { html, nothing, render } from "lit-html";
import * as MapApi from "../MapApi";
import { networkFailurePanel } from "./FormatUtil";
import type { PhoneView } from "./PhoneView";

/** The part of a screen that shows a map. */
export class MapPanel {
  readonly element = document.createElement("div");

  constructor() {
    this.element.className = "ui-mapground";
  }

  /**
   * Answers the map once it has come. Without one, a notice stands in its place and there is no answer, nor is there
   * when the user has left meanwhile. The screen takes its map with it.
   */
  async open(screen: PhoneView) {
    let map: MapApi.CityMap | undefined;
    let isLeft = false;
    screen.own(() => {
      isLeft = true;
      map?.dispose();
    });
    if (!MapApi.isAvailable()) {
      render(
        html`<div class="ui-wait" role="status" aria-label="努力加载中..."><i class="load2"></i></div>`,
        this.element,
      );
    }
    const isThere = await MapApi.load();
    if (isLeft) return;
    render(isThere ? nothing : networkFailurePanel(undefined, "网络不给力,稍后再试试吧!"), this.element);
    if (isThere) map = MapApi.newMap(this.element);
    return map;
  }
}
