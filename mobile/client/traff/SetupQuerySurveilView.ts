import { html } from "lit-html";
import { isScreenGone } from "../../../sdk/screenBound";
import { afterLogin } from "../core/loginGate";
import { MyAsyncCallback } from "../core/MyAsyncCallback";
import * as MyFactoryImpl from "../core/MyFactoryImpl";
import * as MySession from "../core/MySession";
import * as PlaceHistory from "../core/PlaceHistory";
import { HomePlace, TraffPlace, UserPlace } from "../core/places";
import * as SimpleActivityManager from "../core/SimpleActivityManager";
import * as UsageStats from "../core/UsageStats";
import * as MessageDialog from "../core/ui/MessageDialog";
import * as Toast from "../core/ui/Toast";
import { VehicleQueryView } from "./VehicleQueryView";

/** Where anybody looks up a vehicle's violations without an account. Members are led on to their own vehicles. */
export class SetupQuerySurveilView extends VehicleQueryView {
  protected readonly asker = "未登录";

  protected override getTitle() {
    return "车牌号码查询";
  }

  override init() {
    this.car.type.setSelectedIndex(0);
    this.begin();
  }

  override onLoad() {
    super.onLoad();
    if (!MySession.user) return;
    Toast.show("会员信息查询中...", 2000);
    this.after(1000, () =>
      openOwnVehicles(() => {
        // The way back leads home, not here again
        SimpleActivityManager.ignoreNextChange();
        PlaceHistory.replace(new HomePlace("SetupHomeView"));
      }),
    );
  }

  protected override above() {
    return html`
      <p class="ui-sub">
        如您是注册用户,请&nbsp;<button type="button" class="ui-link" @click=${() => this.logIn()}>登录</button>
      </p>`;
  }

  private logIn() {
    UsageStats.trackEvent("交通违法", "onclick", "jtwfLogin");
    afterLogin.put((loggedIn) => loggedIn && openOwnVehicles());
    this.goTo(new UserPlace("SetupLoginView"));
  }
}

/**
 * Who has saved none yet begins with the form. The list tells what is wrong when nobody knows them. `leave` runs before
 * either opens, unless the user has gone elsewhere by then.
 */
function openOwnVehicles(leave = () => {}) {
  const open = (view: "SetupVehListView" | "SetupAddVehView") => {
    if (isScreenGone()) return;
    leave();
    MyFactoryImpl.goTo(new TraffPlace(view));
  };
  MessageDialog.loading();
  MySession.needUserList(
    "vehicles",
    new MyAsyncCallback(
      (vehicles) => open(vehicles.length ? "SetupVehListView" : "SetupAddVehView"),
      () => open("SetupVehListView"),
    ),
  );
}
