import { html } from "lit-html";
import type { Insureuser } from "../../shared/model/insurance/Insureuser";
import type { BaiduPosition } from "../core/BaiduGeolocation";
import * as LocalRecordStore from "../core/LocalRecordStore";
import { leaveIfNotLoggedIn, MyAsyncCallback } from "../core/MyAsyncCallback";
import * as MyPhoneHandlerManager from "../core/MyPhoneHandlerManager";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import { InsurancePlace } from "../core/places";
import * as UsageStats from "../core/UsageStats";
import { keepTyped } from "../core/ui/keepTyped";
import { type LeftList, PagedList } from "../core/ui/PagedList";
import { networkFailurePanel, noDataPanel } from "../core/ui/placeholders";
import * as Toast from "../core/ui/Toast";
import { picture } from "../resources/picture";
import { LocalInsureusers } from "./LocalInsureusers";
import { MyInsuranceUserView } from "./MyInsuranceUserView";
import { managerCard } from "./managerCard";
import { askForPosition, findAddress } from "./whereabouts";

const pageSize = 20;

interface Left {
  managers: readonly Insureuser[];
  list: LeftList<Insureuser> | undefined;
  problem: string;
}

/** The insurance managers near by. Those who were found last stand there until others are. */
export class SetupManagerNearbyView extends MyInsuranceUserView {
  protected override readonly next = ["SetupAccountManagerDetailView", "SetupManagerQueryView"] as const;
  /** All of them, the nearest first. */
  private managers: readonly Insureuser[] = LocalRecordStore.load(LocalInsureusers)?.toManagers() ?? [];
  private left: Left | undefined;
  private list: PagedList<Insureuser> | undefined;
  /** Why nobody was found. */
  private problem = "";
  /** Whether the search has ended, and somebody stands there: who leaves before finds it begun anew. */
  private isFound = false;

  get typed(): Left | undefined {
    return this.isFound ? { managers: this.managers, list: this.list?.leave(), problem: this.problem } : undefined;
  }
  set typed(left) {
    this.left = left;
  }

  protected override getTitle() {
    return "附近";
  }

  override init() {
    this.backButton.text = "车辆保险";
    keepTyped(this, [this]);
    this.managers = this.left?.managers ?? this.managers;
    this.isFound = this.left !== undefined;
    this.problem = this.left?.problem ?? "";
    const list = new PagedList<Insureuser>(this, {
      pageSize,
      load: (offset, answer) => {
        const show = () => answer.onSuccess(this.managers.slice(offset, offset + pageSize));
        if (offset) show();
        else this.search(show);
      },
      hasMore: (count) => count < this.managers.length,
      idOf: ({ id }) => id,
      draw: (managers) =>
        managers.filter(({ id }) => id !== MySession.insureUser?.id).map((manager) => managerCard(manager, this)),
      empty: () => (this.problem ? networkFailurePanel(() => list.load(), this.problem) : noDataPanel("无搜索结果")),
      left: this.left?.list,
    });
    this.list = list;
    if (!this.left) {
      list.rows = this.managers.slice(0, pageSize);
      list.load();
    }
    this.own(MyPhoneHandlerManager.addOnlineHandler(() => this.problem && list.load()));
    super.init();
  }

  protected override takeBound() {
    this.list?.update();
  }

  protected override content() {
    return html`
      <button type="button" class="insure_search" @click=${() => this.searchByNumber()}>
        <img src=${picture("images/2.0/core/fdj.png")} width="20" height="20" alt="" />通过手机号码查找客户经理
      </button>
      ${this.list?.element}`;
  }

  private searchByNumber() {
    UsageStats.trackEvent("附近", "点击", "搜索");
    this.goTo(new InsurancePlace("SetupManagerQueryView"));
  }

  private search(show: () => void) {
    this.isFound = false;
    const end = (problem = "") => {
      this.problem = problem;
      this.isFound = this.managers.length > 0;
      // Those who are there already stand for themselves
      if (problem && this.managers.length) Toast.show(problem, 3000);
      show();
    };
    askForPosition((position) => findAddress(position, (address) => this.ask(position, address, end)), end);
  }

  private ask({ longitude, latitude }: BaiduPosition, address: string, end: (problem?: string) => void) {
    const take = (found: Insureuser[] | null) => {
      if (found?.length) {
        this.managers = found;
        LocalRecordStore.save(LocalInsureusers, LocalInsureusers.from(found));
      }
      end();
    };
    const fail = (failure: unknown) => leaveIfNotLoggedIn(failure) || end("网络不给力");
    const answer = new MyAsyncCallback(take, fail);
    MyRPC.getInsuranceRemoteServer().getInsureUserList(MySession.getUserId(), address, longitude, latitude, answer);
  }
}
