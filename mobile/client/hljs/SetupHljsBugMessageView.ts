import { html } from "lit-html";
import * as MySession from "../core/MySession";
import { UserPlace } from "../core/places";
import { PhoneView } from "../core/ui/PhoneView";
import { openedOrder, orderSteps } from "./order";
import { orderCard } from "./orderCard";

/** A mirror that was bought with another phone number: it says with which one to log in. */
export class SetupHljsBugMessageView extends PhoneView {
  override readonly instead = MySession.user ? undefined : new UserPlace("SetupLoginView");
  private readonly order = openedOrder.get()?.order;

  protected override getTitle() {
    return "购买";
  }

  protected override content() {
    return html`
      <div class="ui-scroll ui-pad vertical">
        <p class="register_tip">您已完成购买，请使用购买时的手机号码登录，以继续安装和激活。</p>
        ${orderCard(this.order ?? { userName: "-" })}
        ${orderSteps(1)}
      </div>`;
  }
}
