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
import { ServiceConsultingView } from "../core/ui/serviceCons/ServiceConsultingView";
import type { TimeLineItem } from "../core/ui/serviceCons/timeLine";
import * as Toast from "../core/ui/Toast";
import { needInsureUser } from "./boundManager";
import { findTimed, loadFeedItems } from "./feedItems";
import { chosenManager, leftQuotes, writer } from "./insuranceSlots";
import { loadLastInsureTime, storeInsuranceItems } from "./insuranceStore";

const toManager = "客户经理";
const nearby = "附近";
const category = "门店服务";

/** Whose items stand there when the user opens one. The tile on the home page empties it, like the page itself. */
const broughtFor = slot<number | null | undefined>("broughtFor", "untilTile");

/** What the insurance manager sends: quotes and offers. Between them stand the user's questions to the service. */
export class SetupAutoInsuranceServeView extends ServiceConsultingView {
  protected override readonly showsNews = false;
  protected override readonly showsNotices = false;
  protected override readonly offlineText = "网络连接不给力";
  protected override readonly blankText = "提交内容不能为空";
  protected override keepsList = false;
  /** The id of the manager whose items are there; null where the user has none, undefined before anybody knows. */
  private brought: number | null | undefined;
  private fetching: Promise<void> | undefined;

  constructor() {
    super("clbx_close", [
      { name: toManager, place: "InsurancePlace:SetupInsuranceChatView", category, label: toManager },
      { name: nearby, place: "InsurancePlace:SetupManagerNearbyView", category, label: nearby },
    ]);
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
      this.takeNew();
    };
    this.own(MyPhoneHandlerManager.addOnlineHandler(begin));
    begin();
  }

  /** Whoever comes back from an item finds the page as he left it; from elsewhere, he finds what is new. */
  private openItem(place: InsurancePlace) {
    this.keepsList = true;
    broughtFor.put(this.brought);
    this.goTo(place);
  }

  /** They don't stand there, but who has been here knows what they say. */
  protected override get readsNotices() {
    return true;
  }

  protected override loadOwnItems() {
    return loadFeedItems((place) => this.openItem(place));
  }

  protected override findTimed(thread: readonly TimeLineItem[]) {
    return findTimed(thread);
  }

  protected override whenEmpty() {
    if (MySession.insureUser === null) {
      const open = () => this.goTo(new InsurancePlace("SetupManagerNearbyView"));
      return noDataPanel(
        "亲，绑定客户经理后才能接收门店服务信息。",
        html`<button type="button" class="ui-button" @click=${open}>查看附近客户经理</button>`,
      );
    }
    if (this.fetching) return waitingRows();
    return this.brought === undefined
      ? networkFailurePanel(() => this.refresh())
      : noDataPanel("暂未有相关的门店服务信息");
  }

  protected override hasNew(shortcut: string) {
    const id = writer.get();
    return id !== undefined && (shortcut === toManager) === (id === MySession.insureUser?.id);
  }

  protected override prepare(shortcut: string) {
    // The chat is with the manager whom the user has bound
    if (shortcut === toManager) chosenManager.take();
  }

  /** Items first, then replies. What has come stays, whatever fails afterwards. */
  protected override fetch(end: () => void) {
    this.fetching ??= new Promise<void>((resolve) => this.fetchItems(resolve)).finally(() => {
      this.fetching = undefined;
      NewItemsEvent.fire(this.service);
    });
    this.fetching.then(end);
  }

  private fetchItems(end: () => void) {
    const goOn = () => super.fetch(end);
    const fail = (failure: unknown) => {
      end();
      if (!leaveIfNotLoggedIn(failure)) Toast.show("网络不给力", 2000);
    };
    const take = (manager: Insureuser | null) => {
      this.takeNew();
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
