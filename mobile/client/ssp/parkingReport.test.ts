import { afterEach, beforeEach, describe, expect, test, vi } from "vitest";
import { elapsed } from "../../../platform/elapsed";
import { UUser } from "../../shared/model/UUser";
import { notePosition } from "../core/exactPosition";
import * as MySession from "../core/MySession";
import { findExpired, getReport, lacksPlace, notePlace } from "./parkingReport";
import { readState } from "./reportState";

const at = (time: string) => ({ jpeg: "", time: `2024-05-17 ${time}` });

test.each([
  ["10:05:00", []],
  ["10:05:01", [0]],
  ["10:08:01", [0, 1]],
  // Somebody has turned the server's clock back
  ["09:00:00", []],
])("with a photo at %s, those go that were taken more than five minutes before", (time, places) => {
  expect(findExpired([at("10:00:00"), at("10:03:00"), at(time)], at(time).time)).toEqual(places);
});

test("whose login is over finds his report again, also when he has opened the form as a guest", () => {
  const user = UUser.of({ userId: 1 });
  MySession.setUser(user);
  const report = getReport();
  MySession.setUser(undefined);
  expect(getReport()).not.toBe(report);
  MySession.setUser(user);
  expect(getReport()).toBe(report);
});

describe("where the car stands", () => {
  const photo = at("10:00:00");
  const two = [photo, photo, undefined];
  const three = [photo, photo, photo];
  const report = { photos: two, plate: "", kind: "" } as Parameters<typeof notePlace>[0];
  /** In hundreds of metres from the start. */
  const stand = (way: number, accuracy = 5, speed = 0) => {
    vi.advanceTimersByTime(20_000);
    const latitude = 30 + way * 0.001;
    const position = { latitude, longitude: 110, accuracy, speed, timestamp: Date.now() };
    notePosition(position as Parameters<typeof notePosition>[0]);
    notePlace(report);
    return report.position && Math.round((report.position.latitude - 30) * 1000);
  };
  beforeEach(() => void vi.useFakeTimers());
  afterEach(() => void vi.useRealTimers());

  test("is where the last photo was taken", () => {
    expect([stand(1), stand(2)]).toEqual([1, 2]);
    report.photos = three;
    expect(stand(3)).toBe(2);
    report.photos = two;
    expect(stand(4)).toBe(4);
  });

  test("can be found a little later, but not at home", () => {
    expect(stand(30, 1000)).toBeUndefined();
    Object.assign(report, { photos: three, photographed: elapsed() });
    expect([stand(30, 1000), stand(5)]).toEqual([undefined, 5]);
    Object.assign(report, { position: undefined, photographed: elapsed() - 50_000 });
    expect(lacksPlace(report)).toBe(false);
    expect(stand(6)).toBeUndefined();
    expect(lacksPlace(report)).toBe(true);
  });

  test("is not where the user stops on his way home", () => {
    Object.assign(report, { photos: three, position: undefined, photographed: elapsed() });
    expect([stand(7, 5, 8), stand(8)]).toEqual([undefined, undefined]);
    expect(lacksPlace(report)).toBe(true);
  });
});

test.each([
  [
    { type: "1", typename: "待审核" },
    { text: "待审核", chip: "ui-chip_warn" },
  ],
  [
    { type: "1", typename: "审核通过" },
    { text: "审核通过", chip: "ui-chip_ok" },
  ],
  [
    { type: "1", typename: "审核不通过，重拍" },
    { text: "审核不通过，重拍", chip: "ui-chip_error" },
  ],
  [
    { type: "3", typename: "不通过，车牌不清楚" },
    { text: "不通过", chip: "ui-chip_error", reason: "车牌不清楚" },
  ],
  [
    { type: "5", typename: "不通过，其他原因", offer: "有泊位" },
    { text: "不通过", chip: "ui-chip_error", reason: "有泊位" },
  ],
])("%o", (report, state) => {
  expect(readState({ offer: null, ...report })).toEqual(state);
});
