import "../resources/kit/form.css";
import "../resources/kit/list.css";
import { html, nothing } from "lit-html";
import { MyAsyncCallbackEverywhere } from "../core/MyAsyncCallback";
import * as MyFactoryImpl from "../core/MyFactoryImpl";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import { HomePlace, UserPlace } from "../core/places";
import * as UsageStats from "../core/UsageStats";
import { BarView } from "../core/ui/bar/BarView";
import * as CellListPanel from "../core/ui/CellListPanel";
import * as MessageDialog from "../core/ui/MessageDialog";
import { PhoneView } from "../core/ui/PhoneView";

const ways = [
  { text: "修改密码", view: "SetupModifyPasswordView" },
  { text: "车牌号码信息提醒", view: "SetupCarPlateListView" },
] as const;

/** The account in short, with the ways to its password and its reminders. Only its address leads here. */
export class SetupSignInUserView extends PhoneView {
  protected override getTitle() {
    return "我的账号";
  }

  override init() {
    this.addTabBar(new BarView("我", MySession.user?.unreadMsgCount ?? 0));
  }

  protected override content() {
    const { user } = MySession;
    return html`
      <div class="ui-scroll ui-pad ui-tabroom">
        <div class="ui-group">
          <div class="ui-row">账号<span class="ui-row_value">${user?.phoneNo}</span></div>
          <div class="ui-row">身份<span class="ui-row_value">${user && "注册用户"}</span></div>
        </div>
        ${CellListPanel.render(ways, ({ view }) => this.goTo(new UserPlace(view)))}
        ${user ? html`<button type="button" class="MButton_del" @click=${() => this.logOut()}>退出登录</button>` : nothing}
      </div>`;
  }

  /** The phone remembers the login: its next start finds the user again, or asks for his pattern. */
  private logOut() {
    UsageStats.trackEvent("设置", "onclick", "设置-退出登录");
    MessageDialog.progress("退出登录中...");
    MyRPC.getUserRemoteService().unLogin(
      new MyAsyncCallbackEverywhere(() => {
        MySession.setUser(undefined);
        MyFactoryImpl.goTo(new HomePlace("SetupHomeView"));
      }),
    );
  }
}
