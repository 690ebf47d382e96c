import "../resources/kit/form.css";
import { html } from "lit-html";
import { HljsRegisterData } from "../../shared/model/HljsRegisterData";
import { MyAsyncCallback } from "../core/MyAsyncCallback";
import * as MyPhoneHandlerManager from "../core/MyPhoneHandlerManager";
import * as MySession from "../core/MySession";
import { HljsPlace, UserPlace } from "../core/places";
import * as UsageStats from "../core/UsageStats";
import { keepTyped } from "../core/ui/keepTyped";
import * as MessageDialog from "../core/ui/MessageDialog";
import { PhoneView } from "../core/ui/PhoneView";
import { scrollField } from "../core/ui/scrollField";
import { factsCard } from "../hljs/factsCard";
import { OwnerFields } from "../hljs/OwnerFields";
import { accountRows, loadOwner, registerOwner } from "../hljs/owner";

/** What the mirror's services know of its owner, to be changed later. */
export class SetupMiravhsjView extends PhoneView {
  override readonly instead = MySession.user ? undefined : new UserPlace("SetupLoginView");
  private readonly owner = new OwnerFields(["jszh", "dabh"], () => this.goTo(new HljsPlace("SetupHljsInsuranceView")));

  protected override getTitle() {
    return "Miravin后视镜";
  }

  override init() {
    this.setRightTextButton("保存", () => this.save());
    if (keepTyped(this, [this.owner, scrollField(this)])) this.owner.takeChoice();
    const load = () => this.owner.isFilled || loadOwner(this.owner);
    this.own(MyPhoneHandlerManager.addOnlineHandler(load));
    load();
  }

  protected override content() {
    const { name, insurer, other } = this.owner;
    return html`
      <form class="ui-scroll ui-pad" @submit=${() => this.save()}>
        ${factsCard(accountRows())}
        <p class="register_tip">以下信息供语音导航、事故报案、道路救援时使用,请认真填写:</p>
        ${name.element}${insurer.element}
        <p class="register_tip">其他驾驶人信息(可选填,填写后可以在Miravin后视镜上获得驾驶证扣分、清分提醒):</p>
        <div role="group" aria-label="其他驾驶人">
          ${other.licence.elements}${other.name.element}${other.phone.element}
        </div>
      </form>`;
  }

  private save() {
    UsageStats.trackEvent("我", "点击", "我-Miravin后视镜-保存");
    if (!this.checkOnline()) return;
    MessageDialog.loading();
    const done = () => MessageDialog.alert("保存成功", () => this.goBack());
    registerOwner(HljsRegisterData.of(this.owner.getOwner()), new MyAsyncCallback(done));
  }
}
