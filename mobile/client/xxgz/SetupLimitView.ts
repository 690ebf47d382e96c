import "../resources/kit/pay.css";
import "./xxgz.css";
import { html, nothing } from "lit-html";
import { slot } from "../core/MyFactoryImpl";
import * as MyPhoneHandlerManager from "../core/MyPhoneHandlerManager";
import * as MyRPC from "../core/MyRPC";
import { XxgzPlace } from "../core/places";
import type { AsyncCallback } from "../core/rpc/RemoteServiceStub";
import * as UsageStats from "../core/UsageStats";
import type { LeftList } from "../core/ui/PagedList";
import { PhoneView } from "../core/ui/PhoneView";
import { noDataPanel } from "../core/ui/placeholders";
import { tabs } from "../core/ui/tabs";
import { picture } from "../resources/picture";
import { ControlsByDistrict } from "./ControlsByDistrict";
import { type DayAnswer, dayList, getToday } from "./dayList";
import { openedControl } from "./openedControl";
import { fetchAnswer, needAnswer } from "./restrictionAnswers";
import { type Control, crossings, findDayRule, readControls, readCrossings, readNotes } from "./restrictions";

const bridges = "桥梁限行";
const works = "施工管制";

/** The page as it was left for a control or for the query by last digit. */
const leftOverview = slot<{ tab: string; list: LeftList<DayAnswer> }>("leftOverview");

/** What is restricted today: which plates may not cross the river, and where roads are closed or narrowed. */
export class SetupLimitView extends PhoneView {
  protected override readonly next = ["SetupLimitDetailView", "SetupLimit2View"] as const;
  private readonly left = leftOverview.take();
  private tab = this.left?.tab ?? works;
  private readonly controls = new ControlsByDistrict({
    offersAll: true,
    emptyText: "暂无信息",
    onChange: () => this.list.update(),
    onOpen: (control) => this.open(control),
  });
  /** Whoever pulls the page wants to hear the city, not the phone. */
  private hasAsked = this.left !== undefined;
  private readonly list = dayList(this, {
    load: (city, answerFor) => this.load(city, answerFor),
    draw: (today) => (this.tab === bridges ? bridgePage(today) : this.controls.template(readControls(today.answer))),
    left: this.left?.list,
  });

  protected override getTitle() {
    return works;
  }

  override init() {
    this.list.start();
  }

  protected override content() {
    return html`
      ${tabs([bridges, works], this.tab, (tab) => this.choose(tab))}
      ${this.list.element}
      ${this.tab === bridges ? this.queryBar() : nothing}`;
  }

  private queryBar() {
    return html`
      <div class="ui-paybar">
        <button type="button" class="ui-button ui-button_plain" @click=${() => this.leaveFor("SetupLimit2View")}>
          <span class="ui-button_label"><img src=${picture("images/core/search.png")} width="20" height="20" alt="" />尾号查询</span>
        </button>
      </div>`;
  }

  private choose(tab: string) {
    if (tab === works) UsageStats.trackEvent("限行管制", "点击", "限行管制-施工管制");
    this.tab = tab;
    this.update();
    this.list.update();
    this.list.element.scrollTop = 0;
  }

  private load(city: string | null, answerFor: (day: string) => AsyncCallback<string[] | null>) {
    const ask = this.hasAsked ? fetchAnswer : needAnswer;
    this.hasAsked = true;
    const askFor = (day: string) => ask(city, day, answerFor(day));
    if (!MyPhoneHandlerManager.isOnline) return askFor(getToday());
    MyRPC.getUserRemoteService().getCurrentDate({
      onSuccess: (day) => askFor(day ?? getToday()),
      onFailure: () => askFor(getToday()),
    });
  }

  private open(control: Control) {
    UsageStats.trackEvent("施工管制", "点击", "施工管制-管制详情");
    openedControl.put(control);
    this.leaveFor("SetupLimitDetailView");
  }

  private leaveFor(view: "SetupLimitDetailView" | "SetupLimit2View") {
    leftOverview.put({ tab: this.tab, list: this.list.leave() });
    this.goTo(new XxgzPlace(view));
  }
}

const dayRules = { even: "双号限行", odd: "单号限行" };

/** The day's rule, and what it means for each crossing. */
function bridgePage({ day, answer }: DayAnswer) {
  const rules = answer.length > 1 ? readCrossings(answer) : undefined;
  if (!rules) return noDataPanel("暂无信息");
  const rule = findDayRule(answer);
  const notes = readNotes(answer);
  const noted = crossings.filter((name) => notes.has(name));
  return html`
    <p class="limit_today">
      <img src=${picture("images/limit/calendar.png")} width="24" height="24" alt="" />
      今天是${day.slice(8)}号,${rule ? dayRules[rule] : "无须限行"}
    </p>
    <div class="ui-card">
      <h2 class="ui-cardtitle">限行路段<span>今日限号</span></h2>
      <div class="ui-group">
        ${crossings.map((name) => {
          const { digits = "", time = "" } = rules.find((crossing) => crossing.name === name) ?? {};
          const hours = digits ? time : "无";
          const line = html`
            <span class="ui-sub limit_hours"><img src=${picture("images/limit/time.png")} width="12" height="12" alt="" />${hours}</span>`;
          return html`
            <div class="ui-row">
              <span>${name}${hours && line}</span>
              <span class=${digits ? "limit_barred" : "limit_free"}>${digits || "无"}</span>
            </div>`;
        })}
      </div>
    </div>
    ${noted.length ? html`<div class="limit_notes">${noted.map((name) => html`<div>${name}: ${notes.get(name)}</div>`)}</div>` : nothing}`;
}
