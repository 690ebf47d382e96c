import { html, nothing } from "lit-html";
import type { SimplePlace } from "../../../../sdk/SimplePlace";
import * as MyFactoryImpl from "../MyFactoryImpl";
import * as NativeBridge from "../NativeBridge";
import { HomePlace } from "../places";
import type { PhoneView } from "./PhoneView";

/** The header's button on the left. The swipe to the right does what it does by default. */
export class HeaderBackTouchPanel {
  /** Names the screen to which it leads, or "返回". */
  text = "返回";
  /** Off where a screen must not be left this way. */
  enabled = true;
  /** Where it leads instead of one step back. */
  place: SimplePlace | undefined;
  /** What a tap does instead. */
  tapHandler: (() => void) | undefined;
  private readonly view: PhoneView;
  private leaving = false;

  constructor(view: PhoneView) {
    this.view = view;
  }

  /** Leaves the screen, after an open keyboard has had time to close; a second call meanwhile does nothing. */
  performBack() {
    if (!this.enabled || this.leaving) return;
    const field = document.activeElement;
    const isTyping = NativeBridge.getKeyboardStatus() || field?.matches("input, textarea");
    if (!isTyping) return this.leave();
    this.leaving = true;
    if (field instanceof HTMLElement) field.blur();
    NativeBridge.closeKeyboard();
    this.view.after(300, () => {
      this.leaving = false;
      this.leave();
    });
  }

  private leave() {
    if (this.place) this.view.goBackTo(this.place);
    else if (MyFactoryImpl.currentPlace()?.view === "SetupHomeView") this.view.goTo(new HomePlace("SetupHomeView"));
    else this.view.goBack();
  }

  template(showLabel: boolean) {
    return html`
      <button type="button" class="ui-header_left" aria-label=${this.text}
        @click=${() => (this.tapHandler ? this.tapHandler() : this.performBack())}>
        <i class="backImage" aria-hidden="true"></i>
        ${showLabel ? html`<span class="ThirdPanelword">${this.text}</span>` : nothing}
      </button>`;
  }
}
