import type * as drives from "../../mobile/client/location/drives";
import type * as roadEvents from "../../mobile/client/location/roadEvents";
import { MyRoadLineInfo } from "../../mobile/shared/model/cb/MyRoadLineInfo";
import { EventPointReleaseInfo } from "../../mobile/shared/model/EventPointReleaseInfo";
import { LinePoint } from "../../mobile/shared/model/LinePoint";
import type { Samples } from "../openSample";

/** An event that nobody has said anything about. */
const event = EventPointReleaseInfo.of({
  eventId: "0",
  type: 3,
  eventName: "云桥路茶亭街口",
  eventContent: "由南向北缓行",
  startTime: new Date(),
});

/** Down a street within a minute. */
const drive = MyRoadLineInfo.of({
  startStreet: "书院路",
  endStreet: "滨江东路",
  distance: "560",
  linePoints: [0, 1].map((minute) =>
    LinePoint.of({ longitude: 110.01, latitude: 30.01 - minute / 200, timestamp: new Date(minute * 60_000) }),
  ),
});

export const samples: Samples<typeof roadEvents & typeof drives> = {
  SetupRoadLineDetailView: { openedDrive: { drive } },
  SetupStatusTucaoView: { commentedEvent: { event, comments: [] } },
};
