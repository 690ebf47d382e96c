/*
 * Gives each account the messages that its first parking reports would have brought, dated back to
 * the time of each report, and then marks them as read. A report that still waits has only the
 * receipt; a decided one has the outcome too.
 */
import { ReadStatus } from "../../../mobile/shared/model/ReadStatus";
import { accountsOf } from "../../accounts";
import { firstDay } from "../../area";
import { fromTimeText, toTimeText } from "../../cityTime";
import { send, setReadStatus } from "../../messages";
import { outcomeNotice, ownReports, receivedNotice } from "./reports";

const hour = 60 * 60 * 1000;

/** Whoever has reported a car has heard what became of it, and has read that. */
export default firstDay("parking report notices", (world) => {
  for (const { user } of accountsOf(world).values()) {
    // ownReports puts the newest first, so it is turned round to send the oldest first.
    const messages = ownReports(world, user)
      .toReversed()
      .flatMap((report) => {
        // 0.1 hours are six minutes: a report of 08:00:00 is received at 08:06:00 and answered 20
        // hours after it, at 04:00:00 the next day.
        const later = (hours: number) => toTimeText(+fromTimeText(report.time) + hours * hour);
        const received = send(world, user, receivedNotice(report), later(0.1));
        return report.state === "waiting"
          ? [received]
          : [received, send(world, user, outcomeNotice(report), later(20))];
      });
    const ids = messages.map((message) => String(message?.pushId));
    setReadStatus(world, user, ids, ReadStatus.已读);
  }
});
