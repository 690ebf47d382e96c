import "../resources/kit/list.css";
import "../resources/kit/pay.css";
import "./analyse.css";
import { html, nothing } from "lit-html";
import { getFailureMessage, leaveIfNotLoggedIn, MyAsyncCallback } from "../core/MyAsyncCallback";
import * as MyPhoneHandlerManager from "../core/MyPhoneHandlerManager";
import * as MyRPC from "../core/MyRPC";
import { networkFailurePanel } from "../core/ui/FormatUtil";
import * as MessageDialog from "../core/ui/MessageDialog";
import { PhoneView } from "../core/ui/PhoneView";
import { weekChart } from "../core/ui/weekChart";
import { countLastWeek, lastWeekText } from "./drinkingWeek";

type Week = ReturnType<typeof countLastWeek>;

/** How many drove after drinking last week, and what that costs. */
export class DrunkDrivingView extends PhoneView {
  private readonly now = new Date();
  private drinking: Week | undefined;
  private drunk: Week | undefined;
  private failure: string | undefined;

  protected override getTitle() {
    return "违法分析";
  }

  override onLoad() {
    super.onLoad();
    this.own(MyPhoneHandlerManager.addOnlineHandler(() => this.failure && this.load()));
    this.load();
  }

  protected override content() {
    const { drinking, drunk, failure } = this;
    const cases = drunk?.reduce((sum, { count }) => sum + count, 0);
    return html`
      <div class="ui-scroll ui-pad" tabindex="0">
        ${failure ? networkFailurePanel(() => this.load(), failure) : nothing}
        ${drinking ? this.card("一周酒驾统计", weekChart("每天的笔数", drinking, { unit: "笔" })) : nothing}
        ${drunk ? this.card("一周醉驾统计", html`<p class="analyse_sum">共发生${cases}宗醉驾!</p>`) : nothing}
        ${penalties}
      </div>`;
  }

  private card(title: string, content: unknown) {
    return html`
      <section class="ui-card">
        <h2 class="ui-cardtitle analyse_week">${title}<span class="ui-sub">${lastWeekText(this.now)}</span></h2>${content}
      </section>`;
  }

  private load() {
    this.failure = undefined;
    this.update();
    MessageDialog.loading();
    this.query("酒驾", (drinking) => {
      this.drinking = drinking;
      this.query("醉驾", (drunk) => {
        this.drunk = drunk;
      });
    });
  }

  private query(kind: string, take: (week: Week) => void) {
    const show = (rows: Map<string | null, string | null>[] | null) => {
      take(countLastWeek(rows, this.now));
      this.update();
    };
    const fail = (failure: unknown) => {
      if (leaveIfNotLoggedIn(failure)) return;
      this.failure = getFailureMessage(failure);
      this.update();
    };
    MyRPC.getAnalyseRemoteService().queryJiuJiaStatistics(null, kind, new MyAsyncCallback(show, fail));
  }
}

const penalties = html`
  <section class="ui-card">
    <h2 class="ui-cardtitle">醉酒驾车处罚</h2>
    <ol class="analyse_penalties">
      <li>饮酒后驾驶机动车的，记12分，罚款2000元，暂扣驾驶证6个月。</li>
      <li>饮酒后驾驶营运机动车的，记12分，罚款5000元，拘留15日，吊销驾驶证，5年内不得驾驶。</li>
      <li>因饮酒驾驶受过处罚，再次饮酒驾驶的，记12分，罚款2000元，拘留10日以下，吊销驾驶证。</li>
      <li>醉酒驾驶机动车的，吊销驾驶证，5年内不得驾驶。</li>
      <li>醉酒驾驶营运机动车的，吊销驾驶证，10年内不得驾驶，此后不得驾驶营运机动车。</li>
    </ol>
  </section>`;
