import { html } from "lit-html";
import * as GestureLock from "../core/GestureLock";
import * as PlaceHistory from "../core/PlaceHistory";
import { GesturePasswordView } from "../core/ui/GesturePasswordView";
import { PhoneView } from "../core/ui/PhoneView";

/** Asks for the pattern at the start of the app. Once the lock is open, no way leads back here. */
export class SetupGesturePasswordView extends PhoneView {
  override readonly instead = GestureLock.isClosed ? undefined : PlaceHistory.homeOrPreLogin();
  protected override readonly showHeader = false;
  protected override readonly swipesBack = false;
  protected override readonly next = ["SetupHomeView", "SetupPreLoginView"] as const;
  private readonly lock = new GesturePasswordView();

  override init() {
    this.addBackHandler(this.lock.onBack);
  }

  protected override content() {
    return html`${this.lock.element}`;
  }
}
