// The city's map on a page of its own, bare or full of marks and lines.
import "../mobile/client/resources/tokens.css";
import { CityMap } from "../platform/map/CityMap";
import { speeds } from "../platform/map/city/speeds";
import { Marker } from "../platform/map/Marker";
import { Polyline } from "../platform/map/Polyline";

const center = { lng: 110, lat: 30 };
const icon = { url: "images/2.0/lsh/zhongduan.svg", size: [24, 30], anchor: [12, 30] } as const;
const colors = ["#e50000", "#ff325e", "#ffb700", "#a5d581"];

const element = document.createElement("div");
element.style.cssText = "position: fixed; inset: 0";
document.body.append(element);
const map = new CityMap(element, center);
map.centerAndZoom(center, 15);
if (location.search === "?full") {
  for (let i = 0; i < 500; i++) {
    const point = { lng: center.lng + ((i % 25) - 12) * 0.0012, lat: center.lat + (Math.floor(i / 25) - 10) * 0.0018 };
    map.addOverlay(new Marker(point, icon, `${i}`));
  }
  const farness = ([lng, lat]: number[] = []) => Math.hypot(Number(lng) - center.lng, Number(lat) - center.lat);
  const near = speeds(8).toSorted((a, b) => farness(a.line[0]) - farness(b.line[0]));
  for (const [i, { line }] of near.slice(0, 300).entries())
    map.addOverlay(
      new Polyline(
        line.map(([lng, lat]) => ({ lng, lat })),
        { color: String(colors[i % 4]) },
      ),
    );
}
map.on("tilesloaded", () => {
  document.title = "ready";
});
