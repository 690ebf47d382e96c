import "../hljs/hljs.css";
import { html } from "lit-html";
import type { QoxMsg } from "../../shared/model/QoxMsg";
import { MyAsyncCallback } from "../core/MyAsyncCallback";
import * as MyPhoneHandlerManager from "../core/MyPhoneHandlerManager";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import { UserPlace } from "../core/places";
import * as MessageDialog from "../core/ui/MessageDialog";
import { MSelectBox } from "../core/ui/MSelectBox";
import { MTextBox } from "../core/ui/MTextBox";
import { waitingRows } from "../core/ui/PagedList";
import { PhoneView } from "../core/ui/PhoneView";
import * as Toast from "../core/ui/Toast";
import { isBlank } from "../core/util/FieldCheck";
import {
  findMismatch,
  keepSerial,
  loadSerial,
  noteFirstMatch,
  noVehicle,
  openedSerial,
  tellFailure,
  unknownSerial,
} from "../hljs/mirror";
import { picture } from "../resources/picture";

/** Finds the user's mirror, or binds one to him by its serial number. */
export class SetupQOXRecordView extends PhoneView {
  override readonly instead = MySession.user ? undefined : new UserPlace("SetupLoginView");
  protected override readonly next = ["SetupQOXRecordDetailView"] as const;
  private readonly serial = new MTextBox({ title: "序列号", type: "tel", maxLength: 16 });
  private readonly bound = new MSelectBox({ title: "序列号", onTap: () => this.open(this.bound.getValue()) });
  private isLooking = false;

  protected override getTitle() {
    return "Miravin";
  }

  override init() {
    this.leadBackTo(new UserPlace("SetupRealNameUserView"));
    if (MyPhoneHandlerManager.isOnline) this.find();
    this.own(MyPhoneHandlerManager.addOnlineHandler(() => this.serial.isBlank() && this.find()));
  }

  /** Looks for a mirror that was registered before, perhaps on another phone. */
  private find() {
    const { userId = null, phoneNo = null, currentVehicle } = MySession.user ?? {};
    if (!currentVehicle) return MessageDialog.alert(noVehicle);
    this.isLooking = true;
    this.update();
    const end = () => {
      this.isLooking = false;
      this.update();
    };
    const take = (mirror: QoxMsg | null) => {
      keepSerial(mirror?.imei);
      this.bound.setValue(loadSerial());
      end();
      if (this.bound.getValue() && noteFirstMatch()) Toast.show("已自动匹配到Miravin", 3000);
    };
    const answer = new MyAsyncCallback(take, (failure) => {
      end();
      tellFailure(unknownSerial)(failure);
    });
    MyRPC.getQoxRegisterRemoteService().loadQoxMsg(userId, phoneNo, currentVehicle.hphm, answer);
  }

  protected override content() {
    if (this.isLooking) return waitingRows();
    if (this.bound.getValue()) return html`<div class="ui-scroll ui-pad">${this.bound.element}</div>`;
    return html`
      <form class="ui-scroll ui-pad" @submit=${() => this.check()}>
        ${this.serial.element}
        <p class="register_tip">找不到序列号？</p>
        <img class="mirror_picture" src=${picture("images/hljs/serial.png")} width="336" height="190"
          alt="序列号印在后视镜背面的标签上" />
        <button class="ui-button mirror_button" ?disabled=${this.serial.isBlank()}>下一步</button>
      </form>`;
  }

  private check() {
    if (this.serial.isBlank()) return MessageDialog.alert("请输入Miravin序列号");
    if (!MySession.user?.currentVehicle) return MessageDialog.alert(noVehicle);
    const serial = this.serial.getText();
    MessageDialog.progress("请稍后！");
    const take = (mirror: QoxMsg | null) => {
      if (!mirror) return;
      if (isBlank(mirror.imei)) return this.serial.showError("序列号错误");
      const mismatch = mirror.id === null ? "" : findMismatch(mirror);
      if (!mismatch) return this.open(serial);
      MessageDialog.alert(
        `Miravin所登记的${mismatch}与Miravin所登记的${mismatch}不一致，请修改信息以完成匹配。您可以自行修改Miravin的信息，或拨打Miravin客服电话修改信息。`,
      );
    };
    const answer = new MyAsyncCallback(take, tellFailure("检查序列号异常！"));
    MyRPC.getQoxRegisterRemoteService().checkQoxMsgByImei(serial, answer);
  }

  private open(serial: string) {
    openedSerial.put(serial);
    this.goTo(new UserPlace("SetupQOXRecordDetailView"));
  }
}
