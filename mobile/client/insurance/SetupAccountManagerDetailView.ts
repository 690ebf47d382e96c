import "../resources/kit/pay.css";
import { html, nothing } from "lit-html";
import type { Activityinfo } from "../../shared/model/insurance/Activityinfo";
import type { Insureuser } from "../../shared/model/insurance/Insureuser";
import { UserInfo } from "../../shared/model/insurance/UserInfo";
import { callNo } from "../core/callOrder";
import {
  MyAsyncCallback,
  MyAsyncCallbackEverywhere,
  reportFailureUnlessOffline,
  tellIfNotLoggedIn,
} from "../core/MyAsyncCallback";
import * as MyPhoneHandlerManager from "../core/MyPhoneHandlerManager";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import { HomePlace, InsurancePlace } from "../core/places";
import * as UsageStats from "../core/UsageStats";
import { actionBar } from "../core/ui/actionBar";
import { keepTyped } from "../core/ui/keepTyped";
import * as MessageDialog from "../core/ui/MessageDialog";
import { scrollField } from "../core/ui/scrollField";
import * as Toast from "../core/ui/Toast";
import * as DateUtil from "../core/util/DateUtil";
import { picture } from "../resources/picture";
import { callLink } from "./callLink";
import { chosenManager, isFromChat, openedOffer } from "./insuranceSlots";
import { MyInsuranceUserView } from "./MyInsuranceUserView";
import { portrait, storeAddress } from "./managerCard";
import { askForPosition, findAddress } from "./whereabouts";

interface State {
  manager: Insureuser | undefined;
  /** Lists bring less than the server knows of him. */
  isWhole: boolean;
  /** Where the user is, if anybody knows. */
  address: string;
  isFromChat: boolean;
}

/** The latest call that has bound a manager or released him. */
let lastChange = 0;

/** One insurance manager: who he is, what he offers, and the way to make him one's own. */
export class SetupAccountManagerDetailView extends MyInsuranceUserView {
  typed: State = { manager: chosenManager.get(), isWhole: false, address: "", isFromChat: isFromChat.take() ?? false };
  override readonly instead = this.insteadWithout(this.typed.manager, new InsurancePlace("SetupManagerNearbyView"));
  protected override readonly next = ["SetupPreferentialActivityView"] as const;

  protected override getTitle() {
    return this.typed.manager?.displyName ?? "";
  }

  override init() {
    const isBack = keepTyped(this, [this, scrollField(this)]);
    super.init();
    this.own(MyPhoneHandlerManager.addOnlineHandler(() => this.typed.isWhole || this.load()));
    if (!isBack) this.load();
  }

  override update() {
    if (MySession.insureUser !== undefined)
      this.setRightTextButton(this.isBound ? "解绑" : "绑定", () => this.askToBind());
    else if (this.bound.failure) this.setRightTextButton("重试", () => this.bound.ask());
    else this.setHeaderRight(nothing);
    super.update();
  }

  protected override content() {
    const { manager, isWhole } = this.typed;
    if (!manager) return nothing;
    const { displyName, introduction, serviceCustomernum, phoneNo, org, activityList } = manager;
    const services = org?.services?.map(
      ({ mediapath, text }) => html`<span><img src=${mediapath} alt="" />${text}</span>`,
    );
    const offers = activityList?.map((offer) => this.offer(offer));
    const section = (title: string, content: unknown[] | undefined, style: string, empty: string) => {
      if (!content?.length && !isWhole) return nothing;
      const shown = content?.length
        ? html`<div class=${style}>${content}</div>`
        : html`<p class="insure_text ui-sub">${empty}</p>`;
      return html`<section class="ui-card"><h2 class="ui-cardtitle">${title}</h2>${shown}</section>`;
    };
    return html`
      <div class="ui-scroll ui-pad">
        <section class="ui-card">
          <div class="insure_about">${portrait(manager)}<p><span>介绍</span>${introduction}</p></div>
          <div class="ui-row">
            <span class="insure_manager_name"><b>${displyName}</b> <small>(已服务： ${serviceCustomernum}人)</small></span>
            ${callLink(phoneNo)}
          </div>
          <div class="insure_store"><p><span>门店:</span> ${org?.name}</p>${storeAddress(org?.address)}</div>
        </section>
        ${section("服务内容", services, "insure_services", "暂无服务内容")}
        ${section("优惠活动", offers, "ui-group", "暂无优惠活动")}
      </div>
      ${actionBar(
        html`<span class="ui-button_label"><img src=${picture("images/core/fs.png")} width="22" height="22" alt="" />发送消息</span>`,
        () => this.writeTo(manager),
      )}`;
  }

  private offer({ id, createTime, title }: Activityinfo) {
    const open = () => {
      if (id === null) return;
      openedOffer.put(id);
      this.goTo(new InsurancePlace("SetupPreferentialActivityView"));
    };
    return html`
      <button type="button" class="ui-row" @click=${open}>
        <span class="ui-sub">${createTime && DateUtil.format("MM-dd", createTime)}</span>${title?.trim()}
      </button>`;
  }

  private get isBound() {
    return MySession.insureUser?.id === this.typed.manager?.id;
  }

  /** Brings what lists leave out. */
  private load() {
    const take = (answer: Insureuser[] | null) => {
      const manager = answer?.[0];
      if (!manager) return Toast.show("查询客户经理详情失败", 3000);
      Object.assign(this.typed, { manager, isWhole: true });
      if (this.isBound) MySession.setInsureUser(manager);
      this.update();
      this.findUser();
    };
    const ids = [this.typed.manager?.id ?? 0];
    const callback = new MyAsyncCallback(take, reportFailureUnlessOffline);
    const userId = MySession.getUserId();
    MyRPC.getInsuranceRemoteServer().getInsureUserByInsureidOrPhoneNo(userId, ids, null, 0, 0, callback);
  }

  /** The address goes along when he binds the manager, if it is known by then. */
  private findUser() {
    const take = (address: string) => {
      this.typed.address = address;
    };
    askForPosition(
      (position) => findAddress(position, take),
      (reason) => Toast.show(reason, 3000),
    );
  }

  private askToBind() {
    if (this.isBound) {
      const question = `确定要解绑当前客户经理"${this.typed.manager?.displyName}"`;
      MessageDialog.confirm(question, () => this.bind(false));
    } else if (MySession.insureUser) {
      MessageDialog.confirm("绑定新客户经理后，以前的客户经理会自动解绑", () => this.bind(true));
    } else this.bind(true);
  }

  private bind(binds: boolean) {
    if (!this.checkOnline()) return;
    const { manager, address } = this.typed;
    if (!manager) return;
    const what = binds ? "绑定" : "解绑";
    const bound = binds ? manager : null;
    UsageStats.trackEvent("客户经理详情", "点击", what);
    MessageDialog.progress("正在加载中...");
    // An answer from before another change doesn't tell who is bound now, nor does a failure: the server has to say it
    const take = () => {
      const isLast = callNo() > lastChange;
      if (isLast) lastChange = callNo();
      MySession.setInsureUser(isLast ? bound : undefined);
      Toast.show(`${what}成功`, 2000);
    };
    const fail = (failure: unknown) => {
      if (tellIfNotLoggedIn(failure, new HomePlace("SetupPreLoginView"))) return;
      MySession.setInsureUser(undefined);
      Toast.show(`${what}失败`, 2000);
    };
    const user = UserInfo.of({ id: MySession.getUserId(), address: address || null });
    MyRPC.getInsuranceRemoteServer().bindInsure(user, manager.id, binds, new MyAsyncCallbackEverywhere(take, fail));
  }

  private writeTo(manager: Insureuser) {
    chosenManager.put(manager);
    if (this.typed.isFromChat) this.goBack();
    else this.goTo(new InsurancePlace("SetupInsuranceChatView"));
  }
}
