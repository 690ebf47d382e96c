import "../resources/kit/list.css";
import "../resources/kit/pay.css";
import "./analyse.css";
import { html } from "lit-html";
import * as MyRPC from "../core/MyRPC";
import { AnalysePlace } from "../core/places";
import { PagedList } from "../core/ui/PagedList";
import { PhoneView } from "../core/ui/PhoneView";
import { regulatedKind } from "./history";

type Regulation = Map<string | null, string | null>;

const pageSize = 11;

/** What the law says about all violations of a kind. */
export class LawRegulation extends PhoneView {
  private readonly shown = regulatedKind.get();
  override readonly instead = this.shown ? undefined : new AnalysePlace("SetupWfxwListView");
  private readonly list = new PagedList<Regulation>(this, {
    pageSize,
    load: (offset, answer) =>
      MyRPC.getAnalyseRemoteService().queryWfxwDetail(
        null,
        this.shown?.kind ?? null,
        String(offset + 1),
        String(offset + pageSize),
        answer,
      ),
    idOf: (regulation) => JSON.stringify([...regulation]),
    above: () => html`
      <header class="analyse_head">
        <h2><b>${this.shown?.kind}</b></h2><p class="ui-sub">${this.shown?.explanation}</p>
      </header>`,
    draw: (regulations) => regulations.map(card),
    endText: "无更多信息！",
  });

  protected override getTitle() {
    return "违法分析";
  }

  override init() {
    this.list.start();
  }

  protected override content() {
    return this.list.element;
  }
}

const card = (regulation: Regulation) => html`
  <section class="ui-card">
    <h2 class="ui-cardtitle">违法代码：${regulation.get("wfxw")}</h2>
    <div class="analyse_text">
      <p>${regulation.get("wfnr")}</p>
      <p class="ui-sub">罚款${regulation.get("fkje_dut")}元、记${regulation.get("wfjfs")}分</p>
    </div>
  </section>`;
