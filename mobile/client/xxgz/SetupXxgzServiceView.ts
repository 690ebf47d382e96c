import { nothing } from "lit-html";
import * as LocalRecordStore from "../core/LocalRecordStore";
import * as MySession from "../core/MySession";
import { ServiceConsultingView } from "../core/ui/serviceCons/ServiceConsultingView";
import { bubble } from "../core/ui/serviceCons/timeLine";
import * as DateUtil from "../core/util/DateUtil";
import { toDate } from "../core/util/serverTimes";
import { LimitRemindInfo } from "./LimitRemindInfo";

/** What is restricted or closed, today for the user's own vehicle, and what was asked about it. */
export class SetupXxgzServiceView extends ServiceConsultingView {
  constructor() {
    super({ service: "xxgz_close", loadOwnItems: loadReminder, empty: () => nothing });
  }
}

function loadReminder() {
  const key = { city: MySession.getCurrentCity(), userId: String(MySession.getUserId()) };
  const { info, queryDate, showDate, lastModified } = LocalRecordStore.load(LimitRemindInfo, key) ?? {};
  const now = new Date();
  const isToday =
    (lastModified && DateUtil.isSameDay(lastModified, now)) || queryDate === DateUtil.format("yyyy-MM-dd", now);
  // A plate without a digit has no line
  return info && isToday ? [bubble(`restriction ${queryDate}`, toDate(showDate), info)] : [];
}
