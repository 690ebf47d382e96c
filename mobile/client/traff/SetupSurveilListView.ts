import { QuerySurveilRequest } from "../../shared/model/QuerySurveilRequest";
import type { QuerySurveilResponse } from "../../shared/model/QuerySurveilResponse";
import type { UUserVehicleInfo } from "../../shared/model/UUserVehicleInfo";
import { goToLoggedIn } from "../core/loginGate";
import { leaveIfNotLoggedIn, MyAsyncCallback } from "../core/MyAsyncCallback";
import * as MySession from "../core/MySession";
import { AnalysePlace, TraffPlace } from "../core/places";
import type { AsyncCallback } from "../core/rpc/RemoteServiceStub";
import * as UsageStats from "../core/UsageStats";
import * as MessageDialog from "../core/ui/MessageDialog";
import { PhoneView } from "../core/ui/PhoneView";
import { isBlank, isNotBlank } from "../core/util/FieldCheck";
import { historyOf, lacking } from "./history";
import { ListedViolations } from "./ListedViolations";
import { leftOfVehicle, listedAnswer, listedVehicle } from "./listed";
import { queryVehicle } from "./queryVehicle";
import type { Found } from "./violationSources";

const place = new TraffPlace("SetupSurveilListView");

/** The violations of any vehicle: what cameras have seen, and what was decided. */
export class SetupSurveilListView extends PhoneView {
  private readonly request = listedVehicle.get();
  override readonly instead = this.request ? undefined : new TraffPlace("SetupQuerySurveilView");
  protected override readonly next = [
    "SetupQueryDriverlicenseView",
    "SetupInputDriverlicenseView",
    "SetupHistoricalDataAnalyseView",
  ] as const;
  private readonly list = new ListedViolations(this, {
    place,
    left: leftOfVehicle,
    load: (answer) => this.load(answer),
    isDecided: ({ xh }) => isBlank(xh),
    onOpen: () => count("交通违法-车辆列表-违法列表-办理"),
    tabs: [
      { name: "电子警察", holds: ({ xh }) => isNotBlank(xh), emptyText: "无电子警察违法信息" },
      { name: "已确认违法", holds: ({ xh }) => isBlank(xh), emptyText: "无已确认违法信息" },
    ],
  });

  protected override getTitle() {
    return this.request?.hphm || "交通违法";
  }

  override init() {
    this.setRightTextButton("历史违法", () => this.openHistory());
    this.list.start();
  }

  protected override content() {
    return this.list.template();
  }

  private load(answer: AsyncCallback<Found>) {
    const show = (found: QuerySurveilResponse | null) =>
      answer.onSuccess({ violations: found?.traffRecords ?? [], emptyText: found?.errCode });
    const known = listedAnswer.take();
    if (known) return show(known);
    // The characters of the form have served
    const enter = MySession.user !== undefined;
    const request = QuerySurveilRequest.of({ ...this.request, enter, validatecode: null });
    queryVehicle(request, { onSuccess: show, onFailure: (failure) => answer.onFailure(failure) });
  }

  private openHistory() {
    if (!this.request) return;
    if (!MySession.user) {
      this.list.leave();
      return goToLoggedIn(place);
    }
    const vehicle = this.request;
    const open = (vehicles: readonly UUserVehicleInfo[]) => {
      if (!vehicles.length) {
        lacking.put("vehicle");
        return this.goTo(new AnalysePlace("SetupAnalyseErrorView"));
      }
      count("历史违法");
      this.list.leave();
      historyOf.put({ vehicle });
      this.goTo(new AnalysePlace("SetupHistoricalDataAnalyseView"));
    };
    const fail = (failure: unknown) => leaveIfNotLoggedIn(failure) || MessageDialog.alert("系统繁忙，请稍后重试");
    MessageDialog.loading();
    MySession.needUserList("vehicles", new MyAsyncCallback(open, fail));
  }
}

const count = (what: string) => UsageStats.trackEvent("交通违法", "onclick", what);
