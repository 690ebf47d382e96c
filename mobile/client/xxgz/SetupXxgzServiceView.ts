import { nothing } from "lit-html";
import * as LocalRecordStore from "../core/LocalRecordStore";
import * as MySession from "../core/MySession";
import * as NewItemsEvent from "../core/NewItemsEvent";
import { fetchNewItems } from "../core/ui/serviceCons/fetchNewItems";
import { ServiceConsultingView } from "../core/ui/serviceCons/ServiceConsultingView";
import { bubble } from "../core/ui/serviceCons/timeLine";
import * as DateUtil from "../core/util/DateUtil";
import { toDate } from "../core/util/serverTimes";
import { LimitRemindInfo } from "./LimitRemindInfo";
import { updateRestriction } from "./ownRestriction";

const service = "xxgz_close";

/** What is restricted or closed, today for the user's own vehicle, and what was asked about it. */
export class SetupXxgzServiceView extends ServiceConsultingView {
  constructor() {
    super({
      service,
      loadOwnItems: loadReminder,
      fetchesAgain: () => !loadReminder().length,
      fetch(end) {
        updateRestriction().then(() => NewItemsEvent.fire(service));
        fetchNewItems(service, end);
      },
      empty: () => nothing,
    });
  }
}

function loadReminder() {
  const key = { city: MySession.getCurrentCity(), userId: String(MySession.getUserId()) };
  const { info, queryDate, showDate, lastModified } = LocalRecordStore.load(LimitRemindInfo, key) ?? {};
  const now = new Date();
  const isToday =
    (lastModified && DateUtil.isSameDay(lastModified, now)) || queryDate === DateUtil.format("yyyy-MM-dd", now);
  // A plate without a digit has no line
  return info && isToday ? [bubble("restriction", toDate(showDate), info)] : [];
}
