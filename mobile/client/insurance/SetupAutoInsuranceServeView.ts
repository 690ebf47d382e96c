import "./insurance.css";
import { html } from "lit-html";
import { IsClientApply } from "../../shared/_enum/IsClientApply";
import type { InsuranceStoreBean } from "../../shared/model/insurance/InsuranceStoreBean";
import type { InsureChat } from "../../shared/model/insurance/InsureChat";
import type { Insureuser } from "../../shared/model/insurance/Insureuser";
import { leaveIfNotLoggedIn, MyAsyncCallback, reportFailureUnlessOffline } from "../core/MyAsyncCallback";
import { slot } from "../core/MyFactoryImpl";
import * as MyPhoneHandlerManager from "../core/MyPhoneHandlerManager";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import * as NewItemsEvent from "../core/NewItemsEvent";
import { InsurancePlace } from "../core/places";
import * as UsageStats from "../core/UsageStats";
import { waitingRows } from "../core/ui/PagedList";
import { networkFailurePanel, noDataPanel } from "../core/ui/placeholders";
import { fetchNewItems } from "../core/ui/serviceCons/fetchNewItems";
import { ServiceConsultingView } from "../core/ui/serviceCons/ServiceConsultingView";
import * as Toast from "../core/ui/Toast";
import { needInsureUser } from "./boundManager";
import { findTimed, loadFeedItems } from "./feedItems";
import { chosenManager, leftQuotes, writer } from "./insuranceSlots";
import { loadLastInsureTime, storeInsuranceItems } from "./insuranceStore";

const service = "clbx_close";
const toManager = "客户经理";
const nearby = "附近";
const category = "门店服务";

/** Whose items stand there when the user opens one. The tile on the home page empties it, like the page itself. */
const broughtFor = slot<number | null | undefined>("broughtFor", "untilTile");

/** What the insurance manager sends: quotes and offers. Between them stand the user's questions to the service. */
export class SetupAutoInsuranceServeView extends ServiceConsultingView {
  /** The id of the manager whose items are there; null where the user has none, undefined before anybody knows. */
  private brought: number | null | undefined;
  private fetching: Promise<void> | undefined;
  private opensItem = false;

  constructor() {
    super({
      service,
      showsNews: false,
      // They don't stand there, but who has been here knows what they say
      showsNotices: false,
      readsNotices: true,
      loadOwnItems: () => loadFeedItems((place) => this.openItem(place)),
      findTimed,
      empty: () => this.whenEmpty(),
      fetch: (end) => this.fetch(end),
      // Whoever comes back from an item finds the page as he left it; from elsewhere, he finds what is new
      keepsItems: () => this.opensItem,
      shortcuts: [
        { name: toManager, place: "InsurancePlace:SetupInsuranceChatView", category, label: toManager },
        { name: nearby, place: "InsurancePlace:SetupManagerNearbyView", category, label: nearby },
      ],
      hasNew(shortcut) {
        const id = writer.get();
        if (id === undefined) return false;
        // Any other manager than his own stands near by
        return shortcut === (id === MySession.insureUser?.id ? toManager : nearby);
      },
      prepare(shortcut) {
        // The chat is with the manager whom the user has bound
        if (shortcut === toManager) chosenManager.take();
      },
      blankText: "提交内容不能为空",
      offlineText: "网络连接不给力",
    });
  }

  protected override getTitle() {
    return "车险服务";
  }

  override init() {
    this.brought = broughtFor.take();
    super.init();
    this.setRightTextButton("历史报价", () => this.openQuotes());
    const fetchMissing = () => {
      const { insureUser } = MySession;
      const isThere = insureUser !== undefined && this.brought === (insureUser?.id ?? null);
      if (!isThere) this.fetch(() => {});
    };
    this.own(MySession.insureUserChange.on(fetchMissing));
    const begin = () => {
      if (!MyPhoneHandlerManager.isOnline) return;
      fetchMissing();
      this.findWriter();
      this.timeLine?.update();
    };
    this.own(MyPhoneHandlerManager.addOnlineHandler(begin));
    begin();
  }

  private openItem(place: InsurancePlace) {
    this.opensItem = true;
    broughtFor.put(this.brought);
    this.goTo(place);
  }

  private whenEmpty() {
    if (MySession.insureUser === null) {
      const open = () => this.goTo(new InsurancePlace("SetupManagerNearbyView"));
      return noDataPanel(
        "亲，绑定客户经理后才能接收门店服务信息。",
        html`<button type="button" class="ui-button" @click=${open}>查看附近客户经理</button>`,
      );
    }
    if (this.fetching) return waitingRows();
    return this.brought === undefined
      ? networkFailurePanel(() => this.timeLine?.refresh())
      : noDataPanel("暂未有相关的门店服务信息");
  }

  /** Items first, then replies. What has come stays, whatever fails afterwards. */
  private fetch(end: () => void) {
    this.fetching ??= new Promise<void>((resolve) => this.fetchItems(resolve)).finally(() => {
      this.fetching = undefined;
      NewItemsEvent.fire(service);
    });
    this.fetching.then(end);
  }

  private fetchItems(end: () => void) {
    const goOn = () => fetchNewItems(service, end);
    const fail = (failure: unknown) => {
      end();
      if (!leaveIfNotLoggedIn(failure)) Toast.show("网络不给力", 2000);
    };
    const take = (manager: Insureuser | null) => {
      this.timeLine?.update();
      if (!manager) {
        this.brought = null;
        return goOn();
      }
      const store = (items: InsuranceStoreBean[] | null) => {
        storeInsuranceItems(items ?? []);
        this.brought = manager.id;
        goOn();
      };
      const time = loadLastInsureTime();
      const answer = new MyAsyncCallback(store, (failure) => leaveIfNotLoggedIn(failure) || goOn());
      MyRPC.getInsuranceRemoteServer().getStoreServiceList(MySession.getUserId(), time, manager.id, time, answer);
    };
    needInsureUser(new MyAsyncCallback(take, fail));
  }

  private findWriter() {
    const take = (messages: InsureChat[] | null) => {
      writer.put(messages?.find(({ isStartClient }) => isStartClient === String(IsClientApply.否))?.fromUid);
      this.update();
    };
    const answer = new MyAsyncCallback(take, reportFailureUnlessOffline);
    MyRPC.getInsuranceRemoteServer().getNoReadChatInfo(MySession.getUserId(), answer);
  }

  private openQuotes() {
    UsageStats.trackEvent(category, "点击", "历史报价");
    leftQuotes.take();
    this.goTo(new InsurancePlace("SetupQuotedHistoryView"));
  }
}
