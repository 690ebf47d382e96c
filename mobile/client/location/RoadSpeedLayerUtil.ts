import type { AllRoadInfo } from "../../shared/model/AllRoadInfo";
import type { Address } from "../../shared/model/baidu/Address";
import { BMapPoint } from "../../shared/model/cb/BMapPoint";
import { type RoadDrawing, unpackRoad } from "../../shared/roadDrawing";
import * as MapApi from "../core/MapApi";
import * as MyRPC from "../core/MyRPC";
import { type NamedOverlay, OverlayLayer } from "../core/OverlayLayer";
import { answerOf } from "../core/rpc/answerOf";
import type { PhoneView } from "../core/ui/PhoneView";
import { picture } from "../resources/picture";
import { EventType } from "./EventType";
import { toOverlays } from "./LocationUtil";
import * as RoadSpeedDB from "./RoadSpeedDB";
import type { RoadEvent } from "./roadEvents";

const LOOK_EVERY = 5000; // milliseconds
const WAY = 100; // metres that the map has to move before the server is asked where it is now
const MIN_ZOOM = { events: 12, lines: 15 };
const SIGNS = 100; // at most
const SIGN_GAP = 300; // metres, at least

/** The roads around the middle of a map, in the colours of their speeds, and the events on them. */
export class RoadSpeedLayerUtil {
  /** Events of all users that stand on the map. */
  currentEvents: RoadEvent[] = [];
  /** Hears when the mark of an event is tapped. */
  onEventTap: (mark: MapApi.Marker, event: RoadEvent) => void = () => {};
  private readonly map: MapApi.CityMap;
  private readonly overlays: OverlayLayer;
  private areas: AllRoadInfo[] = [];
  /** The middle of the map when the server last answered everything. */
  private answeredFor: MapApi.Point | undefined;
  private isLooking = false;
  private isStopped = false;

  constructor(map: MapApi.CityMap) {
    this.map = map;
    this.overlays = new OverlayLayer(map);
  }

  /** Looks at the roads now, and then as long as the screen is there. Before its first picture a map has no size. */
  start(screen: PhoneView) {
    screen.every(LOOK_EVERY, () => this.look());
    screen.own(() => {
      this.isStopped = true;
    });
    this.look();
  }

  /** Asks for the roads in view unless they are known. Where no answer comes, the next look asks again. */
  async look() {
    if (this.isStopped || this.isLooking || this.map.getZoom() < MIN_ZOOM.events || !this.isDue()) return;
    this.isLooking = true;
    const middle = this.map.getCenter();
    const areas = await answerOf(MyRPC.getRoadRemoteService().getLocation, this.sampleViewport());
    if (areas !== undefined && !this.isStopped) {
      const named = (areas ?? []).filter((area) => area !== null);
      this.show(named, { keepsOthers: true });
      if (await RoadSpeedDB.load(named)) {
        // On a slow line he may be back by now where he was before
        this.show(named, { keepsOthers: !this.isNear(middle) });
        this.answeredFor = middle;
      }
    }
    this.isLooking = false;
  }

  private isDue() {
    return !this.answeredFor || !this.isNear(this.answeredFor) || this.areas.some(RoadSpeedDB.isExpired);
  }

  private isNear(point: MapApi.Point) {
    return MapApi.getDistance(point, this.map.getCenter()) < WAY;
  }

  /** The corners and the middle. */
  private sampleViewport() {
    const { northEast, southWest } = this.map.getBounds();
    return [
      northEast,
      southWest,
      { lng: northEast.lng, lat: southWest.lat },
      { lng: southWest.lng, lat: northEast.lat },
      this.map.getCenter(),
    ].map((point) => BMapPoint.of(point));
  }

  /** Shows what is known of the areas; what has run out stays until there is something newer. */
  private show(areas: Address[], { keepsOthers }: { keepsOthers: boolean }) {
    if (this.isStopped) return;
    const others = new Map(this.areas.map((roads) => [RoadSpeedDB.keyOf(roads), roads]));
    const next = areas.flatMap((area) => {
      const key = RoadSpeedDB.keyOf(area);
      const roads = RoadSpeedDB.get(area) ?? others.get(key) ?? [];
      others.delete(key);
      return roads;
    });
    if (keepsOthers) next.push(...others.values());
    if (next.length === this.areas.length && next.every((roads) => this.areas.includes(roads))) return;
    this.areas = next;
    const all = next.flatMap(({ roadlineinfos }) => roadlineinfos ?? []);
    const roads = all.flatMap((road) => (road ? unpackRoad(road) : []));
    const drawing: RoadDrawing = {
      lines: roads.flatMap(({ lines }) => lines),
      arrows: roads.flatMap(({ arrows }) => arrows),
      signs: spreadSigns(roads.flatMap(({ signs }) => signs)),
    };
    const events = next.flatMap(({ events }) => events ?? []).filter((event) => event !== null);
    this.currentEvents = events.filter(markOf);
    this.overlays.replace([
      ...toOverlays(drawing, { minZoom: MIN_ZOOM.lines, zIndex: 1 }),
      ...this.currentEvents.flatMap((event) => this.toOverlay(event) ?? []),
    ]);
  }

  /** The mark of one of the `currentEvents`. */
  findMark(event: RoadEvent) {
    return this.overlays.find(nameOf(event)) as MapApi.Marker | undefined;
  }

  private toOverlay(event: RoadEvent): NamedOverlay | undefined {
    const mark = markOf(event);
    if (!mark) return;
    const { point, title, icon } = mark;
    const create = () => {
      const marker = new MapApi.Marker(point, { url: picture(icon), size: [35, 35], anchor: [35, 35] }, title, 3);
      marker.onClick(() => this.onEventTap(marker, event));
      return marker;
    };
    return { name: nameOf(event), minZoom: MIN_ZOOM.events, create };
  }
}

const nameOf = ({ eventId, type, point }: RoadEvent) => `event ${eventId} ${type} ${point}`;

/** Where and how an event stands on the map, if it does. */
function markOf(event: RoadEvent) {
  const kind = EventType.byCode(event.type);
  const point = event.getBMapPoint();
  if (!kind?.isOnMap || !point || !Number.isFinite(point.lng + point.lat)) return;
  return { title: kind.name, icon: kind.icon, point };
}

/** As many signs as the map can bear, none close to another; the first ones win. */
export function spreadSigns(signs: RoadDrawing["signs"]) {
  const shown: RoadDrawing["signs"] = [];
  for (const sign of signs) {
    if (shown.length === SIGNS) break;
    if (shown.every(({ point }) => MapApi.getDistance(point, sign.point) >= SIGN_GAP)) shown.push(sign);
  }
  return shown;
}
