import { html } from "lit-html";
import { PreordersQueryResponse } from "../../shared/model/preorders/PreordersQueryResponse";
import { WebTransException } from "../../shared/wire/WebTransException";
import * as LocalRecordStore from "../core/LocalRecordStore";
import { MyAsyncCallback, reportFailure } from "../core/MyAsyncCallback";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import { PreOrderPlace, XcjlPlace } from "../core/places";
import { CarFields } from "../core/ui/CarFields";
import { keepTyped } from "../core/ui/keepTyped";
import * as MessageDialog from "../core/ui/MessageDialog";
import { MTextBox } from "../core/ui/MTextBox";
import { PhoneView } from "../core/ui/PhoneView";
import * as FieldCheck from "../core/util/FieldCheck";
import { preOrder, storedPreOrder, typedBuyer } from "./preOrder";

const isPlate = (text: string) => /^[0-9a-z]{5}$/i.test(text.trim());

/** Asks who wants the mirror, and for which car. A guest may do so, too. */
export class SetupPreOrderQueryView extends PhoneView {
  protected override readonly next = ["SetupPreOrderPayView", "SetupProvinceDetailView"] as const;
  private readonly name = new MTextBox({ title: "姓名", maxLength: 18, autocomplete: "name" });
  private readonly phone = new MTextBox({
    title: "手机号码",
    type: "tel",
    maxLength: 11,
    autocomplete: "tel-national",
  });
  private readonly car = new CarFields();

  protected override getTitle() {
    return "预购信息";
  }

  override init() {
    const { user } = MySession;
    // The service's page is not for guests
    if (user) this.leadBackTo(new XcjlPlace("SetupXcjlServiceView"));
    const { name = "", phone, plate } = typedBuyer.get() ?? {};
    this.name.setText(name);
    this.phone.setText(phone || user?.phoneNo || "");
    this.car.fill({ hphm: plate || user?.currentVehicle?.hphm || null, hpzl: null, clsbdh: null });
    keepTyped(this, [this.name, this.phone, this.car]);
    this.remember();
  }

  /** For when he opens the form anew. His car may be another one by then, so only a plate that he has typed stays. */
  private remember() {
    const { hphm } = this.car.getCar();
    const isTyped = !this.car.plate.isBlank() && hphm !== MySession.user?.currentVehicle?.hphm;
    typedBuyer.put({ name: this.name.getText(), phone: this.phone.getText(), plate: isTyped ? hphm : "" });
  }

  protected override content() {
    const { name, phone, car } = this;
    const isComplete = isPlate(car.plate.getText()) && !name.isBlank() && phone.getText().length === 11;
    const remember = () => this.remember();
    return html`
      <form class="ui-scroll ui-pad" @input=${remember} @change=${remember} @submit=${() => this.submit()}>
        <p class="register_tip">手机号与车牌号将用于设备的激活，请慎重填写。每个手机号与车牌号只用于激活一台设备</p>
        ${name.element}${phone.element}${car.plate.element}
        <button class=${isComplete ? "MButton_Active_circle" : "MButton_noActive_circle"}>下一步</button>
      </form>`;
  }

  private submit() {
    const { name, phone, car } = this;
    if (!isPlate(car.plate.getText())) return car.plate.showError("车牌号码格式错误");
    if (name.isBlank()) return name.showError("名字不能为空");
    const phoneNo = phone.getText();
    if (phoneNo.length !== 11 || !FieldCheck.isPhoneNumber(phoneNo)) return phone.showError("手机号码格式错误");
    if (!this.checkOnline()) return;
    MessageDialog.progress("正在加载中...");
    const buyer = { name: name.getText().trim(), phone: phoneNo, hphm: car.getCar().hphm.trim() };
    const userId = String(MySession.getUserId());
    const take = (answer: PreordersQueryResponse | null) => {
      if (!answer) return reportFailure(answer);
      LocalRecordStore.save(storedPreOrder, answer, userId);
      this.lead("SetupPreOrderPayView", { ...answer, ...buyer });
    };
    const refuse = (failure: unknown) => {
      const hasOrdered = failure instanceof WebTransException && failure.code === "L-C01";
      if (!hasOrdered) return reportFailure(failure);
      const scheduleDueTime = LocalRecordStore.load(storedPreOrder, userId)?.scheduleDueTime ?? null;
      const goOn = () => this.lead("SetupPreOrderConfirmView", { ...buyer, scheduleDueTime });
      MessageDialog.alert(failure.message, goOn, { ok: "继续" });
    };
    MyRPC.getPreOrdersService().judgePreOrder(buyer.phone, buyer.hphm, new MyAsyncCallback(take, refuse));
  }

  private lead(view: "SetupPreOrderPayView" | "SetupPreOrderConfirmView", values: Partial<PreordersQueryResponse>) {
    preOrder.put(PreordersQueryResponse.of(values));
    this.goTo(new PreOrderPlace(view));
  }
}
