// The city's map and nothing else, at the place that the address names.
import "../mobile/client/resources/tokens.css";
import { CityMap } from "../platform/map/CityMap";

const [lng = 0, lat = 0] = location.search.slice(1).split(",").map(Number);
const element = document.createElement("div");
element.style.cssText = "position: fixed; inset: 0";
document.body.append(element);
const map = new CityMap(element, { lng, lat });
map.centerAndZoom({ lng, lat }, 17);
map.on("tilesloaded", () => {
  document.title = "ready";
});
