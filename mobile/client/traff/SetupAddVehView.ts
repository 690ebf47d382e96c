import { html } from "lit-html";
import { MyAsyncCallbackWithoutMessage } from "../core/MyAsyncCallback";
import * as MySession from "../core/MySession";
import { HomePlace, UserPlace } from "../core/places";
import * as UsageStats from "../core/UsageStats";
import * as MessageDialog from "../core/ui/MessageDialog";
import { addsVehicle } from "./listed";
import { countSavedVehicles, maxVehicles } from "./savedVehicles";
import { VehicleQueryView } from "./VehicleQueryView";

/** Looks up the violations of any vehicle, and adds it to the user's own if he wants that. */
export class SetupAddVehView extends VehicleQueryView {
  override readonly instead = MySession.user ? undefined : new UserPlace("SetupLoginView");
  protected readonly asker = "已登录";
  private wantsToSave = true;

  protected override getTitle() {
    return "车辆违法查询";
  }

  override init() {
    this.begin(addsVehicle.take());
    // How many there are decides whether one more has room
    MySession.needUserList("vehicles", new MyAsyncCallbackWithoutMessage(() => this.update()));
    const leave = () => (MySession.user?.vehicles?.length ? this.goBack() : this.goTo(new HomePlace("SetupHomeView")));
    this.backButton.tapHandler = leave;
    this.addBackHandler(leave);
  }

  private get isFull() {
    return countSavedVehicles() >= maxVehicles;
  }

  protected override get collects() {
    return this.wantsToSave && !this.isFull;
  }

  protected override above() {
    return html`
      <label class="register_agree">
        <span class="register_agree_size">
          <input type="checkbox" class="register_gou" .checked=${this.collects} @change=${(event: Event) => this.toggle(event)} />
        </span>
        收藏车辆
      </label>`;
  }

  private toggle({ currentTarget }: Event) {
    const box = currentTarget as HTMLInputElement;
    if (this.isFull) {
      box.checked = false;
      return MessageDialog.alert("超过车辆收藏上限");
    }
    this.wantsToSave = box.checked;
  }

  protected override check() {
    if (!this.collects) return true;
    if (this.car.code.isBlank()) UsageStats.trackEvent("交通违法", "onclick", "jtwfCollect");
    if (!this.car.checkCode()) return false;
    const { hphm } = this.car.getCar();
    const isSaved = MySession.user?.vehicles?.some((vehicle) => vehicle.hphm === hphm) ?? false;
    if (isSaved)
      MessageDialog.alert("该车辆已收藏", () => {
        this.wantsToSave = false;
        this.update();
      });
    return !isSaved;
  }
}
