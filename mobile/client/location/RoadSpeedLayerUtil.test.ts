import { expect, test, vi } from "vitest";
import { Bounds } from "../../../platform/map/Bounds";
import { AllRoadInfo } from "../../shared/model/AllRoadInfo";
import { Address } from "../../shared/model/baidu/Address";
import { EventPointReleaseInfo } from "../../shared/model/EventPointReleaseInfo";
import type { CityMap } from "../core/MapApi";

const METRE = 1 / 111_195; // of latitude, in degrees
const area = { province: "Treskan省", city: "Varnholt市", district: "云桥区" };

vi.useFakeTimers();
const answers = vi.hoisted(() => ({
  areas: [] as unknown[] | undefined,
  roads: [] as unknown[] | undefined,
  asked: "",
  /** Comes before the roads. */
  meanwhile: () => {},
}));
vi.mock("../core/rpc/answerOf", () => ({
  async answerOf(_: unknown, ...args: unknown[]) {
    const isForRoads = args.length === 2;
    answers.asked += isForRoads ? "roads " : "areas ";
    if (isForRoads) answers.meanwhile();
    return isForRoads ? answers.roads : answers.areas;
  },
}));
vi.mock("../core/OverlayLayer", () => ({
  OverlayLayer: class {
    replace() {}
  },
}));
vi.mock("./MyLocationInfo", () => ({ needRouteId: async () => {}, recording: { lineId: "1_20270101_0001" } }));
const { RoadSpeedLayerUtil, spreadSigns } = await import("./RoadSpeedLayerUtil");

function openLayer() {
  const center = { lng: 110, lat: 30 };
  const bounds = new Bounds(center, center);
  const map = { on() {}, getZoom: () => 16, getCenter: () => ({ ...center }), getBounds: () => bounds };
  return { center, layer: new RoadSpeedLayerUtil(map as unknown as CityMap) };
}

test("the server is asked until it has answered, then after 100 m, and when the roads are out of date", async () => {
  const { center, layer } = openLayer();
  const look = async () => {
    answers.asked = "";
    await layer.look();
    return answers.asked.trim();
  };
  answers.areas = undefined;
  expect(await look()).toBe("areas");
  answers.areas = [Address.of(area)];
  answers.roads = undefined;
  expect(await look()).toBe("areas roads");
  answers.roads = [AllRoadInfo.of({ ...area, clientRoadLineTime: 5 })];
  expect(await look()).toBe("areas roads");
  expect(await look()).toBe("");
  center.lat += 99 * METRE;
  expect(await look()).toBe("");
  center.lat += 2 * METRE;
  expect(await look()).toBe("areas");
  vi.advanceTimersByTime(300_000);
  expect(await look()).toBe("");
  vi.advanceTimersByTime(1);
  expect(await look()).toBe("areas roads");
  // They came while the phone's clock was an hour fast
  vi.setSystemTime(Date.now() - 3_600_000);
  expect(await look()).toBe("areas roads");
  expect(await look()).toBe("");
});

test("what is on the map stays there until the server has answered for where he looks now", async () => {
  const { center, layer } = openLayer();
  const inDistrict = (district: string) => {
    const event = EventPointReleaseInfo.of({ eventId: district, type: 2, point: "0,0" });
    answers.areas = [Address.of({ ...area, district })];
    answers.roads = [AllRoadInfo.of({ ...area, district, events: [event] })];
  };
  const look = async () => {
    await layer.look();
    return layer.currentEvents.map(({ eventId }) => eventId).join();
  };
  inDistrict("A");
  expect(await look()).toBe("A");
  center.lat += 500 * METRE;
  inDistrict("B");
  answers.roads = undefined;
  expect(await look()).toBe("A");
  inDistrict("B");
  answers.meanwhile = () => {
    center.lat -= 500 * METRE;
  };
  expect(await look()).toBe("B,A");
  inDistrict("A");
  expect(await look()).toBe("A");
});

test.each([
  { count: 150, gap: 500, shown: 100 },
  { count: 2, gap: 299, shown: 1 },
  { count: 2, gap: 301, shown: 2 },
])("of $count signs with $gap m between them $shown are shown", ({ count, gap, shown }) => {
  const signs = Array.from({ length: count }, (_, i) => ({
    point: { lng: 110, lat: 30 + i * gap * METRE },
    text: "7",
    color: "#e50000",
  }));
  expect(spreadSigns(signs)).toHaveLength(shown);
});
