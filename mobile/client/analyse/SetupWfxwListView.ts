import "../resources/kit/list.css";
import "./analyse.css";
import { html } from "lit-html";
import { WflxEnum } from "../../shared/model/WflxEnum";
import type { WfxwDetailInfo } from "../../shared/model/WfxwDetailInfo";
import { reportFailureUnlessOffline } from "../core/MyAsyncCallback";
import * as MyRPC from "../core/MyRPC";
import { AnalysePlace } from "../core/places";
import * as UsageStats from "../core/UsageStats";
import { Asked } from "../core/ui/Asked";
import { PagedList } from "../core/ui/PagedList";
import { PhoneView } from "../core/ui/PhoneView";
import { noDataPanel } from "../core/ui/placeholders";
import { tabs } from "../core/ui/tabs";
import { trimToEmpty } from "../core/util/FieldCheck";
import { closedHead, closedLines } from "../traff/olderViolation";
import { violationCard } from "../traff/violationCard";
import { fromPast } from "../traff/violationSources";
import { leftOfKind, pastOfKind, pastViolation, regulatedKind } from "./history";

const [ofCamera, decided] = ["电子警察", "已确认违法"] as const;
const tabOf = ({ wflx }: WfxwDetailInfo) => (trimToEmpty(wflx) === WflxEnum.非现场违法事实.code ? ofCamera : decided);

/** So much of the explanation stands above the list; all of it stands with the regulations. */
const maxLength = 56;
const shorten = (text: string) => (text.length < maxLength ? text : `${text.slice(0, maxLength)}...`);

/** The past violations of one kind, and what the kind is about. */
export class SetupWfxwListView extends PhoneView {
  private readonly violations = pastOfKind.get() ?? [];
  override readonly instead = this.violations.length ? undefined : new AnalysePlace("SetupAnalyseHomeView");
  protected override readonly next = ["SetupVecDetailView", "LawRegulation"] as const;
  private readonly kind = this.violations[0]?.lbmc ?? "";
  private readonly asked = new Asked<Map<string | null, string | null>[] | null>(
    this,
    (answer) => MyRPC.getAnalyseRemoteService().queryWfxwExplanation(null, this.kind, answer),
    { onFailure: reportFailureUnlessOffline },
  );
  private readonly left = leftOfKind.take();
  private tab = this.left?.tab ?? ofCamera;
  private readonly list = new PagedList<WfxwDetailInfo>(this, {
    pageSize: Number.POSITIVE_INFINITY,
    load: (_, answer) => answer.onSuccess(this.violations),
    idOf: (violation) => violation,
    draw: (violations) => this.cards(violations.filter((one) => tabOf(one) === this.tab)),
    endText: "",
    left: this.left?.rows,
  });

  protected override getTitle() {
    return this.kind;
  }

  override init() {
    this.list.start();
    this.asked.ask();
  }

  private get explanation() {
    return this.asked.value?.[0]?.get("explanation")?.replaceAll("\n", "") ?? "";
  }

  protected override content() {
    const choose = (name: string) => {
      this.tab = name;
      this.list.update();
      this.update();
    };
    return html`
      <section class="backgroundfff analyse_kind">
        <div class="horizontal align_c">
          <h2 class="boxflex1">${this.kind}</h2>
          <button type="button" class="ui-link ui-touch" @click=${() => this.showLaw()}>详细..</button>
        </div>
        <p class="ui-sub">${shorten(this.explanation)}</p>
      </section>
      ${tabs([ofCamera, decided], this.tab, choose)}${this.list.element}`;
  }

  private cards(violations: readonly WfxwDetailInfo[]) {
    if (violations.length) return violations.map((violation) => this.card(violation));
    return noDataPanel(this.tab === ofCamera ? "无电子警察违法信息" : "无已确认违法信息");
  }

  private card(violation: WfxwDetailInfo) {
    const past = fromPast(violation);
    const opening = { toggle: () => this.open(violation) };
    return violationCard(closedHead(past, this.tab === decided, past.fkje), closedLines(past, true), { opening });
  }

  private open(violation: WfxwDetailInfo) {
    UsageStats.trackEvent("历史违法分析", "onclick", "历史违法分析-历史违法详情");
    this.leave();
    pastViolation.put(violation);
    this.goTo(new AnalysePlace("SetupVecDetailView"));
  }

  private showLaw() {
    UsageStats.trackEvent("历史违法分析", "onclick", "历史违法分析-违法类型详情");
    this.leave();
    regulatedKind.put({ kind: this.kind, explanation: this.explanation });
    this.goTo(new AnalysePlace("LawRegulation"));
  }

  private leave() {
    leftOfKind.put({ tab: this.tab, rows: this.list.leave() });
  }
}
