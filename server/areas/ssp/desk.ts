/*
 * Lets the desk decide parking reports and shows it those still waiting, with the ids of their
 * photos. Both switches end in `decide`, where a reason alone makes the difference between
 * refusing and accepting.
 */
import { desk } from "../../area";
import { send } from "../../messages";
import { decide, latestReports, receivedNotice } from "./reports";

export default desk({
  news: {
    pwt_close({ world, user }) {
      const [newest] = latestReports(world);
      if (newest) send(world, user, receivedNotice(newest));
    },
  },
  switches: {
    acceptReport: ({ world }, { id }: { id: number }) => decide(world, id),
    // An empty reason would count as acceptance in `decide`; the panel doesn't send one.
    refuseReport: ({ world }, { id, reason }: { id: number; reason: string }) => decide(world, id, reason),
  },
  state: {
    /** Those that wait for an officer. */
    parkingReports: ({ world }) =>
      latestReports(world)
        .filter(({ state }) => state === "waiting")
        .map(({ id, plate, road, time, photos }) => ({ id, plate, road, time, photos: photos.map(({ id }) => id) })),
  },
});
