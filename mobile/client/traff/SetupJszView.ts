import "../resources/kit/frame.css";
import { html } from "lit-html";
import { JszRequest } from "../../shared/model/JszRequest";
import { leaveIfNotLoggedIn, reportFailureUnlessOffline } from "../core/MyAsyncCallback";
import * as MyPhoneHandlerManager from "../core/MyPhoneHandlerManager";
import * as MySession from "../core/MySession";
import { HomePlace, TraffPlace, UserPlace } from "../core/places";
import * as UsageStats from "../core/UsageStats";
import * as MessageDialog from "../core/ui/MessageDialog";
import { PhoneView } from "../core/ui/PhoneView";
import { noDataPanel } from "../core/ui/placeholders";
import { queryLabel } from "../core/ui/queryLabel";
import * as DateUtil from "../core/util/DateUtil";
import { isBlank } from "../core/util/FieldCheck";
import { picture } from "../resources/picture";
import { daysToClearing } from "./counters";
import type { JszSummary } from "./JszSummary";
import { jszQuery } from "./jszQuery";
import { licenceHead } from "./licenceHead";
import { olderLicencePanel } from "./licencePanel";
import { loadJszSummary } from "./licenceSummary";
import { listLicence, namedLicence } from "./listed";
import { queryNamedLicence } from "./queryNamedLicence";
import { removeLicence } from "./removeLicence";

const clearingNotice =
  "由于系统调整导致小部分用户驾驶证未及时清分，若您发现该情况，请携带本人相关证件到违法处理窗口申诉。";

/** The user's own driving licence as the older screens show it, with the ways to its violations and to other licences. */
export class SetupJszView extends PhoneView {
  private readonly request = findRequest();
  override readonly instead = this.findPlaceInstead();
  protected override readonly swipesBack = false;
  protected override readonly next = ["SetupViolationListView", "SetupInputJszView"] as const;
  private licence: JszSummary | null = null;
  /** Dots that move while the server is asked. */
  private dots: number | undefined;

  private findPlaceInstead() {
    if (!MySession.user) return new UserPlace("SetupLoginView");
    return isBlank(this.request.jszh) ? new TraffPlace("SetupInputJszView") : undefined;
  }

  protected override getTitle() {
    return "驾驶证业务";
  }

  override init() {
    jszQuery.put({ type: "me", request: this.request });
    this.own(MyPhoneHandlerManager.addOnlineHandler(() => this.licence || this.load()));
    this.every(1000, () => {
      if (this.dots === undefined) return;
      this.dots = (this.dots + 1) % 4;
      this.update();
    });
    // The form has just brought it
    if (namedLicence.get()?.answer?.sfzmhm === this.request.jszh) this.licence = this.findKnown();
    if (!this.licence) this.load();
    this.own(MyPhoneHandlerManager.addNewDayHandler(() => this.load()));
  }

  /** What the phone keeps, if it is of this licence. */
  private findKnown() {
    const known = loadJszSummary();
    return known?.yxqs && known.sfzmhm === this.request.jszh ? known : null;
  }

  private load() {
    if (this.dots !== undefined) return;
    this.dots = 0;
    const show = () => {
      this.dots = undefined;
      this.licence = this.findKnown();
      this.update();
    };
    const fail = (failure: unknown) => {
      if (leaveIfNotLoggedIn(failure)) return;
      show();
      if (!this.licence) reportFailureUnlessOffline(failure);
    };
    queryNamedLicence(this.request, show, fail);
    this.update();
  }

  protected override content() {
    return html`
      <div class="ui-scroll ui-pad ui-stack">
        ${licenceHead(this.request.jszh, this.licence?.xm, MySession.isRealNameUser() ? undefined : this.deleteButton())}
        ${this.state()}
        <button type="button" class="ui-button" @click=${() => this.listViolations()}>${queryLabel("交通违法查询")}</button>
        <div class="ui-group">
          <button type="button" class="ui-row" @click=${() => this.askForOther()}>
            <img src=${picture("images/user/licence.png")} width="35" height="35" alt="" />
            <span class="boxflex1">查询其他驾驶证<span class="ui-sub">扣分、清分周期</span></span><i class="icon_arrow"></i>
          </button>
        </div>
      </div>`;
  }

  private state() {
    const { licence, dots } = this;
    if (dots !== undefined) return html`<p class="ui-more" role="status">驾驶证信息查询中${".".repeat(dots)}</p>`;
    if (!licence)
      return noDataPanel(
        "未查询到驾驶证信息",
        html`<button type="button" class="ui-button ui-button_plain" @click=${() => this.load()}>请点击刷新</button>`,
      );
    const { lastModified, yxqs, ljjf } = licence;
    const days = daysToClearing(yxqs, new Date());
    // Shortly after the day some still have their points
    const isDoubtful = days >= 357 && days < 365 && ljjf > 0;
    const note = html`
      <button type="button" class="ui-touch" aria-label="清分说明" @click=${() => MessageDialog.alert(clearingNotice)}>
        <img src=${picture("images/core/help.png")} width="24" height="24" alt="" />
      </button>`;
    const day = lastModified ? DateUtil.format("yyyy-MM-dd", lastModified) : "";
    return olderLicencePanel(licence, ["更新日期：", day], isDoubtful ? note : undefined);
  }

  private deleteButton() {
    const remove = () => removeLicence(() => this.goTo(new HomePlace("SetupHomeView")));
    return html`
      <button type="button" class="ui-touch" aria-label="删除驾驶证" @click=${() => MessageDialog.confirm("确认删除该驾驶证？", remove)}>
        <img src=${picture("images/core/deleteA.png")} width="20" height="20" alt="" />
      </button>`;
  }

  private listViolations() {
    count("jszIllegalchk");
    listLicence(this.request, namedLicence.get()?.answer);
  }

  private askForOther() {
    count("jszOtherschk");
    jszQuery.put({ type: "other", request: this.request });
    this.goTo(new TraffPlace("SetupInputJszView"));
  }
}

const count = (what: string) => UsageStats.trackEvent("驾驶证业务", "onclick", what);

/** The licence that he has asked for by its numbers, or that of his account. */
function findRequest() {
  const { jszh = null, dabh = null } = MySession.user ?? {};
  const asked = jszQuery.get()?.request;
  return JszRequest.of({ jszh, dabh, ...asked, jszType: "me", validatecode: "" });
}
