import { html } from "lit-html";
import { JszRequest } from "../../shared/model/JszRequest";
import type { JszResponse } from "../../shared/model/JszResponse";
import { getFailureMessage, leaveIfNotLoggedIn, MyAsyncCallback } from "../core/MyAsyncCallback";
import * as MyPhoneHandlerManager from "../core/MyPhoneHandlerManager";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import { TraffPlace, UserPlace } from "../core/places";
import { networkFailurePanel } from "../core/ui/FormatUtil";
import { waitingRows } from "../core/ui/PagedList";
import { PhoneView } from "../core/ui/PhoneView";
import { isBlank } from "../core/util/FieldCheck";
import { askForLicence } from "./askForLicence";
import { countPoints, daysToClearing } from "./counters";
import { loadCarAndJszInfo, saveCarAndJszInfo } from "./homeSummary";
import { licencePanel } from "./licencePanel";

/** The user's driving licence, with the days until its points are cleared. */
export class SetupQueryJszInfoView extends PhoneView {
  override readonly instead = MySession.user ? undefined : new UserPlace("SetupLoginView");
  private licence: JszResponse | undefined;
  private days = Number.POSITIVE_INFINITY;
  private isWaiting = false;
  private failure: string | undefined;

  protected override getTitle() {
    return "驾驶证信息";
  }

  override init() {
    this.backButton.text = "驾驶证";
    this.addBackHandler(() => this.goTo(new TraffPlace("SetupJszServiceView")));
    if (isBlank(MySession.user?.jszh)) return askForLicence(this);
    this.own(MyPhoneHandlerManager.addOnlineHandler(() => this.failure && this.load()));
    this.load();
  }

  private load() {
    const { jszh = null, dabh = null } = MySession.user ?? {};
    this.isWaiting = true;
    this.failure = undefined;
    this.update();
    const fail = (failure: unknown) => {
      if (leaveIfNotLoggedIn(failure)) return;
      this.failure = getFailureMessage(failure);
      this.update();
    };
    const askDate = (licence: JszResponse | null) => {
      if (!licence) return fail(licence);
      const show = (today: string | null) => this.show(licence, today ?? "");
      MyRPC.getUserRemoteService().getCurrentDate(new MyAsyncCallback(show, fail));
    };
    MyRPC.getTraffRemoteService().queryJsz(
      JszRequest.of({ jszh, dabh, jszType: "me" }),
      new MyAsyncCallback(askDate, fail),
    );
  }

  private show(licence: JszResponse, today: string) {
    this.days = daysToClearing(licence.cclzrq, today);
    this.licence = licence;
    this.isWaiting = false;
    this.update();
    const { ljjf, yxqs, cclzrq } = licence;
    const jsz = MySession.user?.jszh ?? null;
    saveCarAndJszInfo(Object.assign(loadCarAndJszInfo(), { jsz, ljjf, jszyxqs: yxqs, jszcclzrq: cclzrq }));
  }

  protected override content() {
    if (this.failure) return networkFailurePanel(() => this.load(), this.failure);
    if (this.isWaiting) return html`<div class="ui-pad">${waitingRows()}</div>`;
    const { sfzmhm, xm, zjcx, ljjf, yxqs, yxqz } = this.licence ?? {};
    const rows = [
      ["驾驶证:", sfzmhm],
      ["姓名:", xm],
      ["准驾车型:", zjcx],
      ["剩余分值:", ljjf !== undefined && `${countPoints(ljjf)}分`],
      ["有效起始日期:", yxqs?.slice(0, 10)],
      ["换证日期:", yxqz && `${yxqz.slice(0, 10)}前90日内申请换领新驾驶证`],
    ] as const;
    return html`<div class="ui-scroll ui-pad ui-stack">${licencePanel("距离清分日期", this.days, rows)}</div>`;
  }
}
