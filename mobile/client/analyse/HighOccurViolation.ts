import "./analyse.css";
import { html } from "lit-html";
import { cityName } from "../core/MobileConstants";
import * as MyRPC from "../core/MyRPC";
import { AnalysePlace } from "../core/places";
import * as UsageStats from "../core/UsageStats";
import { PagedList } from "../core/ui/PagedList";
import { PhoneView } from "../core/ui/PhoneView";
import { type Frequent, leftKinds, mappedKind, toFrequent } from "./frequent";

/** What was done wrong most often in the city within 30 days. */
export class HighOccurViolation extends PhoneView {
  protected override readonly next = ["HighOccurMap"] as const;
  private readonly list = new PagedList<Frequent>(this, {
    pageSize: Number.POSITIVE_INFINITY,
    load: (_, answer) =>
      MyRPC.getAnalyseRemoteService().queryHighOccurTimes(null, {
        onSuccess: (rows) => answer.onSuccess(toFrequent(rows, "category")),
        onFailure: (failure) => answer.onFailure(failure),
      }),
    idOf: ({ name }) => name,
    above: () => html`<p class="analyse_head">${cityName}交通违法多发点<span class="ui-sub">30天内的数据</span></p>`,
    draw: (kinds) => html`<div class="ui-group">${kinds.map((kind) => this.row(kind))}</div>`,
    endText: "",
    left: leftKinds.take(),
  });

  protected override getTitle() {
    return "高发违法分析";
  }

  override init() {
    this.list.start();
  }

  protected override content() {
    return this.list.element;
  }

  private row({ name, counts }: Frequent) {
    return html`
      <button type="button" class="ui-row" @click=${() => this.open(name)}>
        ${name}<span class="ui-row_value"><b>${counts}次</b></span><i class="icon_arrow"></i>
      </button>`;
  }

  private open(kind: string) {
    UsageStats.trackEvent("历史违法分析", "onclick", "历史违法分析-违法多发点地图");
    leftKinds.put(this.list.leave());
    mappedKind.put(kind);
    this.goTo(new AnalysePlace("HighOccurMap"));
  }
}
