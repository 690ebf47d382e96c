import "../resources/kit/feed.css";
import { html, nothing, render } from "lit-html";
import { repeat } from "lit-html/directives/repeat.js";
import * as phone from "../../../platform/phone/phone";
import { bindToScreen, isScreenGone } from "../../../sdk/screenBound";
import { ChatType } from "../../shared/_enum/ChatType";
import type { InsureChat } from "../../shared/model/insurance/InsureChat";
import type { Insureuser } from "../../shared/model/insurance/Insureuser";
import { BaiduGeolocation } from "../core/BaiduGeolocation";
import { isLoginOver, leaveIfNotLoggedIn } from "../core/MyAsyncCallback";
import * as MyPhoneHandlerManager from "../core/MyPhoneHandlerManager";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import { InsurancePlace } from "../core/places";
import type { AsyncCallback } from "../core/rpc/RemoteServiceStub";
import * as UsageStats from "../core/UsageStats";
import { choosePhoto } from "../core/ui/choosePhoto";
import { InputAndBtn } from "../core/ui/InputAndBtn";
import { keepTyped } from "../core/ui/keepTyped";
import * as MessageDialog from "../core/ui/MessageDialog";
import { type LeftList, PagedList } from "../core/ui/PagedList";
import { noDataPanel } from "../core/ui/placeholders";
import * as Toast from "../core/ui/Toast";
import { readTime } from "../core/util/serverTimes";
import { picture } from "../resources/picture";
import { messageRow } from "./chatBox";
import { type Conversation, conversationWith } from "./conversation";
import { askedManager, chosenManager, isFromChat, writer } from "./insuranceSlots";
import { MyInsuranceUserView } from "./MyInsuranceUserView";
import { findTimed, keyOf } from "./messages";

const photoWish = {
  as: "base64",
  width: 1280,
  height: 960,
  quality: 25,
  libraryLabel: "从相册中选择",
  countedAs: "客户经理",
} as const;

const pageSize = 20;
const tellOffline = () => Toast.show("网络连接不给力", 3000);

interface Left {
  manager: Insureuser | undefined;
  list?: LeftList<InsureChat> | undefined;
  /** The keys of the messages that stood last. */
  last: string;
}

/** The conversation of the user and one insurance manager. */
export class SetupInsuranceChatView extends MyInsuranceUserView {
  protected override readonly next = ["SetupInsuranceEnquiryView", "SetupInsuranceInfoView"] as const;
  private manager = chosenManager.get();
  private conversation: Conversation | undefined;
  private list: PagedList<InsureChat> | undefined;
  /** The list as the user left it for another screen. */
  private left: Left | undefined;
  /** What the server has, the oldest first. */
  private delivered: readonly InsureChat[] = [];
  private unsent: readonly InsureChat[] = [];
  /** The text that the server looks at. It is as good as sent: if the user leaves now, it goes to the conversation. */
  private checked: string | undefined;
  /** The key of the message that goes out once more. */
  private resent: string | undefined;
  private hasWarned = false;
  /** Closes the panel with what can be sent beside texts; there while it is open. */
  private closePanel: (() => void) | undefined;
  private readonly panelButton = document.createElement("button");
  private readonly bar = new InputAndBtn({
    placeholder: "消息",
    onSend: (text) => this.checkText(text),
    before: this.panelButton,
    keepsKeyboard: true,
  });

  protected override getTitle() {
    const { manager } = this;
    if (!manager) return "客户经理";
    const name = manager.displyName ?? "";
    return manager.id === MySession.insureUser?.id ? (["客户经理", name] as const) : name;
  }

  override init() {
    this.backButton.text = "车辆保险";
    this.panelButton.type = "button";
    this.panelButton.addEventListener("click", () => this.togglePanel());
    this.drawPanelButton();
    keepTyped(this, [this]);
    if (this.manager) this.open(this.manager);
    super.init();
    this.keepReceiverAwake();
  }

  protected override tellOffline() {
    tellOffline();
  }

  protected override takeBound(bound: Insureuser | null) {
    if (!bound) return;
    // Lists know less of him
    if (this.manager?.id === bound.id) this.manager = bound;
    if (!this.manager) this.open(bound);
  }

  get typed(): Left {
    const { manager, list } = this;
    return { manager, list: list?.leave(), last: this.lastKeys };
  }
  set typed(left) {
    // Whom he has looked at since then doesn't count, but may be the same, better known
    if (this.manager?.id !== left.manager?.id) this.manager = left.manager;
    this.left = left;
  }

  protected override content() {
    if (this.list) return html`${this.list.element}${this.bar.element}${this.closePanel ? this.panel() : nothing}`;
    const findManager = () => this.goTo(new InsurancePlace("SetupManagerNearbyView"));
    return this.bound.draw(() =>
      noDataPanel(
        '您还未绑定客户经理,去"附近"看看吧!',
        html`<button type="button" class="ui-button" @click=${findManager}>查看附近客户经理</button>`,
      ),
    );
  }

  private open(manager: Insureuser) {
    this.manager = manager;
    if (writer.get() === manager.id) writer.take();
    const conversation = conversationWith(manager.id ?? 0);
    this.conversation = conversation;
    this.keepDraft(conversation);
    this.read();
    const { left } = this;
    const isAsLeft = left?.list && left.last === this.lastKeys;
    const list = new PagedList<InsureChat>(this, {
      pageSize,
      growsUp: true,
      load: (offset, answer) => (offset ? answer.onSuccess(this.pageFrom(offset)) : this.begin(answer)),
      hasMore: (count) => count < this.delivered.length,
      idOf: keyOf,
      draw: (messages) => this.rows(messages, findTimed(messages)),
      empty: () => nothing,
      below: () => this.rows(this.unsent, new Set(this.unsent.filter(({ updateTime }) => readTime(updateTime)))),
      refresh: async () => {
        await conversation.refresh();
        list.showNewest();
      },
      endText: "",
      left: isAsLeft ? left.list : undefined,
    });
    this.list = list;
    list.start();
    this.setRightPictureButton("images/bx/tx.png", "客户经理资料", () => this.openManager());
    this.own(conversation.changes.on(() => this.take()));
    this.every(5000, () => MyPhoneHandlerManager.isOnline && conversation.refresh());
    this.own(MyPhoneHandlerManager.addOnlineHandler(() => conversation.refresh()));
  }

  /** What he has typed stands there again whenever he comes back to this manager. */
  private keepDraft(conversation: Conversation) {
    const { bar } = this;
    bar.setText(conversation.draft);
    conversation.draft = "";
    this.own(() => {
      const text = bar.getText();
      // What is being looked at goes out, unless its user has logged out
      if (text !== this.checked || !MySession.user) conversation.draft = text || conversation.draft;
    });
  }

  /** What the phone holds shows at once. */
  private begin(answer: AsyncCallback<readonly InsureChat[]>) {
    const isKnown = this.delivered.length > 0;
    if (isKnown) answer.onSuccess(this.pageFrom(0));
    if (!MyPhoneHandlerManager.isOnline) {
      if (!isKnown) answer.onSuccess([]);
      return;
    }
    const end = bindToScreen((hasAnswered: boolean) => {
      if (!isKnown) answer.onSuccess(this.pageFrom(0));
      if (!hasAnswered) Toast.show(isKnown ? "查询失败,请重试" : "网络连接不给力", 3000);
    });
    this.conversation?.refresh().then(end);
  }

  private read() {
    const { delivered = [], unsent = [] } = this.conversation?.read() ?? {};
    this.delivered = delivered;
    this.unsent = unsent;
  }

  private pageFrom(offset: number) {
    return this.delivered.toReversed().slice(offset, offset + pageSize);
  }

  /** Of both, for one that arrives goes from the unsent to the others. */
  private get lastKeys() {
    return String([this.delivered, this.unsent].map((messages) => messages.slice(-1).map(keyOf)));
  }

  /** Something has been written, or has come, or has been withdrawn. */
  private take() {
    const { list } = this;
    if (!list) return;
    const count = this.delivered.length + this.unsent.length;
    const [newest] = list.rows;
    this.read();
    const rows = this.delivered.toReversed();
    const added = newest ? rows.findIndex((message) => keyOf(message) === keyOf(newest)) : 0;
    list.rows = rows.slice(0, Math.max(pageSize, list.rows.length + Math.max(0, added)));
    if (this.delivered.length + this.unsent.length > count) list.showNewest();
    else list.update();
  }

  private rows(messages: readonly InsureChat[], timed: ReadonlySet<InsureChat>) {
    const { manager, conversation } = this;
    if (!manager || !conversation) return nothing;
    if (!this.hasWarned && messages.some(({ updateTime }) => !updateTime)) {
      this.hasWarned = true;
      MessageDialog.alert("发生错误，请稍候再试");
    }
    return repeat(messages, keyOf, (message) => {
      const isUnsent =
        this.unsent.includes(message) && !conversation.isUnderway(message) && keyOf(message) !== this.resent;
      const sendAgain = isUnsent ? () => this.sendAgain(message) : undefined;
      return messageRow(message, { manager, screen: this, showsTime: timed.has(message), sendAgain });
    });
  }

  /** The server knows which little pictures no manager can read. */
  private checkText(text: string) {
    const { bar, conversation } = this;
    if (!conversation) return;
    if (!MyPhoneHandlerManager.isOnline) return tellOffline();
    // Who has left by then finds it when he comes back
    const giveBack = () => {
      if (isScreenGone()) conversation.draft ||= text;
      else if (!bar.getText()) bar.setText(text);
    };
    const take = (hasEmoji: boolean | null) => {
      this.checked = undefined;
      if (hasEmoji) {
        giveBack();
        return Toast.show("请不要输入表情", 3000);
      }
      if (!text.trim()) return MessageDialog.alert("提交内容不能为空...", () => bar.focus());
      UsageStats.trackEvent("客户经理", "点击", "发送");
      conversation.sendText(text);
    };
    const fail = (failure: unknown) => {
      this.checked = undefined;
      if (isLoginOver(failure)) giveBack();
      if (leaveIfNotLoggedIn(failure)) return;
      if (isScreenGone() && text.trim()) conversation.sendText(text);
      else tellOffline();
    };
    this.checked = text;
    MyRPC.getInsuranceRemoteServer().isContainEmoji(text.trim(), bar.callback(take, fail));
  }

  private async sendAgain(message: InsureChat) {
    if (!MyPhoneHandlerManager.isOnline) return tellOffline();
    if (this.resent) return;
    this.resent = keyOf(message);
    this.list?.update();
    const fail = bindToScreen(() => Toast.show("发送失败,请重试", 3000));
    const sending = this.conversation?.sendAgain(message);
    if (message.chattype === ChatType.图片) this.waitForPhoto(sending);
    if (!(await sending)) fail();
    this.resent = undefined;
    this.list?.update();
  }

  private choosePhoto() {
    choosePhoto(photoWish, (photo) => this.waitForPhoto(this.conversation?.sendPhoto(photo)));
  }

  private waitForPhoto(sending: Promise<unknown> | undefined) {
    MessageDialog.progress("图片发送中...");
    sending?.then(MessageDialog.closerOfPresentBox());
  }

  private panel() {
    const entry = (text: string, image: string, onTap: () => void) => html`
      <button type="button" @click=${onTap}><span><img src=${image} width="32" height="32" alt="" /></span>${text}</button>`;
    return html`
      <div class="ui-chatadd">
        ${entry("图片", picture("images/bx/pic.png"), () => this.choosePhoto())}
        ${entry("车险询价", picture("images/bx/xj.png"), () => this.enquire())}
      </div>`;
  }

  private togglePanel() {
    if (this.closePanel) return this.closePanel();
    const forget = MyPhoneHandlerManager.addOnceBackHandler(() => this.closePanel?.());
    this.own(forget);
    this.closePanel = () => {
      forget();
      this.closePanel = undefined;
      this.drawPanelButton();
      this.update();
    };
    this.drawPanelButton();
    this.update();
  }

  private drawPanelButton() {
    const isOpen = this.closePanel !== undefined;
    this.panelButton.className = "ServerInputWidget-left-image";
    this.panelButton.ariaLabel = "更多";
    this.panelButton.ariaExpanded = String(isOpen);
    const image = isOpen ? picture("images/bx/xiala.png") : picture("images/bx/jia.png");
    render(html`<img src=${image} width="28" height="28" alt="" />`, this.panelButton);
  }

  private enquire() {
    if (!this.manager) return;
    askedManager.put(this.manager);
    this.goTo(new InsurancePlace("SetupInsuranceEnquiryView"));
  }

  private openManager() {
    if (!this.manager) return;
    isFromChat.put(true);
    chosenManager.put(this.manager);
    this.goTo(new InsurancePlace("SetupAccountManagerDetailView"));
  }

  /** Some phones let their receiver fall asleep, and need minutes to find themselves again for an enquiry. */
  private keepReceiverAwake() {
    if (!phone.device()?.model.toUpperCase().startsWith("M")) return;
    this.own(new BaiduGeolocation().watchPosition({ onSuccess() {}, onFailure() {} }));
  }
}
