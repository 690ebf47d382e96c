import { html } from "lit-html";
import { QuerySurveilRequest } from "../../shared/model/QuerySurveilRequest";
import type { QuerySurveilResponse } from "../../shared/model/QuerySurveilResponse";
import type { UUser } from "../../shared/model/UUser";
import type { UUserVehicleInfo } from "../../shared/model/UUserVehicleInfo";
import {
  MyAsyncCallback,
  MyAsyncCallbackWithoutMessage,
  reportFailure,
  tellIfNotLoggedIn,
} from "../core/MyAsyncCallback";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import { TraffPlace, UserPlace } from "../core/places";
import * as UsageStats from "../core/UsageStats";
import { agreement } from "../core/ui/agreement";
import { CarFields } from "../core/ui/CarFields";
import { keepTyped } from "../core/ui/keepTyped";
import { MDateBox } from "../core/ui/MDateBox";
import * as MessageDialog from "../core/ui/MessageDialog";
import { PhoneView } from "../core/ui/PhoneView";
import * as Toast from "../core/ui/Toast";
import { CleanAnswer, findViolations } from "../traff/findViolations";
import { forgetLeft } from "../traff/listed";
import { saveTraffSummary } from "../traff/vehicleSummary";

/** Adds a vehicle to those that the user follows, with what it has to pay. */
export class SetupAddCarView extends PhoneView {
  override readonly instead = MySession.user ? undefined : new UserPlace("SetupLoginView");
  protected override readonly next = ["SetupLawStateView"] as const;
  private readonly car = new CarFields({ ofProvince: true });
  private readonly day = new MDateBox({ title: "车辆注册日期" });
  private agreed = true;

  protected override getTitle() {
    return "车辆收藏";
  }

  override init() {
    forgetLeft();
    keepTyped(this, [this.car, this.day]);
  }

  protected override content() {
    const toggle = () => {
      count("不同意");
      this.agreed = !this.agreed;
    };
    const read = () => {
      count("法律声明");
      this.goTo(new TraffPlace("SetupLawStateView"));
    };
    return html`
      <form class="ui-scroll ui-pad vertical" @submit=${() => this.save()}>
        <div class="EditWidgetList">
          ${this.car.plate.element}${this.car.type.element}${this.day.element}${this.car.code.element}
        </div>
        ${agreement("《法律声明》", this.agreed, toggle, read)}
        <button class="MButton_Active_circle" ?disabled=${!this.agreed}>保存</button>
      </form>`;
  }

  private save() {
    count("完成");
    if (!this.car.checkPlate() || !this.day.check() || !this.car.checkCode()) return;
    showBox();
    MySession.needUserList("vehicles", new MyAsyncCallback((vehicles) => this.query(vehicles)));
  }

  /** Asks for its violations first: that shows whether the numbers belong together. */
  private query(vehicles: readonly UUserVehicleInfo[]) {
    const car = this.car.getCar();
    if (vehicles.some(({ hphm }) => hphm === car.hphm)) return this.car.plate.showError("该车辆已收藏");
    const request = QuerySurveilRequest.of({ ...car, ccdjrq: this.day.getDay(), collect: true, enter: true });
    const take = (answer: QuerySurveilResponse | null) => {
      if (answer && !(answer instanceof CleanAnswer)) saveTraffSummary(request, answer);
      this.add(request);
    };
    // The login leads back to what he has entered
    const fail = (failure: unknown) => tellIfNotLoggedIn(failure) || reportFailure(failure);
    showBox();
    findViolations(request, new MyAsyncCallback(take, fail));
  }

  private add(request: QuerySurveilRequest) {
    const take = (user: UUser | null) => {
      if (!user || !MySession.updateUser(user)) return;
      // The server has something to say about it
      MySession.fetchUnreadMessages(new MyAsyncCallbackWithoutMessage());
      Toast.show("收藏成功！", 2000);
      this.goTo(new UserPlace("SetupCollectionVehListView"));
    };
    showBox();
    MyRPC.getTraffRemoteService().addUserVeh(request, new MyAsyncCallback(take));
  }
}

/** Nobody can add it twice while the box stands. */
const showBox = () => MessageDialog.progress("车辆收藏中...", { held: true });

const count = (what: string) => UsageStats.trackEvent("我", "onclick", `我-车辆列表-车辆收藏-${what}`);
