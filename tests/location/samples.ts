import type * as roadEvents from "../../mobile/client/location/roadEvents";
import { EventPointReleaseInfo } from "../../mobile/shared/model/EventPointReleaseInfo";
import type { Samples } from "../openSample";

/** An event that nobody has said anything about. */
const event = EventPointReleaseInfo.of({
  eventId: "0",
  type: 3,
  eventName: "云桥路茶亭街口",
  eventContent: "由南向北缓行",
  startTime: new Date(),
});

export const samples: Samples<typeof roadEvents> = {
  SetupStatusTucaoView: { commentedEvent: { event, comments: [] } },
};
