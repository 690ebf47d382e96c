import "pictures/analyse.css";
import "./analyse.css";
import { html } from "lit-html";
import { JszRequest } from "../../shared/model/JszRequest";
import { afterLogin, goToLoggedIn } from "../core/loginGate";
import { cityName } from "../core/MobileConstants";
import * as MyFactoryImpl from "../core/MyFactoryImpl";
import * as MySession from "../core/MySession";
import { AnalysePlace, UserPlace } from "../core/places";
import * as UsageStats from "../core/UsageStats";
import { PhoneView } from "../core/ui/PhoneView";
import { SelectWidgetList } from "../core/ui/SelectWidgetList";
import { isBlank } from "../core/util/FieldCheck";
import { lacking } from "../traff/history";
import { leftKinds } from "./frequent";
import { analysedHistory } from "./history";

/** What can be learnt from the past: the user's own, and the city's. */
export class SetupAnalyseHomeView extends PhoneView {
  protected override readonly next = ["SetupAnalyseVecListView", "HighOccurViolation", "DrunkDrivingView"] as const;
  private readonly tiles = new SelectWidgetList();

  protected override getTitle() {
    return "历史违法分析";
  }

  override init() {
    const tile = (icon: string, title: string, subtitle: string, label: string, open: () => void) => {
      const onTap = () => {
        UsageStats.trackEvent("历史违法分析首页", "onclick", label);
        open();
      };
      return { icon, title, subtitle, onTap };
    };
    this.tiles.show([
      tile("analyse-car", "机动车违法分析", "查看车辆历史违法\n现场图片,违法行为说明", "lswffxCar", () =>
        goToLoggedIn(new AnalysePlace("SetupAnalyseVecListView")),
      ),
      tile("analyse-driver", "驾驶人违法分析", "查看驾驶人历史违法\n违法地点,违法行为说明", "lswffxDriver", openDriver),
      tile(
        "analyse-frequent",
        "高发违法分析",
        `统计过去一个月内${cityName}交通违法行为前20的高发点`,
        "lswffxFrequent",
        () => {
          leftKinds.take();
          this.goTo(new AnalysePlace("HighOccurViolation"));
        },
      ),
      tile("analyse-drunk", "酒驾", `统计过去一周内每天${cityName}酒驾和醉驾的次数`, "lswffxDrink", () =>
        this.goTo(new AnalysePlace("DrunkDrivingView")),
      ),
    ]);
  }

  protected override content() {
    return html`<div class="ui-scroll ui-pad analyse_home">${this.tiles.element}</div>`;
  }
}

/** What the user himself has done, whatever he drove. */
function openDriver() {
  const { user } = MySession;
  if (!user) {
    afterLogin.put((loggedIn) => loggedIn && openDriver());
    return MyFactoryImpl.goTo(new UserPlace("SetupLoginView"));
  }
  const { jszh, dabh } = user;
  if (isBlank(jszh) || isBlank(dabh)) {
    lacking.put("licence");
    return MyFactoryImpl.goTo(new AnalysePlace("SetupAnalyseErrorView"));
  }
  analysedHistory.put({ licence: JszRequest.of({ jszh, dabh, jszType: "me" }) });
  MyFactoryImpl.goTo(new AnalysePlace("SetupJdcAnalyseView"));
}
