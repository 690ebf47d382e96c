import { TraffPlace } from "../core/places";
import { PhoneView } from "../core/ui/PhoneView";
import { ViolationMap } from "./ViolationMap";
import { violationPlace } from "./violationPlace";

/** Shows on a map where a violation happened. */
export class SetupWfdzView extends PhoneView {
  protected override readonly swipesBack = false;
  private readonly shown = violationPlace.get();
  override readonly instead = this.shown ? undefined : new TraffPlace("SetupQueryViolationsView");
  private readonly map = this.shown && new ViolationMap(this, this.shown, { onUnknownCity: () => this.goBack() });

  protected override getTitle() {
    return "违法位置";
  }

  override onLoad() {
    super.onLoad();
    this.map?.start();
  }

  protected override content() {
    return this.map?.template();
  }
}
