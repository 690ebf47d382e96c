import "../hljs/hljs.css";
import "../resources/kit/form.css";
import { html } from "lit-html";
import type { QoxMsg } from "../../shared/model/QoxMsg";
import * as MobileConstants from "../core/MobileConstants";
import { MyAsyncCallback } from "../core/MyAsyncCallback";
import * as MyPhoneHandlerManager from "../core/MyPhoneHandlerManager";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import { UserPlace } from "../core/places";
import { keepTyped } from "../core/ui/keepTyped";
import type { LicenceFields } from "../core/ui/LicenceFields";
import * as MessageDialog from "../core/ui/MessageDialog";
import type { MTextBox } from "../core/ui/MTextBox";
import { PhoneView } from "../core/ui/PhoneView";
import { scrollField } from "../core/ui/scrollField";
import * as FieldCheck from "../core/util/FieldCheck";
import { factsCard } from "../hljs/factsCard";
import { findMismatch, keepSerial, noVehicle, openedSerial, tellFailure, unknownSerial } from "../hljs/mirror";
import { OwnerFields } from "../hljs/OwnerFields";
import { accountRows } from "../hljs/owner";

const serialPlace = new UserPlace("SetupQOXRecordView");

/** What app and server agree on for a phone number or a plate that has another mirror. */
const refusals: Record<number, string> = {
  [-200]: "登记失败：手机、车牌已被其他Miravin用户绑定",
  [-201]: "登记失败：手机已被其他Miravin用户绑定",
  [-202]: "登记失败：车牌已被其他Miravin用户绑定",
};

function insteadOfForm() {
  if (!MySession.user) return new UserPlace("SetupLoginView");
  return openedSerial.get() ? undefined : serialPlace;
}

/** The data of a mirror's owner, registered under its serial number. */
export class SetupQOXRecordDetailView extends PhoneView {
  override readonly instead = insteadOfForm();
  protected override readonly swipesBack = false; // what was entered would be gone
  protected override readonly next = ["InsuranceSelectComponentView"] as const;
  private readonly serial = openedSerial.get() ?? "";
  private readonly owner = new OwnerFields([], () => this.goTo(new UserPlace("InsuranceSelectComponentView")));
  /** The number of the registration; null for a new one. */
  private id: bigint | null = null;

  protected override getTitle() {
    return "登记个人资料";
  }

  override init() {
    this.backButton.tapHandler = () => this.leave();
    this.addBackHandler(() => this.leave());
    this.own(MyPhoneHandlerManager.addOnlineHandler(() => this.owner.isFilled || this.load()));
    if (keepTyped(this, [this.owner, this, scrollField(this)])) this.owner.takeChoice();
    if (!this.owner.isFilled) this.load();
  }

  /** What a visit to the insurers keeps beside the fields. */
  get typed() {
    return this.id;
  }
  set typed(id) {
    this.id = id;
  }

  private load() {
    MessageDialog.progress("请稍候");
    const answer = new MyAsyncCallback((mirror: QoxMsg | null) => this.take(mirror), tellFailure(unknownSerial));
    MyRPC.getQoxRegisterRemoteService().loadQoxMsgByImei(this.serial, answer);
  }

  private take(mirror: QoxMsg | null) {
    const mismatch = mirror && findMismatch(mirror);
    if (mismatch) return this.unbind(mismatch);
    const { jszh = null, dabh = null, currentVehicle } = MySession.user ?? {};
    if (mirror && mirror.hpzl !== currentVehicle?.hpzl) keepSerial(null);
    this.id = mirror?.id ?? null;
    this.owner.fill({ ...mirror, jszh: mirror?.jszh || jszh, dabh: mirror?.dabh || dabh });
    this.update();
  }

  private unbind(mismatch: string) {
    keepSerial(null);
    const { orgName } = MobileConstants;
    const message = `${orgName}所登记的${mismatch}与Miravin所登记的${mismatch}不一致，已自动解除绑定，请修改信息以完成匹配。您可以自行修改${orgName}的信息，或拨打Miravin客服电话修改信息。`;
    MessageDialog.alert(message, undefined, { onClose: () => this.goTo(serialPlace) });
  }

  protected override content() {
    const { name, insurer, licence, other } = this.owner;
    return html`
      <form class="ui-scroll ui-pad" @submit=${() => this.save()}>
        ${factsCard(accountRows({ hasLicence: false }))}
        <p class="register_tip">以下信息供车险报案时使用，请认真填写：</p>
        ${name.element}${insurer.element}
        <p class="register_tip">车主信息（填写后可以在Miravin上获得驾驶证扣分、清分提醒）：</p>
        ${licence.elements}
        <p class="register_tip">其它驾驶人信息（可选填，填写后可以在Miravin上获得驾驶证扣分、清分提醒）：</p>
        <div role="group" aria-label="其他驾驶人">
          ${other.licence.elements}${other.name.element}${other.phone.element}
        </div>
        <button class="ui-button mirror_button">保存</button>
      </form>`;
  }

  private leave() {
    const leave = () => this.goTo(serialPlace);
    if (!this.owner.isChanged) return leave();
    MessageDialog.confirm("是否保存已修改的资料？", () => this.save(), { onCancel: leave });
  }

  private check() {
    const { name, licence, other } = this.owner;
    if (name.isBlank()) return reject(name, "必须填写姓名才能保存");
    if (!other.phone.isBlank()) {
      const phone = other.phone.getText();
      if (!FieldCheck.isPhoneNumber(phone)) return reject(other.phone, "手机号码不符合规则");
      if (phone.length !== 11) return reject(other.phone, "请输入正确的手机号码");
    }
    return checkLicence(licence) && checkLicence(other.licence);
  }

  private save() {
    if (!this.check()) return;
    const { userId = null, phoneNo = null, currentVehicle } = MySession.user ?? {};
    if (!currentVehicle) return MessageDialog.alert(noVehicle);
    const owner = this.owner.getOwner();
    MessageDialog.progress("请稍后");
    const failure = "登记资料失败！";
    const take = (code: number | null) => {
      if (code === null) return MessageDialog.alert(failure);
      const refusal = refusals[code];
      if (refusal) return MessageDialog.alert(refusal);
      keepSerial(this.serial);
      MessageDialog.announce("登记资料成功！");
      this.goTo(new UserPlace("SetupRealNameUserView"));
    };
    MyRPC.getQoxRegisterRemoteService().registerQox(
      this.id,
      userId,
      phoneNo,
      this.serial,
      owner.jszh,
      owner.dabh,
      owner.name,
      currentVehicle.hphm,
      currentVehicle.clsbdh,
      currentVehicle.hpzl,
      owner.otherName,
      owner.otherPhone,
      owner.otherJszh,
      owner.otherDabh,
      owner.insureCode,
      new MyAsyncCallback(take, tellFailure(failure)),
    );
  }
}

/** Both numbers of a licence, or neither. */
function checkLicence({ jszh, dabh }: LicenceFields) {
  if (jszh.isBlank() && dabh.isBlank()) return true;
  if (jszh.isBlank()) return reject(jszh, "请输入驾驶证号码");
  if (jszh.getText().length > 18) return reject(jszh, "驾驶证最大长度为18位！");
  if (dabh.getText().length !== 12) return reject(dabh, "请输入正确的档案编号");
  return true;
}

function reject(field: MTextBox, message: string) {
  field.showError(message);
  return false;
}
