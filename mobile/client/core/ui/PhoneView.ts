import { html, nothing, render } from "lit-html";
import type { SimplePlace } from "../../../../sdk/SimplePlace";
import type { SimpleView } from "../../../../sdk/SimpleView";
import { type PictureName, picture } from "../../resources/picture";
import * as MyFactoryImpl from "../MyFactoryImpl";
import * as MyPhoneHandlerManager from "../MyPhoneHandlerManager";
import * as MySession from "../MySession";
import * as NativeBridge from "../NativeBridge";
import * as PlaceHistory from "../PlaceHistory";
import { UserPlace, type ViewName } from "../places";
import type { BarView } from "./bar/BarView";
import { followForms } from "./followForms";
import { HeaderBackTouchPanel } from "./HeaderBackTouchPanel";
import * as MessageDialog from "./MessageDialog";
import { onSwipeRight } from "./onSwipeRight";
import * as Toast from "./Toast";

/**
 * The base of every screen. Fields hold a screen's state, `content()` draws it, `update()` draws it again after a
 * change. What a screen takes through the base (timers, handlers) is given back when it stops, and a stopped screen
 * neither draws nor leads anywhere, however late an answer comes.
 */
export abstract class PhoneView implements SimpleView {
  readonly element = document.createElement("div");
  protected readonly backButton = new HeaderBackTouchPanel(this);
  /** Where the user comes instead when there is nothing to show here: as a guest, or when a reload has lost the values. */
  readonly instead: SimplePlace | undefined;

  // What the frame shows. A screen overrides them as fields.
  protected readonly showHeader: boolean = true;
  protected readonly hasBackButton: boolean = true;
  protected readonly showBackLabel: boolean = true;
  /** Off on maps, photos and steps that are not left by accident. */
  protected readonly swipesBack: boolean = true;
  /** Screens that the user probably opens from here; they are fetched while he reads. */
  protected readonly next: readonly ViewName[] = [];

  private center: unknown;
  private right: unknown = nothing;
  private tabBar: BarView | undefined;
  private releases: (() => void)[] = [];
  private stopped = false;
  private isDrawing = false;
  private isOutdated = false;
  private goingBack: Promise<void> | undefined;

  constructor() {
    this.element.className = "ui-screen layout_background_color";
    followForms(this.element, () => this.update());
    onSwipeRight(this.element, () => this.swipesBack && this.backButton.performBack());
  }

  /** The header's text; two texts stand in two lines. */
  protected getTitle(): string | readonly [string, string] {
    return "";
  }

  /** What stands below the header. */
  protected abstract content(): unknown;

  /** Takes what other screens have left, and prepares the header. */
  init() {}

  update() {
    if (this.stopped) return;
    // A field that goes away while the cursor stands in it is left, which asks to draw again: that comes right after
    if (this.isDrawing) {
      this.isOutdated = true;
      return;
    }
    this.isDrawing = true;
    this.isOutdated = false;
    try {
      render(html`${this.showHeader ? this.header() : nothing}${this.content()}${this.tabBar?.element}`, this.element);
    } finally {
      this.isDrawing = false;
    }
    if (this.isOutdated) this.update();
  }

  onLoad() {
    if (!MyPhoneHandlerManager.isOnline) this.tellOffline();
    this.own(MyPhoneHandlerManager.addNewDayHandler(() => this.update()));
    this.after(500, () => MyFactoryImpl.expected.fire([...this.next, ...(this.tabBar?.next ?? [])]));
  }

  /** The screen has come without a network. */
  protected tellOffline() {
    Toast.show("网络不给力", 3500);
  }

  onStop() {
    this.stopped = true;
    for (const release of this.releases.splice(0)) release();
    NativeBridge.closeKeyboard();
  }

  dispose() {}

  goTo(place: SimplePlace) {
    if (!this.stopped) MyFactoryImpl.goTo(place);
  }

  /** One step back, done when the screen before is there; home where there is none. Asked twice it is still one. */
  async goBack() {
    if (this.stopped) return;
    this.goingBack ??= PlaceHistory.back().finally(() => {
      this.goingBack = undefined;
    });
    await this.goingBack;
  }

  /** Gives something back when the screen stops, or at once when a late answer took it. */
  own(release: () => void) {
    if (this.stopped) release();
    else this.releases.push(release);
  }

  after(ms: number, step: () => void) {
    const timer = setTimeout(step, ms);
    this.own(() => clearTimeout(timer));
  }

  every(ms: number, step: () => void) {
    const timer = setInterval(step, ms);
    this.own(() => clearInterval(timer));
  }

  /** Asks for what speaks of today: now, and anew on each new day. */
  daily(ask: () => void) {
    ask();
    this.own(MyPhoneHandlerManager.addNewDayHandler(ask));
  }

  /** A fixed way back for the header's button, the swipe and the phone's key, in place of one step back. */
  protected leadBackTo(place: SimplePlace) {
    this.backButton.place = place;
    this.addBackHandler(() => this.goBackTo(place));
  }

  /** Back to a place further up; see `PlaceHistory.backTo`. */
  goBackTo(place: SimplePlace) {
    if (!this.stopped) PlaceHistory.backTo(place);
  }

  /** Gets the back key before the app goes back; the newest handler alone gets it. */
  protected addBackHandler(handler: () => void) {
    this.own(MyPhoneHandlerManager.addBackHandler(handler));
  }

  protected setRightTextButton(text: string, onTap: () => void) {
    this.setHeaderRight(html`<button type="button" class="header_rightButton" @click=${onTap}>${text}</button>`);
  }

  protected setRightPictureButton(name: PictureName, label: string, onTap: () => void) {
    this.setHeaderRight(html`
      <button type="button" class="ui-header_icon" aria-label=${label} @click=${onTap}>
        <img src=${picture(name)} width="23" height="23" alt="" />
      </button>`);
  }

  protected setHeaderRight(content: unknown) {
    this.right = content;
  }

  /** Puts a search field or the like in the title's place. */
  protected setHeaderCenter(content: unknown) {
    this.center = content;
  }

  /** Whether there is a network; says so when there is none. */
  checkOnline() {
    if (!MyPhoneHandlerManager.isOnline) Toast.show("网络不给力", 3000);
    return MyPhoneHandlerManager.isOnline;
  }

  /** Whether somebody is logged in; asks a guest to do it. */
  protected checkLogin() {
    if (!MySession.user) this.showLoginTimeout();
    return MySession.user !== undefined;
  }

  protected showLoginTimeout() {
    MessageDialog.alert("登陆超时，请重新登陆!", () => this.goTo(new UserPlace("SetupLoginView")));
  }

  /** Leads back from a screen that can't load anything, once the user has read why. No step back leads to it again. */
  protected goToAfterLoading(place: SimplePlace) {
    this.after(1200, () => this.goBackTo(place));
  }

  /** Puts the app's main tabs below the content. */
  protected addTabBar(tabBar: BarView) {
    this.tabBar = tabBar;
  }

  private header() {
    const title = this.getTitle();
    const lines = typeof title === "string" ? undefined : title;
    return html`
      <header class="HeaderPanel">
        ${this.center ?? html`<h1 class="HeaderTitle ${lines ? "HeaderTitle_twoLine" : ""}">${lines?.map((line) => html`<span>${line}</span>`) ?? title}</h1>`}
        ${this.hasBackButton ? this.backButton.template(this.showBackLabel) : nothing}
        <div class="ui-header_right">${this.right}</div>
      </header>`;
  }
}
