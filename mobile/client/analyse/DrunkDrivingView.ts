import "../resources/kit/list.css";
import "../resources/kit/pay.css";
import "./analyse.css";
import { html, nothing } from "lit-html";
import * as MyRPC from "../core/MyRPC";
import { Asked } from "../core/ui/Asked";
import * as MessageDialog from "../core/ui/MessageDialog";
import { PhoneView } from "../core/ui/PhoneView";
import { weekChart } from "../core/ui/weekChart";
import { countLastWeek, highestOf, lastWeekText } from "./drinkingWeek";

type Rows = Map<string | null, string | null>[] | null;

/** How many drove after drinking last week, and what that costs. */
export class DrunkDrivingView extends PhoneView {
  private now = new Date();
  private readonly drinking = new Asked<Rows>(
    this,
    (answer) => MyRPC.getAnalyseRemoteService().queryJiuJiaStatistics(null, "酒驾", answer),
    {
      box: MessageDialog.loading,
      take: () => {
        this.now = new Date();
        this.drunk.ask();
      },
    },
  );
  private readonly drunk = new Asked<Rows>(this, (answer) =>
    MyRPC.getAnalyseRemoteService().queryJiuJiaStatistics(null, "醉驾", answer),
  );

  protected override getTitle() {
    return "违法分析";
  }

  override init() {
    this.daily(() => this.drinking.ask());
  }

  protected override content() {
    const drinking = this.weekOf(this.drinking);
    const cases = this.weekOf(this.drunk)?.reduce((sum, { count }) => sum + count, 0);
    return html`
      <div class="ui-scroll ui-pad" tabindex="0">
        ${this.drinking.failurePanel() ?? this.drunk.failurePanel()}
        ${drinking ? this.card("一周酒驾统计", weekChart("每天的笔数", drinking, { unit: "笔", highestOther: highestOf(this.drinking.value ?? null) })) : nothing}
        ${cases !== undefined ? this.card("一周醉驾统计", html`<p class="analyse_sum">共发生${cases}宗醉驾!</p>`) : nothing}
        ${penalties}
      </div>`;
  }

  private card(title: string, content: unknown) {
    return html`
      <section class="ui-card">
        <h2 class="ui-cardtitle analyse_week">${title}<span class="ui-sub">${lastWeekText(this.now)}</span></h2>${content}
      </section>`;
  }

  private weekOf({ value }: Asked<Rows>) {
    return value === undefined ? undefined : countLastWeek(value, this.now);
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
