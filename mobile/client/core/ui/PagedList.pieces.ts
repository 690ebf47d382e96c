import { html, type TemplateResult } from "lit-html";
import { type ListOptions, PagedList, waitingRows } from "./PagedList";
import { PhoneView } from "./PhoneView";
import { networkFailurePanel, noDataPanel } from "./placeholders";

interface Trip {
  id: number;
  street: string;
}

const streets = ["滨江东路", "云桥路", "南汀大道", "城西路"];
const trips = Array.from({ length: 45 }, (_, i): Trip => ({ id: i + 1, street: streets[i % 4] ?? "" }));

const rows = (shown: readonly Trip[]) => html`
  <div class="ui-group">
    ${shown.map(({ id, street }) => html`<button type="button" class="ui-row">${street}<span class="ui-row_value">第${id}条</span></button>`)}
  </div>`;

/** A screen with such a list. The second page fails at first. */
class TripsView extends PhoneView {
  protected override readonly showHeader = false;
  private failures = 1;
  private readonly list: PagedList<Trip>;

  constructor(options: Pick<ListOptions<Trip>, "above" | "below" | "growsUp" | "left"> = {}) {
    super();
    this.list = new PagedList<Trip>(this, {
      load: (offset, answer) => {
        setTimeout(() => {
          if (offset === 20 && this.failures-- > 0) answer.onFailure(new Error("Only this once"));
          else answer.onSuccess(trips.slice(offset, offset + 20));
        }, 600);
      },
      idOf: ({ id }) => id,
      draw: rows,
      ...options,
    });
    this.list.start();
    this.update();
  }

  protected override content() {
    return this.list.element;
  }
}

const down = new TripsView();
const up = new TripsView({ growsUp: true });
const left = new TripsView({
  left: { rows: trips.slice(0, 40), hasEnded: false, repeated: 0, time: new Date(), scrollTop: 1200, drawn: 40 },
});

const framed = new TripsView({
  above: () => html`<h2 class="ui-grouptitle">above</h2>`,
  below: () => html`<p class="ui-sub">below</p>`,
});

const pull = (state: string, text: string, note = "", end = false): TemplateResult => html`
  <div class="ui-pull ${end ? "ui-pull_end" : ""}" data-pull=${state}><p><b>${text}</b>${note}</p></div>`;

export default {
  "45 rows in pages of 20; pull it from both ends. The second page fails once": () => down.element,
  "The newest last: older pages come in above": () => up.element,
  "Left and come back to: the rows and the place are as they were": () => left.element,
  "With what is no row, above and below": () => framed.element,
  "The first page is on its way": () => waitingRows(3),
  "Nothing to show": () => noDataPanel("暂未有相关信息"),
  "The first page failed": () => networkFailurePanel(() => {}),
  "Below the last row: more, on its way, failed, the end": () => html`
    <button type="button" class="ui-more">查看更多</button>
    <button type="button" class="ui-more" aria-busy="true">加载中…</button>
    <button type="button" class="ui-more">加载失败，点击重试</button>
    <p class="ui-more ui-more_end">没有更多的记录</p>`,
  "Pulled from the top: near, far, loading": () => [
    pull("near", "下拉更新", "更新时间：2024-05-17 08:42"),
    pull("far", "松开加载", "更新时间：05-17 08:42"),
    pull("loading", "加载新数据中", "05-17 08:42"),
  ],
  "Pulled past the end: near, far": () => [pull("near", "上拉加载更多", "", true), pull("far", "松开加载", "", true)],
};
