// The city's map on a page of its own: bare, full of marks and lines, or with the roads of the rush hour and a long drive.
import "../mobile/client/resources/tokens.css";
import { OverlayLayer } from "../mobile/client/core/OverlayLayer";
import { DriveLayer } from "../mobile/client/location/DriveLayer";
import { toOverlays } from "../mobile/client/location/LocationUtil";
import { LinePoint } from "../mobile/shared/model/LinePoint";
import { unpackRoad } from "../mobile/shared/roadDrawing";
import { CityMap } from "../platform/map/CityMap";
import { city } from "../platform/map/city/city";
import { inMetres, placeAt } from "../platform/map/city/geometry";
import { speeds } from "../platform/map/city/speeds";
import { Marker } from "../platform/map/Marker";
import { Polyline } from "../platform/map/Polyline";
import { findRoads } from "../server/areas/location/findRoads";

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
if (location.search === "?roads") {
  map.centerAndZoom(center, 16);
  const roads = [...findRoads(8).values()].flat().flatMap((road) => toOverlays(unpackRoad(road), { minZoom: 15 }));
  new OverlayLayer(map).replace(roads);
  const drive = driveForTwoHours();
  const layer = new DriveLayer(map);
  layer.draw(drive.slice(0, -50));
  // Two new points every 5 s
  let driven = drive.length - 50;
  setInterval(() => {
    driven += 2;
    layer.draw(drive.slice(0, driven));
  }, 5000);
}
map.on("tilesloaded", () => {
  document.title = "ready";
});

/** A point every 2 s, up and down the streets around the middle of the city. */
function driveForTwoHours() {
  const near = city.streets.filter(
    ({ kind, line }) =>
      kind !== "lane" && line.some(([lng, lat]) => Math.hypot(lng - center.lng, lat - center.lat) < 0.01),
  );
  const points: LinePoint[] = [];
  for (let i = 0; points.length < 3600; i++) {
    const { line = [] } = near[i % near.length] ?? {};
    const { length } = inMetres(line);
    for (let along = 0; along < length && points.length < 3600; along += 12 + (i % 4) * 4) {
      const [longitude, latitude] = placeAt(line, along, 7).position;
      points.push(LinePoint.of({ longitude, latitude, timestamp: new Date(points.length * 2000) }));
    }
  }
  return points;
}
