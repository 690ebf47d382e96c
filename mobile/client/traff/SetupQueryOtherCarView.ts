import { html } from "lit-html";
import { isScreenGone } from "../../../sdk/screenBound";
import { PanelType } from "../../shared/_enum/PanelType";
import { QuerySurveilRequest } from "../../shared/model/QuerySurveilRequest";
import type { QuerySurveilResponse } from "../../shared/model/QuerySurveilResponse";
import { MyAsyncCallback } from "../core/MyAsyncCallback";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import { TraffPlace, UserPlace } from "../core/places";
import * as UsageStats from "../core/UsageStats";
import { CarFields } from "../core/ui/CarFields";
import { keepTyped } from "../core/ui/keepTyped";
import * as MessageDialog from "../core/ui/MessageDialog";
import { PhoneView } from "../core/ui/PhoneView";
import { otherCar, startQuery } from "./violationQuery";

/** Asks for the violations of another car than the user's current one; the list shows them. */
export class SetupQueryOtherCarView extends PhoneView {
  override readonly instead = MySession.user ? undefined : new UserPlace("SetupLoginView");
  private readonly car = new CarFields();

  protected override getTitle() {
    return "违法查询";
  }

  override init() {
    this.backButton.text = "违法查询";
    keepTyped(this, [this.car]);
  }

  protected override content() {
    return html`
      <form class="ui-scroll ui-pad vertical" @submit=${() => this.query()}>
        ${this.car.elements}
        <button class="ui-button" ?disabled=${this.car.isIncomplete()}>查询</button>
      </form>`;
  }

  private query() {
    if (!this.car.checkPlate("请输入正确的车牌号码") || !this.checkOnline()) return;
    const request = QuerySurveilRequest.of({ ...this.car.getCar(), enter: true });
    const show = (answer: QuerySurveilResponse | null) => {
      // Who has gone back meanwhile looks at his own car again
      if (!answer || isScreenGone()) return;
      UsageStats.trackEvent("车辆违章", "点击", "车辆违章-违法列表-其他车辆-查询");
      startQuery(PanelType.车辆违章);
      otherCar.put({ request, answer });
      this.goBackTo(new TraffPlace("SetupQueryViolationsView"));
    };
    MessageDialog.loading();
    MyRPC.getTraffRemoteService().queryTraffs(request, new MyAsyncCallback(show));
  }
}
