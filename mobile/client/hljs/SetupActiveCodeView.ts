import "../resources/kit/list.css";
import "./hljs.css";
import { html } from "lit-html";
import { HljsType } from "../../shared/_enum/HljsType";
import { OrderDetail } from "../../shared/model/hljs/OrderDetail";
import type { UnbundResp } from "../../shared/model/hljs/UnbundResp";
import { leaveIfNotLoggedIn, MyAsyncCallbackEverywhere } from "../core/MyAsyncCallback";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import { HljsPlace } from "../core/places";
import * as UsageStats from "../core/UsageStats";
import { Asked } from "../core/ui/Asked";
import * as MessageDialog from "../core/ui/MessageDialog";
import { PhoneView } from "../core/ui/PhoneView";
import { resultPanel } from "../core/ui/resultPanel";
import { isBlank } from "../core/util/FieldCheck";
import { picture } from "../resources/picture";
import { insteadOfOrder, openedOrder, orderSteps } from "./order";

const track = (label: string) => UsageStats.trackEvent("互联驾驶", "点击", `互联驾驶-${label}`);

/** The code that activates the owner's mirror; once it is active, the way to release it. */
export class SetupActiveCodeView extends PhoneView {
  override readonly instead = insteadOfOrder();
  protected override readonly next = ["SetupHljsCommentView"] as const;
  private readonly order = openedOrder.get()?.order ?? new OrderDetail();
  private readonly isActive = openedOrder.get()?.isActive ?? false;
  private readonly activeCode = new Asked<string | null>(
    this,
    (answer) => MyRPC.getHljsRemoteService().getActiveCode(String(MySession.getUserId()), this.order.id, answer),
    {
      box: MessageDialog.loading,
      // The order lies in its slot, so the rating and later visits find the code there, too
      take: (code) => {
        this.order.activeCode = code;
      },
    },
  );

  protected override getTitle() {
    return "激活";
  }

  override init() {
    this.backButton.text = "订单";
    this.leadBackTo(new HljsPlace("OrderListView"));
    if (!this.order.installFree) this.setRightTextButton("评价", () => this.rate());
    if (isBlank(this.order.activeCode)) this.activeCode.ask();
  }

  protected override content() {
    return html`
      <div class="ui-scroll ui-pad vertical">
        ${this.activeCode.failurePanel() ?? (this.isActive ? this.active() : this.code())}
        ${orderSteps(3)}
      </div>`;
  }

  private code() {
    return html`
      <section class="ui-card">
        <p class="mirror_tip">在Miravin后视镜上输入以下激活码,以完成激活</p>
        <b class="mirror_code">${this.order.activeCode}</b>
        <img class="mirror_picture" src=${picture("images/hljs/mirror.png")} width="336" height="190" alt="" />
      </section>`;
  }

  private active() {
    return html`
      <section class="ui-card">
        ${resultPanel("done", "已激活", "")}
        <button type="button" class="ui-link mirror_release" @click=${() => this.askForRelease()}>
          <img src=${picture("images/hljs/release.png")} width="20" height="20" alt="" />解除绑定
        </button>
      </section>`;
  }

  private rate() {
    track("意见反馈");
    this.goTo(new HljsPlace("SetupHljsCommentView"));
  }

  private askForRelease() {
    track("订单-已激活-解除绑定");
    MessageDialog.confirm(
      "解除绑定会释放您的激活码，允许重新用于后视镜的激活。但是原后视镜会回到未激活状态，需要重新激活才能使用。",
      () => this.release(),
      { ok: "继续" },
    );
  }

  private release() {
    track("订单-已激活-解除绑定-确定解绑");
    MessageDialog.progress("解绑中...");
    const tellFailure = () => MessageDialog.alert("解绑失败，请重试!");
    const take = (answer: UnbundResp | null) => {
      if (answer?.isSuccess) MessageDialog.alert("解绑成功!", undefined, { onClose: () => this.goBack() });
      else tellFailure();
    };
    const fail = (failure: unknown) => leaveIfNotLoggedIn(failure) || tellFailure();
    const answer = new MyAsyncCallbackEverywhere(take, fail);
    const userId = String(MySession.getUserId());
    MyRPC.getHljsRemoteService().HljsUnbunding(userId, this.order.activeCode, HljsType.解绑, answer);
  }
}
