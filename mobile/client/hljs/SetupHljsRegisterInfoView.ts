import "../resources/kit/form.css";
import "./hljs.css";
import { html, nothing } from "lit-html";
import { isScreenGone } from "../../../sdk/screenBound";
import { Hpzl } from "../../shared/_enum/Hpzl";
import { HljsRegisterData } from "../../shared/model/HljsRegisterData";
import { WebTransException } from "../../shared/wire/WebTransException";
import { MyAsyncCallbackEverywhere, MyAsyncCallbackWithoutMessage, reportFailure } from "../core/MyAsyncCallback";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import * as PlaceHistory from "../core/PlaceHistory";
import { HljsPlace } from "../core/places";
import { keepTyped } from "../core/ui/keepTyped";
import * as MessageDialog from "../core/ui/MessageDialog";
import { MListBox } from "../core/ui/MListBox";
import { MTextBox } from "../core/ui/MTextBox";
import { PhoneView } from "../core/ui/PhoneView";
import { scrollField } from "../core/ui/scrollField";
import * as WhereToFind from "../core/ui/WhereToFind";
import { isBlank } from "../core/util/FieldCheck";
import { certificates } from "./certificates";
import { factsCard } from "./factsCard";
import { OwnerFields } from "./OwnerFields";
import { insteadOfOrder, openedOrder, orderSteps } from "./order";
import { accountRows, loadOwner, registerOwner } from "./owner";

const licence = ["jszh", "dabh"] as const;

const tip = (text: string) => html`<p class="register_tip">${text}</p>`;

/** The owner registers before his mirror is activated. What his account knows already isn't asked again. */
export class SetupHljsRegisterInfoView extends PhoneView {
  override readonly instead = insteadOfOrder();
  protected override readonly next = ["SetupHljsInsuranceView", "SetupActiveCodeView"] as const;
  private readonly order = openedOrder.get()?.order;
  private readonly needsCar = this.order?.hphm !== MySession.user?.currentVehicle?.hphm;
  private readonly needsLicence = isBlank(MySession.user?.jszh);
  private readonly owner = new OwnerFields(["otherName", "otherPhone", ...(this.needsLicence ? [] : licence)], () =>
    this.goTo(new HljsPlace("SetupHljsInsuranceView")),
  );
  private readonly carType = new MListBox({
    title: "车辆类型",
    items: Hpzl.values.map(({ name, code }) => [name, code]),
  });
  private readonly code = new MTextBox({
    title: "车辆识别代码",
    placeholder: "请输入车辆识别代码后六位",
    maxLength: 12,
    onHelp: WhereToFind.showVehicleCode,
  });
  private showsOther = false;

  protected override getTitle() {
    return "登记资料";
  }

  override init() {
    if (keepTyped(this, [this.owner, this.carType, this.code, scrollField(this)])) this.owner.takeChoice();
    this.showsOther = !this.owner.other.licence.jszh.isBlank();
    if (this.owner.isFilled) return;
    MessageDialog.loading();
    loadOwner(this.owner, (failure) => failure instanceof WebTransException && reportFailure(failure));
  }

  protected override content() {
    const { owner, needsCar, needsLicence, showsOther } = this;
    return html`
      <form class="ui-scroll ui-pad vertical" @submit=${() => this.submit()}>
        ${factsCard(accountRows({ hasPlate: !needsCar, hasLicence: !needsLicence }))}
        ${tip("以下信息供语音导航、事故报案、道路救援时使用,请认真填写:")}
        ${owner.name.element}${owner.insurer.element}
        ${needsCar ? this.carFields() : nothing}
        ${
          needsLicence
            ? [tip("车主驾驶证(必填,填写后可以在Miravin后视镜上获得驾驶证扣分、清分提醒):"), owner.licence.elements]
            : nothing
        }
        <button type="button" class="ui-link mirror_more" aria-expanded=${showsOther} @click=${() => this.toggleOther()}>
          其他驾驶人信息<i class="icon_arrow"></i>
        </button>
        ${
          showsOther
            ? [
                tip("其他驾驶人信息(可选填,填写后可以在Miravin后视镜上获得驾驶证扣分、清分提醒):"),
                owner.other.licence.elements,
              ]
            : nothing
        }
        <button class="ui-button mirror_button">保存</button>
        ${orderSteps(2)}
      </form>`;
  }

  private carFields() {
    return html`
      ${tip("车牌号码(填写后可以在Miravin后视镜上获得车辆违法、年检提醒。请谨慎填写,保存后将不能随意修改):")}
      <div class="widgetListItem_activate">
        <span class="widgetListItem_Label">车牌号码</span><span class="widgetListItem_widget">${this.order?.hphm}</span>
      </div>
      ${this.carType.element}${this.code.element}`;
  }

  private toggleOther() {
    this.showsOther = !this.showsOther;
    this.update();
  }

  private submit() {
    const { owner, order, needsCar, needsLicence } = this;
    if (needsLicence && owner.licence.jszh.isBlank()) return owner.licence.jszh.showError("车主驾驶证不能为空");
    if (needsLicence && owner.licence.dabh.isBlank()) return owner.licence.dabh.showError("车主档案编号不能为空");
    if (needsCar && this.code.isBlank()) return this.code.showError("车辆识别代码不能为空");
    if (!this.checkOnline()) return;
    const car = { hphm: order?.hphm ?? null, carType: this.carType.getSelectedValue(), clsbdh: this.code.getText() };
    MessageDialog.loading();
    registerOwner(
      HljsRegisterData.of({ ...owner.getOwner(), orderId: order?.id ?? null, ...(needsCar && car) }),
      new MyAsyncCallbackEverywhere(() => this.onRegistered()),
    );
  }

  private onRegistered() {
    if (this.needsCar || this.needsLicence) {
      const take = new MyAsyncCallbackWithoutMessage<typeof MySession.user | null>((user) => {
        if (user) MySession.updateUser(user);
      });
      MyRPC.getUserRemoteService().current(take);
    }
    certificates.take();
    // No step back leads to the form
    if (!isScreenGone()) PlaceHistory.replace(new HljsPlace("SetupActiveCodeView"));
  }
}
