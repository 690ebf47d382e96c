// Addresses of points, and points of addresses. Where there is none, or no answer comes in time, the answer is empty.
import { inTime } from "../inTime";
import type { Point } from "./Point";
import { ask } from "./service";

const PATIENCE = 5000;
const nothing = () => undefined;

export const getLocation = (point: Point) => inTime(ask("findAddress", point), PATIENCE).catch(nothing);

/** Looks an address up within a city. */
export const getPoint = (address: string, city: string) =>
  inTime(ask("findPoint", address, city), PATIENCE).catch(nothing);
