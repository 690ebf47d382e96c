import { AnalysePlace } from "../core/places";
import { PhoneView } from "../core/ui/PhoneView";
import { historyOf } from "../traff/history";
import { analysedList } from "./analysedList";

/** The past violations of the vehicle or licence whose open ones the user has come from. */
export class SetupHistoricalDataAnalyseView extends PhoneView {
  private readonly of = historyOf.get();
  override readonly instead = this.of ? undefined : new AnalysePlace("SetupAnalyseHomeView");
  protected override readonly next = ["SetupWfxwListView"] as const;
  private readonly list = analysedList(this, this.of, "lswffxHistory");

  protected override getTitle() {
    return `${this.of && "vehicle" in this.of ? this.of.vehicle.hphm : "驾驶证"}的历史违法`;
  }

  override init() {
    this.list.start();
  }

  protected override content() {
    return this.list.element;
  }
}
