import "../resources/kit/list.css";
import { html, nothing } from "lit-html";
import type { SimplePlace } from "../../../sdk/SimplePlace";
import * as LoginEvent from "../core/LoginEvent";
import * as MobileConstants from "../core/MobileConstants";
import { MyAsyncCallbackWithoutMessage } from "../core/MyAsyncCallback";
import * as MyPhoneHandlerManager from "../core/MyPhoneHandlerManager";
import * as MySession from "../core/MySession";
import { HomePlace, SettingPlace, UserPlace, type ViewName } from "../core/places";
import * as UsageStats from "../core/UsageStats";
import { BarView } from "../core/ui/bar/BarView";
import { PhoneView } from "../core/ui/PhoneView";
import { portrait } from "../core/ui/portrait";
import * as FieldCheck from "../core/util/FieldCheck";
import { picture } from "../resources/picture";
import { leftPayments } from "./payments";

/** "我": who the user is, with his car, licence, cards and payments at one look. */
export class SetupRealNameUserView extends PhoneView {
  protected override readonly hasBackButton = false;
  protected override readonly next: readonly ViewName[] = MySession.user
    ? [
        "SetupUserSettingView",
        "SetupEditRegisterCarView",
        "SetupModifyDabmView",
        "SetupCardListView",
        "SetupMybusinessView",
      ]
    : [];

  protected override getTitle() {
    return "我";
  }

  override init() {
    this.addBackHandler(() => this.goBackTo(new HomePlace("SetupHomeView")));
    this.addTabBar(new BarView("我"));
    const draw = () => this.update();
    const renew = () => {
      draw();
      // A lost or late answer can have left the account without its cards
      if (MySession.user) MySession.needUserList("cardInfos", new MyAsyncCallbackWithoutMessage(draw));
    };
    renew();
    // A late answer to a change, or a login without a word
    this.own(LoginEvent.on(renew));
    this.own(MyPhoneHandlerManager.addOnlineHandler(renew));
  }

  protected override content() {
    const { user } = MySession;
    const openAbout = () => {
      count("关于");
      this.goTo(new SettingPlace("SetupSettingHomeView"));
    };
    return html`
      <div class="ui-scroll ui-pad ui-tabroom">
        ${user ? html`<div class="ui-group">${this.profile()}</div>` : nothing}
        <div class="ui-group">
          ${this.row("car", "车辆", user?.currentVehicle?.hphm, () => this.openVehicle())}
          ${this.row("licence", "驾驶证", FieldCheck.maskMiddle(user?.jszh, 5, 5), () => this.openLicence())}
          ${this.row("bank", "银行卡", `${user?.cardInfos?.length ?? 0}张`, () => this.openCards())}
          ${this.row("payments", "交易记录", "", () => this.openPayments())}
        </div>
        <div class="ui-group">${row("about", `关于${MobileConstants.orgName}`, "", openAbout)}</div>
      </div>`;
  }

  private profile() {
    const { user } = MySession;
    const open = () => {
      count("个人信息");
      this.goTo(new UserPlace("SetupUserSettingView"));
    };
    return html`
      <button type="button" class="ui-row ui-profile" @click=${open}>
        ${portrait()}
        <span class="boxflex1">
          <span><b>${user?.userName}</b><span class="ui-sub">${user?.phoneNo}</span></span>
          ${
            MySession.isRealNameUser()
              ? html`<span class="ui-chip ui-chip_ok">已实名验证</span>`
              : html`<span class="ui-chip">未实名</span>`
          }
        </span>
        <i class="icon_arrow"></i>
      </button>`;
  }

  /** A row for residents; a guest logs in first. */
  private row(icon: Icon, label: string, value: string | null | undefined, open: () => void) {
    return row(icon, label, value, () => {
      if (!MySession.user) return this.goTo(new UserPlace("SetupLoginView"));
      count(label);
      open();
    });
  }

  private openVehicle() {
    this.withList("vehicles", () => new UserPlace("SetupEditRegisterCarView"));
  }

  private openLicence() {
    this.goTo(new UserPlace(MySession.user?.jszh ? "SetupModifyDabmView" : "SetupModifyLicenseAndArchivesView"));
  }

  private openCards() {
    this.withList("cardInfos", (cards) => new UserPlace(cards.length ? "SetupCardListView" : "SetupAddCardView"));
  }

  private openPayments() {
    leftPayments.take();
    this.goTo(new UserPlace("SetupMybusinessView"));
  }

  /** Leads on once the account has the list. When it can't be brought, the next tap asks again. */
  private withList(name: "vehicles" | "cardInfos", findPlace: (list: readonly unknown[]) => SimplePlace) {
    if (!MySession.user?.[name] && !this.checkOnline()) return;
    MySession.needUserList(name, new MyAsyncCallbackWithoutMessage((list) => this.goTo(findPlace(list))));
  }
}

const count = (what: string) => UsageStats.trackEvent("我", "点击", `我-${what}`);

type Icon = "car" | "licence" | "bank" | "payments" | "about";

const row = (icon: Icon, label: string, value: string | null | undefined, onTap: () => void) => html`
  <button type="button" class="ui-row ${value ? "ui-row_number" : ""}" @click=${onTap}>
    <img src=${picture(`images/user/${icon}.png`)} width="35" height="35" alt="" />
    ${label}<span class="ui-row_value">${value}</span><i class="icon_arrow"></i>
  </button>`;
