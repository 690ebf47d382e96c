import "../resources/kit/map.css";
import { html, nothing } from "lit-html";
import * as LoginEvent from "../core/LoginEvent";
import { isMirrorEdition } from "../core/MobileConstants";
import { MyAsyncCallbackWithoutMessage } from "../core/MyAsyncCallback";
import * as MyPhoneHandlerManager from "../core/MyPhoneHandlerManager";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import { answerOf } from "../core/rpc/answerOf";
import type { PhoneView } from "../core/ui/PhoneView";
import * as DateUtil from "../core/util/DateUtil";
import { picture } from "../resources/picture";
import { needAnswer } from "../xxgz/restrictionAnswers";
import { findClosedCrossings, isWhole } from "../xxgz/restrictions";
import * as MyLocationInfo from "./MyLocationInfo";

/** The crossings that are closed today to the user's car. */
export class RestrictionBanner {
  private readonly screen: PhoneView;
  private closed = "";

  constructor(screen: PhoneView) {
    this.screen = screen;
  }

  template() {
    if (!this.closed) return nothing;
    return html`
      <div class="ui-mapbanner">
        <img src=${picture("images/2.0/lsh/jinzhi.png")} width="24" height="24" alt="今日限行" />
        <div class="road_banner ui-moving"><span class="ui-moving_room"><span class="ui-moving_text">${this.closed}</span></span></div>
      </div>`;
  }

  start() {
    this.screen.own(LoginEvent.on(() => this.load()));
    this.screen.own(MyPhoneHandlerManager.addOnlineHandler(() => this.load()));
    if (isMirrorEdition) this.screen.own(MyLocationInfo.onCity(() => this.load()));
    this.screen.daily(() => this.load());
  }

  private async load() {
    const plate = MySession.user?.currentVehicle?.hphm;
    if (!plate) return this.show("");
    const city = (isMirrorEdition && MyLocationInfo.city) || MySession.getCurrentCity();
    const day =
      (await answerOf(MyRPC.getUserRemoteService().getCurrentDate)) ?? DateUtil.format("yyyy-MM-dd", new Date());
    needAnswer(
      city,
      day,
      new MyAsyncCallbackWithoutMessage(
        (answer) => {
          const closed = isWhole(answer) ? findClosedCrossings(answer, plate) : undefined;
          this.show(closed?.map(({ name }) => name).join("、") ?? "");
        },
        () => this.show(""),
      ),
    );
  }

  private show(closed: string) {
    this.closed = closed;
    this.screen.update();
  }
}
