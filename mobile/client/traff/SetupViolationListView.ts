import { html } from "lit-html";
import { JszRequest } from "../../shared/model/JszRequest";
import { QueryViolationResponse } from "../../shared/model/QueryViolationResponse";
import type { TraffRecord } from "../../shared/model/TraffRecord";
import { WflxEnum } from "../../shared/model/WflxEnum";
import { formatFenAsYuan } from "../../shared/money";
import * as MySession from "../core/MySession";
import { AnalysePlace, TraffPlace, UserPlace } from "../core/places";
import type { AsyncCallback } from "../core/rpc/RemoteServiceStub";
import * as UsageStats from "../core/UsageStats";
import { PhoneView } from "../core/ui/PhoneView";
import * as DateUtil from "../core/util/DateUtil";
import { isBlank, maskMiddle } from "../core/util/FieldCheck";
import { historyOf, lacking } from "./history";
import { ListedViolations } from "./ListedViolations";
import { saveJszViolationSummary } from "./licenceSummary";
import { leftOfLicence, namedLicence } from "./listed";
import { sumUp } from "./sumUp";
import { type Found, findOfLicence } from "./violationSources";

const place = new TraffPlace("SetupViolationListView");

/** What was decided against the holder of the user's driving licence. */
export class SetupViolationListView extends PhoneView {
  private readonly request = namedLicence.get()?.request;
  override readonly instead = findPlaceInstead(this.request);
  protected override readonly next = ["SetupQueryDriverlicenseView", "SetupHistoricalDataAnalyseView"] as const;
  private readonly list = new ListedViolations(this, {
    place,
    left: leftOfLicence,
    load: (answer) => this.load(answer),
    isDecided: () => true,
    canOpen: ({ wflx }) => wflx === WflxEnum.已处罚的违法事实.code,
    onOpen: () => UsageStats.trackEvent("驾驶证业务", "onclick", "驾驶证业务-驾驶证信息-违法列表-办理"),
  });

  protected override getTitle() {
    return ["驾驶证违法", maskMiddle(this.request?.jszh, 5, 5)] as const;
  }

  override init() {
    this.setRightTextButton("历史违法", () => this.openHistory());
    this.list.start();
  }

  protected override content() {
    const { violations, isThere } = this.list;
    const cell = (value: unknown, name: string) => html`<div><span>${value}</span><span>${name}</span></div>`;
    const known = (value: unknown) => (isThere ? value : "--");
    return html`
      <div class="wzcx_topPanel">
        ${cell(known(html`${violations.length}<small>笔</small>`), "未处理违法")}
        ${cell(known(html`${formatFenAsYuan(totalOf(violations))}<small>元</small>`), "总金额")}
        <div class="wzcx_topDay"><span>${DateUtil.format("yyyy-MM-dd", this.list.time)}</span><span>查询日期</span></div>
      </div>
      ${this.list.template()}`;
  }

  private load(answer: AsyncCallback<Found>) {
    const { request } = this;
    const session = MySession.sessionNo;
    const show = (found: Found) => {
      const { violations } = found;
      const response = QueryViolationResponse.of({ traffRecords: [...violations] });
      if (request && session === MySession.sessionNo) saveJszViolationSummary(request, response, totalOf(violations));
      answer.onSuccess(found);
    };
    findOfLicence({ onSuccess: show, onFailure: (failure) => answer.onFailure(failure) }, request);
  }

  private openHistory() {
    const { jszh = null, dabh = null } = MySession.user ?? {};
    this.list.leave();
    if (isBlank(jszh) || isBlank(dabh)) {
      lacking.put("licence");
      return this.goTo(new AnalysePlace("SetupAnalyseErrorView"));
    }
    historyOf.put({ licence: JszRequest.of({ jszh, dabh }) });
    this.goTo(new AnalysePlace("SetupHistoricalDataAnalyseView"));
  }
}

function findPlaceInstead(request: JszRequest | undefined) {
  if (!MySession.user) return new UserPlace("SetupLoginView");
  return request ? undefined : new TraffPlace("SetupJszView");
}

/** Fines and late fees, in fen. */
function totalOf(violations: readonly TraffRecord[]) {
  const { fines, lateFees } = sumUp(violations);
  return fines + lateFees;
}
