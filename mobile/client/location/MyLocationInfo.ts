// Where the phone is, for everyone in the app; the drive that is being recorded, and the trip that is being shared.
import type { MyEventPointInfo } from "../../shared/model/cb/MyEventPointInfo";
import { recording } from "./routeRecording";
import { sharing } from "./tripSharing";

export * from "./position";
export * from "./routeRecording";
export * from "./tripSharing";

/** Notes what the user reports on his way. */
export function addRouteEvent(event: MyEventPointInfo) {
  recording?.addEvent(event);
  sharing?.addEvent(event);
}
