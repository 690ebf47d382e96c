import { html, nothing } from "lit-html";
import { isScreenGone } from "../../../sdk/screenBound";
import { QuerySurveilRequest } from "../../shared/model/QuerySurveilRequest";
import type { QuerySurveilResponse } from "../../shared/model/QuerySurveilResponse";
import { MyAsyncCallback, reportFailure } from "../core/MyAsyncCallback";
import { TraffPlace } from "../core/places";
import * as UsageStats from "../core/UsageStats";
import { agreement } from "../core/ui/agreement";
import { CarFields } from "../core/ui/CarFields";
import { keepTyped } from "../core/ui/keepTyped";
import { MDateBox } from "../core/ui/MDateBox";
import * as MessageDialog from "../core/ui/MessageDialog";
import { PhoneView } from "../core/ui/PhoneView";
import { queryLabel } from "../core/ui/queryLabel";
import { ValidateCodeBox } from "../core/ui/ValidateCodeBox";
import * as DateUtil from "../core/util/DateUtil";
import { listedVehicle, listVehicle } from "./listed";
import { loadLastQuery, saveLastQuery } from "./queryMemory";
import { queryVehicle } from "./queryVehicle";

/** Asks for the violations of any vehicle. Guests have such a form, and members one that can save the vehicle, too. */
export abstract class VehicleQueryView extends PhoneView {
  protected override readonly next = ["SetupSurveilListView", "SetupLawStateView"] as const;
  protected readonly car = new CarFields({ ofProvince: true });
  private readonly day = new MDateBox({ title: "车辆注册日期" });
  private readonly captcha = new ValidateCodeBox();
  private agreed = true;

  /** Who asks, in the words of the statistics. */
  protected abstract readonly asker: "未登录" | "已登录";

  /** What stands above the form. */
  protected abstract above(): unknown;

  /** Whether the account shall keep the vehicle; that takes the end of its identification code. */
  protected get collects() {
    return false;
  }

  /** Whether the vehicle can be kept. */
  protected check() {
    return true;
  }

  /** The form begins with the vehicle that was asked about last, or with none. */
  protected begin(isEmpty = false) {
    const last = isEmpty ? undefined : (listedVehicle.get() ?? loadLastQuery());
    if (last) {
      this.car.fill(last);
      if (last.ccdjrq) this.day.setValue(DateUtil.parseDate(last.ccdjrq));
    }
    keepTyped(this, [this.car, this.day]);
  }

  protected override content() {
    const { plate, type, code } = this.car;
    const toggle = () => {
      this.agreed = !this.agreed;
    };
    const read = () => {
      this.count("查看法律声明");
      this.goTo(new TraffPlace("SetupLawStateView"));
    };
    return html`
      <form class="ui-scroll ui-pad" @submit=${() => this.query()}>
        ${this.above()}
        <div class="EditWidgetList">
          ${plate.element}${type.element}${this.day.element}${this.captcha.element}${this.collects ? code.element : nothing}
        </div>
        ${agreement("《法律声明》", this.agreed, toggle, read)}
        <button class="ui-button" ?disabled=${!this.agreed}>${queryLabel("交通违法查询", this.agreed)}</button>
      </form>`;
  }

  private query() {
    const { car, day, captcha, collects } = this;
    if (!this.agreed) return;
    this.count("查询");
    if (!car.checkPlate() || !day.check() || !captcha.check() || !this.check() || !this.checkOnline()) return;
    const request = QuerySurveilRequest.of({
      ...car.getCar(),
      ...(!collects && { clsbdh: "" }),
      ccdjrq: day.getDay(),
      validatecode: captcha.getText(),
      enter: this.asker === "已登录",
      collect: collects,
    });
    saveLastQuery(request);
    const show = (answer: QuerySurveilResponse | null) => {
      // He may be looking at another car by now
      if (isScreenGone()) return;
      if (answer) listVehicle(request, answer);
      else reportFailure(answer);
    };
    MessageDialog.loading();
    queryVehicle(request, new MyAsyncCallback(show, (failure) => captcha.takeFailure(failure)));
  }

  private count(what: string) {
    UsageStats.trackEvent("交通违法", "onclick", `交通违法-车牌号码(${this.asker})-${what}`);
  }
}
