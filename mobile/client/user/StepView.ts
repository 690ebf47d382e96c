import * as MySession from "../core/MySession";
import * as PlaceHistory from "../core/PlaceHistory";
import { PhoneView } from "../core/ui/PhoneView";

/** A step between a login and the home page. It can't be left backwards, and a guest has nothing to do here. */
export abstract class StepView extends PhoneView {
  override readonly instead = MySession.user ? undefined : PlaceHistory.homeOrPreLogin();
  protected override readonly hasBackButton: boolean = false;
  protected override readonly swipesBack: boolean = false;

  override init() {
    this.addBackHandler(() => {});
  }
}
