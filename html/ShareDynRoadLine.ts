// A trip that somebody shares, for all who have its link.
import { OverlayLayer } from "../mobile/client/core/OverlayLayer";
import { newHeadingOverlay, toOverlays } from "../mobile/client/location/LocationUtil";
import { type PictureName, picture } from "../mobile/client/resources/picture";
import type { LngLat } from "../mobile/shared/roadDrawing";
import { bearing, distance } from "../mobile/shared/SharedUtil";
import { type SharedTrip, unpackTrip } from "../mobile/shared/sharedTrip";
import { newPictureOverlay, newTimeLabelOverlay } from "../platform/map/marks";
import type { Overlay } from "../platform/map/Overlay";
import { findLent, hideNotice, openMap, showNotice } from "./core";

const PATIENCE = 30_000; // milliseconds
const OFTEN = 10_000;
const SELDOM = 60_000;
const QUICK = 400; // an answer that comes sooner needs no notice
const NEAR = 50; // metres within which a car may only seem to move

/** By the code of their kind. */
const kinds: Record<string, [icon: PictureName, title: string]> = {
  0: ["images/2.0/lsh/shigongA.png", "施工"],
  1: ["images/xclk/gzh.png", "管制"],
  2: ["images/2.0/lsh/shiguA.png", "事故"],
  3: ["images/2.0/lsh/yongduA.png", "拥堵"],
  4: ["images/2.0/lsh/weitingA.png", "违停"],
  5: ["images/xclk/xianxing.png", "限行"],
  6: ["images/xclk/tufa01.png", "突发"],
};

/** As it stands in the link, with what a messenger has hung on it: the server knows what belongs to it. */
const [, linename = ""] = location.href.replace(/^[^?]*/, "").split("=");

const map = openMap(findLent("myMap") !== undefined);
const overlays = new OverlayLayer(map);
map.centerAndZoom(map.getCenter(), 17);

let isLoaded = false;
let isAsking = false;
let isShown = false;
/** Nobody shares a trip of this name: that stands there until one does. */
let isUnknown = false;
let period = OFTEN;
let timer: ReturnType<typeof setInterval> | undefined;

showNotice("地图加载中", { ms: PATIENCE });
// The first answer is on its way while the map loads, so that it loads where the car is
refresh();
const stopWaiting = map.on("tilesloaded", () => {
  stopWaiting();
  isLoaded = true;
  if (isAsking) tellRefresh();
  else if (!isUnknown) hideNotice();
  timer = setInterval(refresh, period);
});

// Who comes back to the page sees where the car is now
document.addEventListener("visibilitychange", () => {
  if (isLoaded && !document.hidden) refresh();
});

function tellRefresh() {
  if (isLoaded) showNotice("路线刷新中", { ms: PATIENCE });
}

/** Brings the picture up to date. Where no answer comes, the old one stays, and the next turn asks again. */
async function refresh() {
  if (isAsking) return;
  isAsking = true;
  const slow = setTimeout(tellRefresh, QUICK);
  try {
    const signal = AbortSignal.timeout(PATIENCE);
    const answer = await fetch(`road/sharedynroadline?linename=${linename}`, { cache: "no-store", signal });
    const trip = answer.ok ? unpackTrip(await answer.text()) : undefined;
    if (trip) show(trip);
    // Any other answer says nothing of the trip
    if (answer.ok || answer.status === 404) isUnknown = !answer.ok;
  } catch {
    // What stood there before still holds
  }
  if (isUnknown) showNotice("没有找到这个行程");
  else if (isLoaded) hideNotice();
  clearTimeout(slow);
  isAsking = false;
}

function show(trip: SharedTrip) {
  const { place } = trip;
  if (place && !isShown) map.setCenter(place);
  else if (place && !map.isHeld) map.panTo(place);
  isShown = true;
  overlays.replace([...toOverlays(trip, { minZoom: -1, marksFrom: -1, weight: 5, opacity: 0.9 }), ...marksOf(trip)]);
  if (!trip.isOlder || period === SELDOM) return;
  period = SELDOM;
  if (!timer) return;
  clearInterval(timer);
  timer = setInterval(refresh, period);
}

/** Flags, events, times and the car. What is the same in the next picture keeps its name, and so its place. */
function marksOf({ lines, signs, ends, events, place, hasEnded, times }: SharedTrip) {
  const mark = (kind: string, point: LngLat, create: () => Overlay) => ({
    name: JSON.stringify([kind, point]),
    minZoom: -1,
    create,
  });
  const flag = (icon: PictureName, title: string, point: LngLat) =>
    mark(title, point, () =>
      newPictureOverlay(point, { url: picture(icon), size: [28, 28], anchor: [12, 30] }, title, 2),
    );
  const isBlank = !lines.length && !signs.length && !ends && !events.length;
  const start = ends?.[0] ?? (isBlank ? place : undefined);
  return [
    ...(start ? [flag("images/xclk/qi.png", "起点", start)] : []),
    ...(ends && hasEnded ? [flag("images/xclk/zhong.png", "终点", ends[1])] : []),
    ...events.flatMap(({ point, code }) => {
      const [icon, title] = kinds[code] ?? [];
      if (!icon || !title) return [];
      const look = { url: picture(icon), size: [33, 35], anchor: [28, 35] } as const;
      return mark(title, point, () => newPictureOverlay(point, look, title, 3));
    }),
    ...times.map(({ point, text }) => mark(text, point, () => newTimeLabelOverlay(point, text))),
    ...(place && hasEnded === false
      ? [mark(`car ${headingOf(lines)}`, place, () => newHeadingOverlay(place, headingOf(lines), "现在的位置"))]
      : []),
  ];
}

/** Where the car last drove to: now it may stand at a red light. */
function headingOf(lines: SharedTrip["lines"]) {
  const path = lines.flatMap(({ path }) => path);
  const to = path.at(-1);
  const from = to && path.findLast(({ lng, lat }) => distance(lng, lat, to.lng, to.lat) > NEAR);
  return from ? bearing(from.lng, from.lat, to.lng, to.lat) : 0;
}
