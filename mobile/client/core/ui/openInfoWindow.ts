import "../../resources/kit/map.css";
import { render } from "lit-html";
import { elapsed } from "../../../../platform/elapsed";
import { type CityMap, type Marker, Overlay } from "../MapApi";

const GAP = 12; // pixels between the window and the mark

/**
 * Shows something above a mark until the user taps elsewhere; what opens by itself can stand for some milliseconds first.
 * A loose window points at nothing. Answers how to hide it.
 */
export function openInfoWindow(map: CityMap, marker: Marker, content: unknown, { atLeast = 0, isLoose = false } = {}) {
  const element = document.createElement("div");
  element.className = `ui-infowindow ${isLoose ? "ui-infowindow_loose" : ""}`;
  element.role = "status";
  render(content, element);
  const { size, anchor = [0, size[1] / 2] } = marker.getIcon();
  const window = new Overlay(marker.getPosition(), element, { anchor: [0, anchor[1] + GAP], zIndex: 10 });
  map.addOverlay(window);
  const opened = elapsed();

  const hide = () => {
    map.removeOverlay(window);
    document.removeEventListener("pointerdown", onTap, true);
  };
  const onTap = ({ target }: Event) => {
    if (!element.contains(target as Node) && elapsed() - opened >= atLeast) hide();
  };
  document.addEventListener("pointerdown", onTap, true);
  return hide;
}
