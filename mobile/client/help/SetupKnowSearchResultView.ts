import { html, nothing } from "lit-html";
import type { Knowledge } from "../../shared/model/Knowledge";
import { orgName } from "../core/MobileConstants";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import * as NativeBridge from "../core/NativeBridge";
import { HelpPlace } from "../core/places";
import type { AsyncCallback } from "../core/rpc/RemoteServiceStub";
import * as UsageStats from "../core/UsageStats";
import { Asked } from "../core/ui/Asked";
import { headerSearch } from "../core/ui/headerSearch";
import * as MessageDialog from "../core/ui/MessageDialog";
import { PhoneView } from "../core/ui/PhoneView";
import { noDataPanel } from "../core/ui/placeholders";
import * as QuestionWidget from "../core/ui/QuestionWidget";

/** Finds questions and answers by their words. */
export class SetupKnowSearchResultView extends PhoneView {
  /** What stands in the header's field. */
  private text = "";
  private hasSearched = false;
  /** How long the keyboard needs to go. */
  private pause = 0;
  private readonly found = new Asked<Knowledge[] | null>(this, (answer) => {
    // Who empties the field meanwhile asks nothing
    this.after(this.pause, () => this.hasSearched && this.query(answer));
    this.pause = 0;
  });

  override init() {
    this.backButton.text = "知道";
    this.leadBackTo(new HelpPlace("SetupKnowSearchView"));
    const search = headerSearch(
      "请输入搜索的内容",
      () => this.search(),
      (text) => this.change(text),
    );
    this.setHeaderCenter(search);
  }

  override onLoad() {
    super.onLoad();
    this.element.querySelector("input")?.focus({ preventScroll: true });
  }

  protected override content() {
    return html`<div class="ui-scroll ui-pad" aria-live="polite">${this.hasSearched ? this.found.draw(results, 3) : nothing}</div>`;
  }

  private change(text: string) {
    this.text = text;
    if (!text) this.hasSearched = false;
    this.update();
  }

  private search() {
    UsageStats.trackEvent("知道", "点击", "知道-搜索页-搜索");
    if (!this.text) return MessageDialog.alert("搜索内容不能为空");
    NativeBridge.closeKeyboard();
    this.element.querySelector("input")?.blur();
    this.hasSearched = true;
    this.pause = 1000;
    this.found.ask();
  }

  private query(answer: AsyncCallback<Knowledge[] | null>) {
    MyRPC.getKnowledgeRemoteService().queryProblem(this.text, orgName, MySession.getCurrentCityCode() ?? "", answer);
  }
}

const results = (found: readonly Knowledge[] | null) =>
  found?.length
    ? html`<div class="ui-group">${found.map(({ problem, answer }) => QuestionWidget.render(problem, answer))}</div>`
    : noDataPanel("对不起，无搜索结果");
