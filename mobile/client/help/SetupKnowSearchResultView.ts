import { html, nothing } from "lit-html";
import type { Knowledge } from "../../shared/model/Knowledge";
import { orgName } from "../core/MobileConstants";
import { getFailureMessage, leaveIfNotLoggedIn, MyAsyncCallback } from "../core/MyAsyncCallback";
import * as MyPhoneHandlerManager from "../core/MyPhoneHandlerManager";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import * as NativeBridge from "../core/NativeBridge";
import { HelpPlace } from "../core/places";
import * as UsageStats from "../core/UsageStats";
import { networkFailurePanel, noDataPanel } from "../core/ui/FormatUtil";
import { headerSearch } from "../core/ui/headerSearch";
import * as MessageDialog from "../core/ui/MessageDialog";
import { waitingRows } from "../core/ui/PagedList";
import { PhoneView } from "../core/ui/PhoneView";
import * as QuestionWidget from "../core/ui/QuestionWidget";

/** Finds questions and answers by their words. */
export class SetupKnowSearchResultView extends PhoneView {
  /** What stands in the header's field. */
  private text = "";
  /** Counts the searches: only the last one shows its answer. */
  private searchNo = 0;
  private found: readonly Knowledge[] | "waiting" | undefined;
  private failure: string | undefined;

  override init() {
    this.backButton.text = "知道";
    this.leadBackTo(new HelpPlace("SetupKnowSearchView"));
    const search = headerSearch(
      "请输入搜索的内容",
      () => this.search(),
      (text) => this.change(text),
    );
    this.setHeaderCenter(search);
    this.own(MyPhoneHandlerManager.addOnlineHandler(() => this.failure && this.ask()));
  }

  override onLoad() {
    super.onLoad();
    this.element.querySelector("input")?.focus({ preventScroll: true });
  }

  protected override content() {
    return html`<div class="ui-scroll ui-pad" aria-live="polite">${this.results()}</div>`;
  }

  private results() {
    const { found, failure } = this;
    if (failure) return networkFailurePanel(() => this.ask(), failure);
    if (!found) return nothing;
    if (found === "waiting") return waitingRows(3);
    if (!found.length) return noDataPanel("对不起，无搜索结果");
    return html`<div class="ui-group">${found.map(({ problem, answer }) => QuestionWidget.render(problem, answer))}</div>`;
  }

  private change(text: string) {
    this.text = text;
    if (!text) this.show(undefined);
  }

  private search() {
    UsageStats.trackEvent("知道", "点击", "知道-搜索页-搜索");
    if (!this.text) return MessageDialog.alert("搜索内容不能为空");
    NativeBridge.closeKeyboard();
    this.element.querySelector("input")?.blur();
    const no = this.show("waiting");
    // A moment for the keyboard to go. Who empties the field meanwhile asks nothing
    this.after(1000, () => no === this.searchNo && this.ask());
  }

  private ask() {
    const no = this.show("waiting");
    const show = (found: readonly Knowledge[], failure?: string) => no === this.searchNo && this.show(found, failure);
    const answer = new MyAsyncCallback<Knowledge[] | null>(
      (found) => show(found ?? []),
      (failure) => leaveIfNotLoggedIn(failure) || show([], getFailureMessage(failure)),
    );
    MyRPC.getKnowledgeRemoteService().queryProblem(this.text, orgName, MySession.getCurrentCityCode() ?? "", answer);
  }

  /** Takes the place of what stands there and of what is still to come. */
  private show(found: typeof this.found, failure?: string) {
    this.found = found;
    this.failure = failure;
    this.update();
    return ++this.searchNo;
  }
}
