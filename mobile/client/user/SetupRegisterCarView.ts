import { html, nothing } from "lit-html";
import { HphmCity } from "../../shared/_enum/HphmCity";
import { Hpzl } from "../../shared/_enum/Hpzl";
import { QuerySurveilRequest } from "../../shared/model/QuerySurveilRequest";
import type { UUser } from "../../shared/model/UUser";
import * as MobileConstants from "../core/MobileConstants";
import { MyAsyncCallback } from "../core/MyAsyncCallback";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import { UserPlace } from "../core/places";
import * as UsageStats from "../core/UsageStats";
import * as MessageDialog from "../core/ui/MessageDialog";
import { MListBox } from "../core/ui/MListBox";
import { MTextBox } from "../core/ui/MTextBox";
import { ProvincePanel } from "../core/ui/ProvincePanel";
import * as WhereToFind from "../core/ui/WhereToFind";
import * as FieldCheck from "../core/util/FieldCheck";
import { rememberUser } from "./loginGate";
import { carInFlow, jszInFlow, stepStrip } from "./registration";
import { StepView } from "./StepView";

/** Takes the vehicle that every account needs: the third step of a registration, or after a login without one. */
export class SetupRegisterCarView extends StepView {
  protected override readonly next = ["SetupRegisterJszView", "SetupProvinceDetailView"] as const;

  private readonly prefix = new ProvincePanel({ detail: true });
  private readonly plate = new MTextBox({
    title: "车牌号码",
    placeholder: "请输入车牌号",
    maxLength: 5,
    capitals: true,
    before: this.prefix.element,
  });
  private readonly type = new MListBox({
    title: "车辆类型",
    items: Hpzl.values.map(({ name, code }) => [name, code]),
  });
  private readonly code = new MTextBox({
    title: "车辆识别代码",
    placeholder: "后六位",
    maxLength: 6,
    onHelp: WhereToFind.showVehicleCode,
  });
  private readonly inFlow = carInFlow.get();

  protected override getTitle() {
    return "登记车辆";
  }

  protected override content() {
    return html`
      <form class="ui-scroll ui-pad vertical" @submit=${() => this.submit()}>
        ${this.plate.element}${this.type.element}${this.code.element}
        <p class="register_tip">以上信息仅用于车辆违法查询与缴纳，我们将严格保密，请放心填写。</p>
        <button class="register_next_active" ?disabled=${this.plate.isBlank() || this.code.isBlank()}>
          ${this.inFlow ? "下一步" : "提交"}
        </button>
        ${this.inFlow ? stepStrip(3) : nothing}
      </form>`;
  }

  private submit() {
    if (!this.checkOnline()) return;
    UsageStats.trackEvent("登陆", "点击", "登陆-登记车辆-下一步");
    const hphm = this.prefix.getPrefix() + this.plate.getText();
    const hpzl = this.type.getSelectedValue();
    const clsbdh = this.code.getText();
    if (!FieldCheck.isPlateLength(hphm, hpzl)) return this.plate.showError("请正确输入车牌号！");
    if (clsbdh.length < 6) return this.code.showError("识别码长度应该为6位！");

    const request = QuerySurveilRequest.of({
      hphm,
      hpzl,
      clsbdh,
      collect: true,
      mobileSource: MobileConstants.orgName,
    });
    MessageDialog.progress("正在验证车信息...");
    MyRPC.getUserRemoteService().modifyUserCity(
      HphmCity.getCityByPlatePrefix(hphm.slice(0, 2)) ?? MobileConstants.otherPlatesCity,
      new MyAsyncCallback((city) => {
        MySession.setCurrentCity(city);
        this.addVehicle(request);
      }),
    );
  }

  private addVehicle(request: QuerySurveilRequest) {
    MessageDialog.progress("登记车辆中...");
    MyRPC.getTraffRemoteService().addUserVeh(request, new MyAsyncCallback((user) => user && this.onVehicleAdded(user)));
  }

  private onVehicleAdded(user: UUser) {
    if (!MySession.updateUser(user)) return;
    rememberUser(user.phoneNo);
    if (FieldCheck.isNotBlank(user.jszh)) {
      this.goTo(new UserPlace("SetupJszExistView"));
    } else {
      jszInFlow.put(true);
      this.goTo(new UserPlace("SetupRegisterJszView"));
    }
  }
}
