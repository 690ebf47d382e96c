import "../resources/kit/form.css";
import "../resources/kit/list.css";
import { html } from "lit-html";
import { AddressAndDeviceInfo } from "../../shared/model/AddressAndDeviceInfo";
import { MyAsyncCallback } from "../core/MyAsyncCallback";
import * as MyRPC from "../core/MyRPC";
import * as PlaceHistory from "../core/PlaceHistory";
import { RoadVideoPlace } from "../core/places";
import * as UsageStats from "../core/UsageStats";
import { keepTyped } from "../core/ui/keepTyped";
import * as MessageDialog from "../core/ui/MessageDialog";
import { MTextBox } from "../core/ui/MTextBox";
import { PhoneView } from "../core/ui/PhoneView";
import * as Toast from "../core/ui/Toast";
import * as FieldCheck from "../core/util/FieldCheck";
import { cameraVisit } from "./cameraVisit";

const usualName = "我的路况";
const list = new RoadVideoPlace("SetupRoadVideoHomeView");

/** Gives the collected cameras a name and saves them as a road. */
export class SetupSaveRoadInfoView extends PhoneView {
  private readonly visit = cameraVisit.get();
  override readonly instead = this.visit?.collected.size ? undefined : list;
  private readonly name = new MTextBox({
    title: "名称",
    placeholder: usualName,
    maxLength: 5,
    clearable: true,
    format: (name) => name.slice(0, 5), // some input methods write on beyond the end
  });

  protected override getTitle() {
    return "实时路况";
  }

  override init() {
    keepTyped(this, [this.name]);
  }

  protected override content() {
    return html`
      <form class="ui-scroll ui-pad" @submit=${() => this.save()}>
        <h2 class="ui-grouptitle">添加/保存路况路段</h2>
        ${this.name.element}
        <p class="register_tip">提示：输入名称最多只能5个文字</p>
        <button class="ui-button">完成</button>
      </form>`;
  }

  private save() {
    UsageStats.trackEvent("交通路况", "onclick", "jtlkFinish");
    const name = this.name.isBlank() ? usualName : this.name.getText();
    if (!FieldCheck.isLettersDigitsCjk(name)) return MessageDialog.alert("路况名称不能有特殊字符");
    if (!this.checkOnline()) return;
    const cameras = [...(this.visit?.collected ?? [])].sort(([one], [other]) => one - other);
    const crossings = new Map(cameras.map(([slot, { title }]) => [slot, AddressAndDeviceInfo.of({ title })]));
    // Nothing is sent twice
    MessageDialog.progress("路线保存中...", { held: true });
    const answer = new MyAsyncCallback(() => {
      cameraVisit.take();
      Toast.show("保存路线成功", 2000);
      PlaceHistory.backTo(list);
    });
    MyRPC.getRouteRemoteService().saveMyRoadLineInfo(name, crossings, answer);
  }
}
