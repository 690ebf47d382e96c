import { expect, test } from "vitest";
import type { TimeLineItem } from "../core/ui/serviceCons/timeLine";
import { findTimed } from "./feedItems";

const toItem = (id: string): TimeLineItem => ({ id, time: new Date(`2024-05-17T${id}`), draw: () => id });

test.each([
  ["10:00:00", "10:00:00"],
  ["09:00:00 10:00:00 10:00:59", "09:00:00 10:00:59"],
  ["09:00:00 10:00:00 10:01:00", "09:00:00 10:00:00 10:01:00"],
  ["09:00:00 10:00:00 10:00:30 10:05:00", "09:00:00 10:00:30 10:05:00"],
])("of %s in the feed show their time: %s", (items, shown) => {
  expect([...findTimed(items.split(" ").map(toItem))].map(({ id }) => id).join(" ")).toBe(shown);
});
