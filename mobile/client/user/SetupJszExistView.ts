import { html } from "lit-html";
import * as MySession from "../core/MySession";
import * as PlaceHistory from "../core/PlaceHistory";
import { HomePlace } from "../core/places";
import * as UsageStats from "../core/UsageStats";
import { PhoneView } from "../core/ui/PhoneView";
import * as FieldCheck from "../core/util/FieldCheck";
import { jszTip } from "./registration";
import { selectItem } from "./selectItem";

/** Stands in for the licence step where the account has a licence already. */
export class SetupJszExistView extends PhoneView {
  override readonly instead = MySession.user?.jszh ? undefined : PlaceHistory.homeOrPreLogin();
  protected override readonly hasBackButton = false;
  protected override readonly next = ["SetupHomeView"] as const;

  protected override getTitle() {
    return "登记驾驶证";
  }

  override init() {
    this.setRightTextButton("跳 过", () => this.finish("跳过"));
  }

  protected override content() {
    return html`
      <form class="ui-scroll ui-pad" @submit=${() => this.finish("完成")}>
        ${selectItem(FieldCheck.maskMiddle(MySession.user?.jszh, 5, 5), true)}${jszTip}
        <button class="MButton_Active_circle">提交</button>
      </form>`;
  }

  private finish(how: "完成" | "跳过") {
    UsageStats.trackEvent("登陆", "点击", `登陆-登记驾驶证-${how}`);
    this.goTo(new HomePlace("SetupHomeView"));
  }
}
