import { html } from "lit-html";
import { QuerySurveilRequest } from "../../shared/model/QuerySurveilRequest";
import type { UUser } from "../../shared/model/UUser";
import type { UUserVehicleInfo } from "../../shared/model/UUserVehicleInfo";
import * as MobileConstants from "../core/MobileConstants";
import { MyAsyncCallback, MyAsyncCallbackWithoutMessage } from "../core/MyAsyncCallback";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import * as PlaceHistory from "../core/PlaceHistory";
import { HomePlace, UserPlace } from "../core/places";
import * as UsageStats from "../core/UsageStats";
import { fetchFor } from "../core/ui/fetchFor";
import * as MessageDialog from "../core/ui/MessageDialog";
import * as FieldCheck from "../core/util/FieldCheck";
import { StepView } from "./StepView";
import { selectItem } from "./selectItem";

/** Has a user whose vehicles are saved choose the one that the account is for. */
export class SetupSelectRegisterCarView extends StepView {
  override readonly instead =
    MySession.user && MySession.user.vehicles?.length !== 0 ? undefined : PlaceHistory.homeOrPreLogin();
  protected override readonly next = ["SetupRegisterJszView", "SetupHomeView"] as const;
  /** Stays as it is when the app looks for the user again: his account can come without it. */
  private vehicles = MySession.user?.vehicles;
  private chosen: UUserVehicleInfo | undefined;
  /** Stands there until the vehicles have come. */
  private panel: unknown;

  protected override getTitle() {
    return "选择车辆";
  }

  override init() {
    super.init();
    if (!this.vehicles) this.fetchVehicles();
  }

  private async fetchVehicles() {
    this.vehicles = await fetchFor(this, askForVehicles, (panel) => {
      this.panel = panel;
      this.update();
    });
    this.panel = undefined;
    if (this.vehicles.length) this.update();
    else PlaceHistory.replace(new UserPlace("SetupRegisterCarView"));
  }

  protected override content() {
    if (this.panel) return this.panel;
    return html`
      <form class="ui-scroll ui-pad" @submit=${() => this.submit()}>
        <div role="radiogroup" aria-label="选择车辆">
          ${this.vehicles?.map((vehicle) =>
            selectItem(vehicle.hphm, vehicle === this.chosen, () => this.choose(vehicle)),
          )}
        </div>
        <p class="register_tip">新版本仅限于收藏一辆车辆,请从收藏列表中选择您最常用的车辆</p>
        <button class=${this.chosen ? "MButton_Active_circle" : "MButton_noActive_circle"}>提交</button>
      </form>`;
  }

  private choose(vehicle: UUserVehicleInfo) {
    this.chosen = vehicle;
  }

  private submit() {
    if (!this.checkOnline()) return;
    UsageStats.trackEvent("登陆", "点击", "登陆-选择车辆-确定");
    if (!this.chosen) return MessageDialog.alert("请选择一辆车作为您的登记车辆");
    const { hphm, hpzl, clsbdh } = this.chosen;
    const request = QuerySurveilRequest.of({
      hphm,
      hpzl,
      clsbdh,
      collect: true,
      ciyt: MobileConstants.otherPlatesCity,
      mobileSource: MobileConstants.orgName,
    });
    MessageDialog.progress("登记车辆中...", { held: true });
    MyRPC.getTraffRemoteService().addUserVeh(request, new MyAsyncCallback((user) => user && this.onVehicleAdded(user)));
  }

  private onVehicleAdded(user: UUser) {
    if (!MySession.updateUser(user)) return;
    MySession.rememberUser(user);
    this.goTo(
      FieldCheck.isNotBlank(user.jszh) ? new HomePlace("SetupHomeView") : new UserPlace("SetupRegisterJszView"),
    );
  }
}

const askForVehicles = () =>
  new Promise<UUserVehicleInfo[]>((resolve, reject) => {
    MySession.needUserList("vehicles", new MyAsyncCallbackWithoutMessage(resolve, reject));
  });
