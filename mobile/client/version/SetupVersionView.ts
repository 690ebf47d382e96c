import "../resources/kit/welcome.css";
import "pictures/guide.css";
import { html, nothing } from "lit-html";
import * as GestureLock from "../core/GestureLock";
import * as LocalRecordStore from "../core/LocalRecordStore";
import { WebVersion } from "../core/local/WebVersion";
import * as MyPhoneHandlerManager from "../core/MyPhoneHandlerManager";
import * as MySession from "../core/MySession";
import * as NativeBridge from "../core/NativeBridge";
import { HomePlace, UserPlace } from "../core/places";
import * as UsageStats from "../core/UsageStats";
import { PhoneView } from "../core/ui/PhoneView";
import { picture } from "../resources/picture";
import { leadsBack, leavesForGuests, openedAtStart } from "./guide";

const pages = [
  { name: "guide01", label: "车辆违章：车辆交通违法查询、扣分、缴款" },
  { name: "guide02", label: "驾驶证：驾驶证扣分查询、驾驶证违法办理" },
  { name: "guide03", label: "行车记录：查看已上传的录像，上传事故现场照片" },
];

/** The first-run guide: three pictures to swipe through. */
export class SetupVersionView extends PhoneView {
  protected override readonly showHeader = false;
  protected override readonly swipesBack = false;
  protected override readonly next = ["SetupPreLoginView"] as const;
  private readonly leadsBack = leadsBack.take();
  /** At the start of the app the button to skip comes with the first touch. */
  private canSkip = false;

  override init() {
    const hurried = NativeBridge.isMiDevice();
    if (!openedAtStart.take() || hurried) this.offerSkip();
    if (hurried && !this.leadsBack) this.after(350, () => this.leave(MyPhoneHandlerManager.silentLoginResult));
  }

  protected override content() {
    return html`
      <div class="guide_pages" tabindex="0" @pointerdown=${() => this.offerSkip()} @focus=${() => this.offerSkip()}>
        ${pages.map(
          ({ name, label }, at) => html`
            <section class="vertical start_animation_BG" @click=${at === pages.length - 1 ? () => this.leave() : nothing}>
              <div class="boxflex1 ${name}" role="img" aria-label=${label}></div>
              <button type="button" class="ui-button guide_start">开始使用</button>
              <div class="animation_logo"><img src=${picture("images/2.0/ketrel.png")} width="183" height="10" alt="" /></div>
              <div class="guide_page">${pages.map((_, dot) => html`<i class=${dot === at ? "animation_page_c" : "animation_page"}></i>`)}</div>
            </section>`,
        )}
      </div>
      ${this.canSkip ? html`<button type="button" class="tiaoguo ui-touch" @click=${() => this.leave()}>跳过</button>` : nothing}`;
  }

  private offerSkip() {
    if (this.canSkip) return;
    this.canSkip = true;
    UsageStats.trackEvent("我", "onclick", "iHelpFunction");
    this.update();
  }

  private leave(toHome = false) {
    LocalRecordStore.save(WebVersion, WebVersion.of({ version: Number(NativeBridge.getVersionCode()) }));
    if (this.leadsBack) return void this.goBack();
    if (GestureLock.isClosed) return this.goTo(new UserPlace("SetupGesturePasswordView"));
    if (toHome) return this.goTo(new HomePlace("SetupHomeView"));
    // Who is found only on the way comes home
    if (MySession.user) leavesForGuests.put(true);
    this.goTo(new HomePlace("SetupPreLoginView"));
  }
}
