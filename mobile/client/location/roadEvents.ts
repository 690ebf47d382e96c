// Events on the road: what the server publishes, and what the user himself has reported.
import { UploadType } from "../../shared/_enum/UploadType";
import type { AllRoadInfo } from "../../shared/model/AllRoadInfo";
import { MyEventPointReleaseInfo } from "../../shared/model/cb/MyEventPointReleaseInfo";
import type { EventPointComment } from "../../shared/model/EventPointComment";
import type { Point } from "../core/MapApi";
import * as MyFactoryImpl from "../core/MyFactoryImpl";
import { EventType } from "./EventType";

export type RoadEvent = NonNullable<NonNullable<AllRoadInfo["events"]>[number]>;

/** The event whose comments are shown, with those that are known already. */
export const commentedEvent = MyFactoryImpl.slot<{ event: RoadEvent; comments: EventPointComment[] }>("commentedEvent");

/** Name and icon of an event's kind. The user's own reports have icons of another colour. */
export function kindOf(event: RoadEvent) {
  const own = event instanceof MyEventPointReleaseInfo ? UploadType.getByCode(event.type) : undefined;
  return own ? { name: own.name, icon: own.own } : EventType.byCode(event.type);
}

/** Where it is, if anybody knows. */
export function pointOf(event: RoadEvent): Point | undefined {
  const { lng, lat } = event.getBMapPoint() ?? (event as Partial<MyEventPointReleaseInfo>);
  return lng && lat ? { lng, lat } : undefined;
}
