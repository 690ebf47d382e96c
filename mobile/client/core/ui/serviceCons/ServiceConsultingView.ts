import { html } from "lit-html";
import type { SimplePlace } from "../../../../../sdk/SimplePlace";
import { ServiceConButton } from "../../../../shared/_enum/ServiceConButton";
import { ServiceInfo, withoutClose } from "../../../../shared/_enum/ServiceInfo";
import { getPlace } from "../../AppPlaceHistoryMapper";
import { leaveIfNotLoggedIn } from "../../MyAsyncCallback";
import * as MyPhoneHandlerManager from "../../MyPhoneHandlerManager";
import * as MySession from "../../MySession";
import { HomePlace, UserPlace, type ViewName } from "../../places";
import * as UsageStats from "../../UsageStats";
import * as MessageDialog from "../MessageDialog";
import { PhoneView } from "../PhoneView";
import * as Toast from "../Toast";
import { askQuestion } from "./askQuestion";
import { BottomBar } from "./BottomBar";
import { fetchNewQuestions } from "./fetchNewItems";
import { ServiceTimeLine } from "./ServiceTimeLine";
import type { ServicePage, Shortcut } from "./servicePage";

/**
 * The page of a service: its time line, and below that shortcuts to its screens and the field for a question. What is
 * different on a service's own page stands in the `ServicePage` that it hands over.
 */
export abstract class ServiceConsultingView extends PhoneView {
  override readonly instead: SimplePlace | undefined = MySession.user ? undefined : new UserPlace("SetupLoginView");
  protected override readonly next: readonly ViewName[];
  protected timeLine: ServiceTimeLine | undefined;
  private readonly page: ServicePage;
  private readonly name: string;
  private readonly shortcuts: readonly Shortcut[];
  private readonly bar = new BottomBar(
    () => this.update(),
    () => this.send(),
  );

  constructor(page: ServicePage) {
    super();
    const { service } = page;
    this.page = page;
    this.name = page.name ?? ServiceInfo.getByKey(service)?.name ?? "";
    this.shortcuts = page.shortcuts ?? ServiceConButton.getButtonsByKey(withoutClose(service));
    const views = this.shortcuts.flatMap(({ place = "" }) => getPlace(place)?.view ?? []);
    this.next = [...(views as ViewName[]), "SetupNewsDetailView"];
  }

  protected override getTitle() {
    return MySession.getServiceName(this.page.service) ?? this.name;
  }

  override init() {
    this.backButton.text = "服务";
    this.leadBackTo(new HomePlace("SetupHomeView"));
    // Where no home page has come before
    MySession.takeMessagesOfLogin();
    // With each letter: when he leaves, his login can have ended
    this.element.addEventListener("input", () => MySession.keepDraft(this.page.service, this.bar.text));
    this.timeLine = new ServiceTimeLine(this, {
      ...this.page,
      getTitle: () => this.getTitle(),
      mayAsk: () => this.mayAsk(),
      onStored: () => this.showDraft(),
    });
    this.timeLine.start();
  }

  override onStop() {
    this.timeLine?.leave();
    super.onStop();
  }

  protected override content() {
    const shortcuts = this.shortcuts.map((shortcut) => ({
      text: shortcut.name.replace(/\d$/, ""),
      ...(shortcut.place && { onTap: () => this.follow(shortcut) }),
      isNew: this.page.hasNew?.(shortcut.name) ?? false,
    }));
    return html`${this.timeLine?.element}${this.bar.template(shortcuts)}`;
  }

  private follow({ name, place = "", category, label }: Shortcut) {
    if (category && label) UsageStats.trackEvent(category, "点击", label.replaceAll("_", "-"));
    this.page.prepare?.(name);
    const target = getPlace(place);
    if (!target) return;
    if (this.page.open) this.page.open(target);
    else if (this.checkLogin()) this.goTo(target);
  }

  private mayAsk() {
    if (!this.checkLogin()) return false;
    if (!MyPhoneHandlerManager.isOnline) Toast.show(this.page.offlineText ?? "请检查您的网络", 3000);
    return MyPhoneHandlerManager.isOnline;
  }

  private send() {
    const { bar, name, page } = this;
    const { text } = bar;
    UsageStats.trackEvent(name, "点击", `${name}-意见反馈`);
    if (!this.mayAsk()) return;
    if (!text.trim()) return MessageDialog.alert(page.blankText ?? "提交内容不能为空...", () => bar.focus());
    if (page.check) page.check(text, () => this.ask(text));
    else this.ask(text);
  }

  /** The question stays in the field until it has arrived. */
  private ask(text: string) {
    const { service, endLogin = leaveIfNotLoggedIn } = this.page;
    MessageDialog.progress("发送中....");
    askQuestion(service, text, {
      onSuccess: () => {
        // Where the phone keeps no draft, nothing else takes it out
        if (this.bar.text === text) this.bar.showText("");
        this.timeLine?.showNewest();
      },
      onFailure(failure) {
        if (endLogin(failure)) return;
        Toast.show("网络不给力", 2000);
        // It can have arrived all the same, and would be asked twice
        fetchNewQuestions(service);
      },
    });
  }

  /** What has gone out is no draft any more, wherever the phone has heard of it. */
  private showDraft() {
    const draft = MySession.loadDraft(this.page.service);
    if (draft === undefined || draft === this.bar.text) return;
    this.bar.showText(draft);
    this.update();
  }
}
