import { expect, test } from "vitest";
import { LinePoint } from "../LinePoint";
import { MyEventPointInfo } from "./MyEventPointInfo";
import { MyRoadLineInfo } from "./MyRoadLineInfo";

const point = LinePoint.of({
  lastModified: new Date(1400000000000),
  timestamp: new Date(1400000000001),
  latitude: 30,
  longitude: 110.53,
  accuracy: 1e-7,
});

test("points and events are packed and come back", () => {
  const route = new MyRoadLineInfo();
  route.setPointList([point, LinePoint.of({ speed: 12.5 })]);
  route.setEventList([MyEventPointInfo.of({ type: 3, lat: 1.5, lng: 2.25 })]);
  expect(route.packedPoints).toBe(
    "lastModified:1400000000000,timestamp:1400000000001,latitude:30,longitude:110.53,speed:null,accuracy:1e-7,heading:null,altitude:null" +
      "#lastModified:null,timestamp:null,latitude:null,longitude:null,speed:12.5,accuracy:null,heading:null,altitude:null",
  );
  expect(route.packedEvents).toBe("lastModified:null,type:3,lat:1.5,lng:2.25");

  const back = MyRoadLineInfo.of({ packedPoints: route.packedPoints, packedEvents: route.packedEvents });
  back.unpack();
  expect([back.linePoints, back.attachedEvents]).toEqual([route.linePoints, route.attachedEvents]);
});

test("an empty list leaves the packed text as it is", () => {
  const route = MyRoadLineInfo.of({ packedPoints: "latitude:1" });
  route.setPointList([]);
  expect(route.packedPoints).toBe("latitude:1");
});

test.each([
  [null, null],
  ["", []],
  ["latitude:1##", [{ latitude: 1 }]],
  ["latitude:1##speed:2", [{ latitude: 1 }, {}, { speed: 2 }]],
  ["latitude,altitudeAccuracy:3,unknown:4,speed:null", [{}]],
])("unpacking %j", (packedPoints, points) => {
  const route = MyRoadLineInfo.of({ packedPoints });
  route.unpackPointList();
  expect(route.linePoints).toEqual(points?.map((values) => LinePoint.of(values)) ?? null);
});

test.each(["latitude:north", "latitude:"])("%j is refused", (packedPoints) => {
  expect(() => MyRoadLineInfo.of({ packedPoints }).unpackPointList()).toThrow(RangeError);
});
