import { EtcType } from "../../shared/_enum/EtcType";
import { RemindEnum } from "../../shared/_enum/RemindEnum";
import { ReadStatus } from "../../shared/model/ReadStatus";
import { UPushMessage } from "../../shared/model/UPushMessage";
import * as LocalRecordStore from "../core/LocalRecordStore";
import { MyAsyncCallback, reportFailure } from "../core/MyAsyncCallback";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import { isAdviseReply } from "../core/PushMsgUtil";
import { waitingRows } from "../core/ui/PagedList";
import { noDataPanel } from "../core/ui/placeholders";
import { fetchNewItems, markRead } from "../core/ui/serviceCons/fetchNewItems";
import { ServiceConsultingView } from "../core/ui/serviceCons/ServiceConsultingView";
import { notice, type TimeLineItem } from "../core/ui/serviceCons/timeLine";
import * as DateUtil from "../core/util/DateUtil";
import { toDate } from "../core/util/serverTimes";
import { EtcBean, LocalETCInfos } from "./LocalETCInfos";

const service = "etc_close";

const load = () => LocalRecordStore.load(LocalETCInfos, String(MySession.getUserId()))?.list ?? [];

const idOf = ({ createTime, pushMsg }: EtcBean) => `toll notice ${Number(createTime)} ${pushMsg}`;

const byTime = (items: readonly EtcBean[]) =>
  items.toSorted((one, other) => Number(one.createTime) - Number(other.createTime));

/** What the toll office and the user have told each other, without the service's news. It keeps notices of its own. */
export class SetupEtcVecListView extends ServiceConsultingView {
  private isAsking = false;

  constructor() {
    super({
      service,
      showsNotices: false,
      showsNews: false,
      loadOwnItems,
      findTimed,
      empty: () => (this.isAsking ? waitingRows() : noDataPanel("暂未有相关信息")),
      fetch: (end) => {
        this.isAsking = true;
        fetchNotices(() => {
          this.isAsking = false;
          end();
        });
      },
      fetchesAgain: () => true,
      keepsItems: () => false,
      offlineText: "网络连接不给力",
    });
  }
}

const loadOwnItems = () =>
  load().map((item) => {
    const { createTime, pushMsg } = item;
    const pushTime = createTime && DateUtil.format("yyyy-MM-dd HH:mm:ss", createTime);
    const message = UPushMessage.of({ pushTime, titleTemplate: "ETC缴纳", contentTemplate: pushMsg });
    return { ...notice(message), id: idOf(item) };
  });

/** Whatever comes within a minute stands below one time, a notice too. */
function findTimed(items: readonly TimeLineItem[]) {
  const isTimed = ({ time }: TimeLineItem, at: number) => {
    const before = items[at - 1]?.time;
    return !time || !before || time.getTime() - before.getTime() >= 60_000;
  };
  return new Set(items.filter(isTimed));
}

/** Notices first, then all else. */
function fetchNotices(end: () => void) {
  const take = (messages: UPushMessage[] | null) => {
    const notices = (messages ?? []).filter((message) => !isAdviseReply(message));
    store(notices);
    markRead(notices);
    fetchNewItems(service, end);
  };
  const fail = (failure: unknown) => {
    end();
    reportFailure(failure);
  };
  const group = RemindEnum.getByService(service)?.pushGroup ?? null;
  // From further back than the newest: what couldn't be marked as read comes again, and is known
  const since = byTime(load())[1]?.createTime ?? null;
  MyRPC.getUserRemoteService().getPushMessage(-1, -1, ReadStatus.未读, group, since, new MyAsyncCallback(take, fail));
}

function store(notices: readonly UPushMessage[]) {
  const known = load();
  const items = notices.map(({ contentTemplate, pushTime }) =>
    EtcBean.of({ type: EtcType.ETC缴纳, pushMsg: contentTemplate, createTime: toDate(pushTime) }),
  );
  const all = new Map([...known, ...items].map((item) => [idOf(item), item]));
  if (all.size > known.length)
    LocalRecordStore.save(LocalETCInfos, LocalETCInfos.of({ list: [...all.values()] }), String(MySession.getUserId()));
}
