import "../resources/kit/form.css";
import "./insurance.css";
import { html, render } from "lit-html";
import { bindToScreen } from "../../../sdk/screenBound";
import { UserSex } from "../../shared/_enum/UserSex";
import * as MyPhoneHandlerManager from "../core/MyPhoneHandlerManager";
import * as MySession from "../core/MySession";
import { InsurancePlace } from "../core/places";
import { CarFields } from "../core/ui/CarFields";
import { keepTyped } from "../core/ui/keepTyped";
import * as MessageDialog from "../core/ui/MessageDialog";
import { MTextBox } from "../core/ui/MTextBox";
import * as Toast from "../core/ui/Toast";
import { conversationWith, type Enquiry } from "./conversation";
import { askedManager } from "./insuranceSlots";
import { MyInsuranceUserView } from "./MyInsuranceUserView";

const choices = [
  ["男", UserSex.男性],
  ["女", UserSex.女性],
] as const;

/** Whether the owner is a man or a woman; nobody has to say it. */
class SexChoice {
  readonly element = document.createElement("span");
  private sex: string = UserSex.未知;

  constructor() {
    this.element.className = "insure_sex";
    this.typed = this.sex;
  }

  get typed() {
    return this.sex;
  }
  set typed(sex) {
    this.sex = sex;
    const buttons = choices.map(([name, code]) => {
      const choose = () => {
        this.typed = code;
      };
      return html`<button type="button" aria-pressed=${sex === code} @click=${choose}>${name}</button>`;
    });
    render(buttons, this.element);
  }
}

/** Asks an insurance manager what the insurance of a car would cost. */
export class SetupInsuranceEnquiryView extends MyInsuranceUserView {
  private readonly manager = askedManager.get();
  override readonly instead = this.insteadWithout(this.manager, new InsurancePlace("SetupInsuranceChatView"));
  private readonly car = new CarFields();
  private readonly sex = new SexChoice();
  private readonly owner = new MTextBox({ title: "姓名", maxLength: 11, after: this.sex.element });
  /** Until it is known where the user is, what he has entered waits, and he may correct it. */
  private isWaiting = false;
  /** What has gone out last. */
  private sent = "";
  private closeBox = () => {};

  protected override getTitle() {
    return "车险询价";
  }

  override init() {
    super.init();
    const vehicle = MySession.user?.currentVehicle;
    if (vehicle) this.car.fill(vehicle);
    keepTyped(this, [this.car, this.owner, this.sex]);
  }

  protected override content() {
    return html`
      <form class="ui-scroll ui-pad" @submit=${() => this.submit()}>
        ${this.car.plate.element}${this.owner.element}
        <button class="ui-button">提交</button>
      </form>`;
  }

  /** The first field that can't be right, and what to say about it. */
  private findMistake() {
    const { owner } = this;
    const { plate } = this.car;
    if (plate.getText().trim().length !== 5) return { field: plate, text: "请输入正确的车牌号码" };
    return owner.isBlank() ? { field: owner, text: "请输入姓名" } : undefined;
  }

  private get enquiry(): Enquiry {
    const carNo = this.car.getCar().hphm.toUpperCase();
    return { carNo, carOwner: this.owner.getText(), carOwnersex: this.sex.typed };
  }

  private submit() {
    const { manager, enquiry } = this;
    if (!MyPhoneHandlerManager.isOnline) return Toast.show("网络连接不给力", 3000);
    const mistake = this.findMistake();
    if (mistake) return mistake.field.showError(mistake.text);
    if (!manager) return;
    MessageDialog.progress("正在提交询价信息");
    this.closeBox = MessageDialog.closerOfPresentBox();
    // Who has closed the box gets it back, but nothing is sent twice
    if (this.isWaiting || this.sent === JSON.stringify(enquiry)) return;
    this.isWaiting = true;
    const correct = () => {
      this.isWaiting = false;
      if (this.findMistake()) return;
      this.sent = JSON.stringify(this.enquiry);
      return this.enquiry;
    };
    // Whatever becomes of it stands in the conversation
    const leave = bindToScreen(() => {
      if (!this.sent) return;
      this.closeBox();
      this.goBack();
    });
    conversationWith(manager.id ?? 0)
      .enquire(enquiry, correct)
      .then(leave);
  }
}
