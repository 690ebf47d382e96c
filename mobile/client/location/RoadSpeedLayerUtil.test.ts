import { expect, test, vi } from "vitest";
import { Bounds } from "../../../platform/map/Bounds";
import { AllRoadInfo } from "../../shared/model/AllRoadInfo";
import { Address } from "../../shared/model/baidu/Address";
import type { CityMap } from "../core/MapApi";

const METRE = 1 / 111_195; // of latitude, in degrees
const area = { province: "Treskan省", city: "Varnholt市", district: "云桥区" };

vi.useFakeTimers();
const answers = vi.hoisted(() => ({
  areas: [] as unknown[] | undefined,
  roads: [] as unknown[] | undefined,
  asked: "",
}));
vi.mock("../core/rpc/answerOf", () => ({
  async answerOf(_: unknown, ...args: unknown[]) {
    const isForRoads = args.length === 2;
    answers.asked += isForRoads ? "roads " : "areas ";
    return isForRoads ? answers.roads : answers.areas;
  },
}));
vi.mock("./MyLocationInfo", () => ({ needRouteId: async () => {}, recording: { lineId: "1_20270101_0001" } }));
const { RoadSpeedLayerUtil, spreadSigns } = await import("./RoadSpeedLayerUtil");

test("the server is asked until it has answered, then after 100 m, and when the roads are out of date", async () => {
  const center = { lng: 110, lat: 30 };
  const bounds = new Bounds(center, center);
  const map = { on() {}, getZoom: () => 16, getCenter: () => ({ ...center }), getBounds: () => bounds };
  const layer = new RoadSpeedLayerUtil(map as unknown as CityMap);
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
