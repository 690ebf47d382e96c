import "./help.css";
import { html } from "lit-html";
import type { Knowledge } from "../../shared/model/Knowledge";
import { orgName } from "../core/MobileConstants";
import { MyAsyncCallbackWithoutMessage } from "../core/MyAsyncCallback";
import { slot } from "../core/MyFactoryImpl";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import { HelpPlace } from "../core/places";
import type { AsyncCallback } from "../core/rpc/RemoteServiceStub";
import * as UsageStats from "../core/UsageStats";
import { BarView } from "../core/ui/bar/BarView";
import { type LeftList, PagedList } from "../core/ui/PagedList";
import { PhoneView } from "../core/ui/PhoneView";
import * as QuestionWidget from "../core/ui/QuestionWidget";
import { picture } from "../resources/picture";

interface LeftQuestions {
  list: LeftList<Knowledge>;
  open: Set<number | null>;
}

/** The questions as the user left them, to search or to follow a link in an answer. */
const leftQuestions = slot<LeftQuestions>("leftQuestions");

/** "知道": what residents ask again and again, with the answers. */
export class SetupKnowSearchView extends PhoneView {
  protected override readonly hasBackButton = false;
  protected override readonly next = ["SetupKnowSearchResultView"] as const;
  private readonly left = leftQuestions.take();
  /** The questions whose answers are open, by id. */
  private readonly open = this.left?.open ?? new Set();
  private readonly list = new PagedList<Knowledge>(this, {
    load: (offset, answer) => (offset ? answer.onSuccess([]) : this.ask(answer)),
    hasMore: () => false,
    idOf: ({ id }) => id,
    draw: (questions) => this.draw(questions),
    endText: "",
    left: this.left?.list,
  });

  protected override getTitle() {
    return "知道";
  }

  override init() {
    this.addTabBar(new BarView("知道"));
    this.list.element.classList.add("ui-tabroom");
    if (this.left) this.ask(new MyAsyncCallbackWithoutMessage((questions) => this.replace(questions)));
    else this.list.start();
  }

  override onStop() {
    if (this.list.rows.length) leftQuestions.put({ list: this.list.leave(), open: this.open });
    super.onStop();
  }

  protected override content() {
    return html`
      <div class="know_search_background">
        <button type="button" class="know_search ui-touch" @click=${() => this.search()}>
          <img src=${picture("images/core/search.png")} width="20" height="20" alt="" />搜索
        </button>
      </div>
      ${this.list.element}`;
  }

  private draw(questions: readonly Knowledge[]) {
    const row = ({ id, problem, answer }: Knowledge) =>
      QuestionWidget.render(problem, answer, { isOpen: this.open.has(id), onTap: () => this.toggle(id) });
    const types = new Set(questions.map(({ type }) => type));
    return [...types].map(
      (type) => html`
        <h2 class="ui-grouptitle">${type}</h2>
        <div class="ui-group">${questions.filter((question) => question.type === type).map(row)}</div>`,
    );
  }

  private ask(answer: AsyncCallback<Knowledge[] | null>) {
    MyRPC.getKnowledgeRemoteService().queryProblem("", orgName, MySession.getCurrentCityCode(), answer);
  }

  /** Those that the user has come back to may have changed meanwhile. */
  private replace(questions: Knowledge[] | null) {
    this.list.rows = questions ?? [];
    this.list.update();
  }

  private toggle(id: number | null) {
    UsageStats.trackEvent("知道", "点击", `知道-${id}`);
    if (!this.open.delete(id)) this.open.add(id);
    this.list.update();
  }

  private search() {
    UsageStats.trackEvent("知道", "点击", "知道-搜索页");
    this.goTo(new HelpPlace("SetupKnowSearchResultView"));
  }
}
