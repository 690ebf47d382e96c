import { expect, test } from "vitest";
import { findExpired, takePosition } from "./parkingReport";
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

test("the position of the last photo stays while there are three", () => {
  const [first, second, third] = [at("10:00:00"), at("10:01:00"), at("10:02:00")];
  const report = { photos: [first, second, undefined], plate: "", kind: "" } as Parameters<typeof takePosition>[0];
  const stand = (latitude: number) => {
    takePosition(report, { latitude, longitude: 110, accuracy: 5 } as Parameters<typeof takePosition>[1]);
    return report.position?.latitude;
  };
  expect([stand(1), stand(2)]).toEqual([1, 2]);
  report.photos = [first, second, third];
  expect(stand(3)).toBe(2);
  report.photos = [first, undefined, third];
  expect(stand(4)).toBe(4);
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
