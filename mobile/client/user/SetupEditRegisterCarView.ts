import { html } from "lit-html";
import { QuerySurveilRequest } from "../../shared/model/QuerySurveilRequest";
import type { UUser } from "../../shared/model/UUser";
import * as MobileConstants from "../core/MobileConstants";
import { MyAsyncCallbackEverywhere } from "../core/MyAsyncCallback";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import { UserPlace } from "../core/places";
import * as UsageStats from "../core/UsageStats";
import { CarFields } from "../core/ui/CarFields";
import { keepTyped } from "../core/ui/keepTyped";
import * as MessageDialog from "../core/ui/MessageDialog";
import { PhoneView } from "../core/ui/PhoneView";

/** Corrects or replaces the vehicle that is registered to the account. */
export class SetupEditRegisterCarView extends PhoneView {
  override readonly instead = MySession.user ? undefined : new UserPlace("SetupLoginView");
  protected override readonly next = ["SetupProvinceDetailView"] as const;
  private readonly car = new CarFields({ forRegistering: true });

  protected override getTitle() {
    return "车辆";
  }

  override init() {
    this.backButton.text = "我";
    this.addBackHandler(() => this.goBackTo(new UserPlace("SetupRealNameUserView")));
    if (MySession.user?.currentVehicle) this.car.fill(MySession.user.currentVehicle);
    keepTyped(this, [this.car]);
  }

  protected override content() {
    return html`
      <form class="ui-scroll ui-pad vertical" @submit=${() => this.save()}>
        ${this.car.elements}
        <p class="register_tip">请务必准确填写本人车辆信息，每年只可更改一次</p>
        <button class="MButton_Active_circle">保存</button>
      </form>`;
  }

  private save() {
    UsageStats.trackEvent("我", "点击", "我-车辆-保存");
    if (!this.checkOnline() || !this.car.checkPlate() || !this.car.checkCode()) return;
    const request = QuerySurveilRequest.of({
      ...this.car.getCar(),
      collect: true,
      ciyt: MobileConstants.cityName,
      mobileSource: MobileConstants.orgName,
    });
    const take = (user: UUser | null) => {
      if (!user || !MySession.updateUser(user)) return;
      // Under the same plate, another type has other violations
      MySession.forgetHomeSummary();
      MessageDialog.announce("车辆信息保存成功");
      this.goBack();
    };
    MessageDialog.progress("修改登记车辆中...", { held: true });
    MyRPC.getTraffRemoteService().addUserVeh(request, new MyAsyncCallbackEverywhere(take));
  }
}
