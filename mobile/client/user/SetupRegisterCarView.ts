import { html, nothing } from "lit-html";
import { HphmCity } from "../../shared/_enum/HphmCity";
import { QuerySurveilRequest } from "../../shared/model/QuerySurveilRequest";
import type { UUser } from "../../shared/model/UUser";
import * as MobileConstants from "../core/MobileConstants";
import { MyAsyncCallback } from "../core/MyAsyncCallback";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import { UserPlace } from "../core/places";
import * as UsageStats from "../core/UsageStats";
import { CarFields } from "../core/ui/CarFields";
import { keepTyped } from "../core/ui/keepTyped";
import * as MessageDialog from "../core/ui/MessageDialog";
import { stepStrip } from "../core/ui/stepStrip";
import * as FieldCheck from "../core/util/FieldCheck";
import { carInFlow, jszInFlow, steps } from "./registration";
import { StepView } from "./StepView";

/** Takes the vehicle that every account needs: the third step of a registration, or after a login without one. */
export class SetupRegisterCarView extends StepView {
  protected override readonly next = ["SetupRegisterJszView", "SetupProvinceDetailView"] as const;

  private readonly car = new CarFields({ forRegistering: true });
  private readonly inFlow = carInFlow.get();

  protected override getTitle() {
    return "登记车辆";
  }

  override init() {
    super.init();
    keepTyped(this, [this.car]);
  }

  protected override content() {
    return html`
      <form class="ui-scroll ui-pad vertical" @submit=${() => this.submit()}>
        ${this.car.elements}
        <p class="register_tip">以上信息仅用于车辆违法查询与缴纳，我们将严格保密，请放心填写。</p>
        <button class="MButton_Active_circle" ?disabled=${this.car.isIncomplete()}>
          ${this.inFlow ? "下一步" : "提交"}
        </button>
        ${this.inFlow ? stepStrip(steps, 3) : nothing}
      </form>`;
  }

  private submit() {
    if (!this.checkOnline()) return;
    UsageStats.trackEvent("登陆", "点击", "登陆-登记车辆-下一步");
    if (!this.car.checkPlate() || !this.car.checkCode()) return;

    const car = this.car.getCar();
    const request = QuerySurveilRequest.of({ ...car, collect: true, mobileSource: MobileConstants.orgName });
    MessageDialog.progress("正在验证车信息...", { held: true });
    MyRPC.getUserRemoteService().modifyUserCity(
      HphmCity.getCityByPlatePrefix(car.hphm.slice(0, 2)) ?? MobileConstants.otherPlatesCity,
      new MyAsyncCallback((city) => {
        MySession.setCurrentCity(city);
        this.addVehicle(request);
      }),
    );
  }

  private addVehicle(request: QuerySurveilRequest) {
    MessageDialog.progress("登记车辆中...", { held: true });
    MyRPC.getTraffRemoteService().addUserVeh(request, new MyAsyncCallback((user) => user && this.onVehicleAdded(user)));
  }

  private onVehicleAdded(user: UUser) {
    if (!MySession.updateUser(user)) return;
    MySession.rememberUser(user);
    if (FieldCheck.isNotBlank(user.jszh)) {
      this.goTo(new UserPlace("SetupJszExistView"));
    } else {
      jszInFlow.put(true);
      this.goTo(new UserPlace("SetupRegisterJszView"));
    }
  }
}
