// The self-service terminals of an area, for a page that embeds this one.
import { html } from "lit-html";
import { picture } from "../mobile/client/resources/picture";
import { readTerminals } from "../mobile/shared/terminals";
import { getPoint } from "../platform/map/geocoder";
import { Marker } from "../platform/map/Marker";
import { edition } from "../settings.json";
import { addMarker, findLent, hideNotice, openMap, showNotice } from "./core";

interface Lender {
  /** Calls back with the terminals in one text, and the name of the area to be shown. */
  loadMap(options: { callback: typeof show }): void;
}

const sample = [
  "1~云桥路718号~云桥便民大厅~109.99778,30.00722",
  "2~东岭路1296号~市民广场自助厅~109.99959,30.00637",
  "3~滨江东路118号~滨江自助厅~110.00358,29.99649",
].join("@");

const icon = { url: picture("images/2.0/lsh/zhongduan.png"), size: [24, 30], anchor: [12, 30] } as const;

const lender = findLent<Lender>("myMap");
const map = openMap(lender !== undefined);
showNotice("地图加载中", { ms: 30_000, isLarge: true });
if (lender) lender.loadMap({ callback: show });
else show(sample, `${edition.cityName}云桥区`);

async function show(terminals: string, searchArea: string) {
  map.clearOverlays();
  for (const { name, address, point } of readTerminals(terminals)) {
    const content = html`<div>名称：${name}<br />地址：${address}</div>`;
    addMarker(map, new Marker(point, icon, name), content);
  }
  const middle = await getPoint(searchArea, edition.cityName);
  if (middle) map.centerAndZoom(middle, 14);
  hideNotice();
}
