import { html, nothing } from "lit-html";
import type { AzRetInfo } from "../../shared/model/hljs/AzRetInfo";
import type { OrderDetail } from "../../shared/model/hljs/OrderDetail";
import * as MapApi from "../core/MapApi";
import { leaveIfNotLoggedIn, MyAsyncCallback, MyAsyncCallbackEverywhere } from "../core/MyAsyncCallback";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import { HljsPlace } from "../core/places";
import * as UsageStats from "../core/UsageStats";
import { keepTyped } from "../core/ui/keepTyped";
import * as MessageDialog from "../core/ui/MessageDialog";
import { MTextBox } from "../core/ui/MTextBox";
import { PhoneView } from "../core/ui/PhoneView";
import { isBlank } from "../core/util/FieldCheck";
import { picture } from "../resources/picture";
import { insteadOfOrder, openedOrder, orderSteps } from "./order";

const orders = new HljsPlace("OrderListView");

/** Another brand, or another model of a known one. */
const OTHER = "-1";

/** Brand and model of an order's car; null where it doesn't say them. */
function carOf({ carPp, carModel }: OrderDetail) {
  if (isBlank(carPp)) return { brand: null, model: null };
  if (carPp === OTHER) return { brand: OTHER, model: OTHER };
  return { brand: carPp, model: isBlank(carModel) ? null : carModel };
}

/** The owner confirms that a workshop has installed his mirror, with the code that he got there. */
export class OrderDetailAZView extends PhoneView {
  override readonly instead = insteadOfOrder();
  protected override readonly next = ["SetupMountPointView"] as const;
  private readonly order = openedOrder.get()?.order;
  private readonly code = new MTextBox({ title: "安装网点编码", placeholder: "向安装网点索取" });
  private showsForm = true;

  protected override getTitle() {
    return "安装";
  }

  override init() {
    this.backButton.text = "订单";
    this.backButton.place = orders;
    this.backButton.tapHandler = () => this.stepBack();
    this.addBackHandler(() => this.stepBack());
    keepTyped(this, [this.code]);
  }

  protected override content() {
    return html`
      <form class="ui-scroll ui-pad vertical" @submit=${() => this.submit()}>
        ${this.showsForm ? this.fields() : nothing}
        ${orderSteps(1)}
      </form>`;
  }

  private fields() {
    return html`
        <p class="register_tip">在安装点免费安装后，输入网点编号，确认安装完成：</p>
        ${this.code.element}
        <button type="button" class="ui-link horizontal align_c mirror_search"
          @click=${() => this.goTo(new HljsPlace("SetupMountPointView"))}>
          <img src=${picture("images/core/help.png")} width="22" height="22" alt="" />查找附近的安装点
        </button>
        <button class="ui-button">保存</button>`;
  }

  /** The first step leads from the form to the order's state, the second one to the orders. */
  private stepBack() {
    if (!this.showsForm) return this.goBackTo(orders);
    this.showsForm = false;
    this.update();
  }

  private submit() {
    UsageStats.trackEvent("互联驾驶", "点击", "互联驾驶-订单-安装-保存");
    if (!this.checkOnline()) return;
    if (this.code.isBlank()) return this.code.showError("安装点编码不能为空");
    const code = this.code.getText();
    MessageDialog.progress("请稍等");
    const take = (point: AzRetInfo | null) => {
      if (point?.retCode === -1) this.code.showError("网点编号错误，请重新输入。");
      else if (point) this.ask(point, code);
    };
    const fail = (failure: unknown) => leaveIfNotLoggedIn(failure) || MessageDialog.alert("提交失败,请重试!");
    MyRPC.getHljsRemoteService().loadAzdInfo(code, new MyAsyncCallback(take, fail));
  }

  /** Names the point, and where it is as far as the map knows it. */
  private ask({ azdName, longitude, latitude }: AzRetInfo, code: string) {
    const show = (found?: MapApi.Address) => {
      const { district = "", street = "" } = found?.addressComponents ?? {};
      const address = district + street;
      MessageDialog.confirm(
        html`您选择了${azdName}${address && html`<br />地址：${address}`}`,
        () => this.confirm(code),
        { ok: "确定并返回", cancel: "重新输入" },
      );
    };
    const point = MapApi.newPoint(Number.parseFloat(longitude ?? ""), Number.parseFloat(latitude ?? ""));
    if (!Number.isFinite(point.lng + point.lat)) return show();
    MessageDialog.progress("请稍等");
    MapApi.getLocation(point).then(new MyAsyncCallback(show).onSuccess);
  }

  private confirm(code: string) {
    if (!this.checkOnline() || !this.order) return;
    const { brand, model } = carOf(this.order);
    MessageDialog.progress("请稍等，提交中");
    const done = () => {
      MessageDialog.announce("提交成功");
      // No step leads to the form again, neither back nor forward
      if (openedOrder.get()?.order === this.order) openedOrder.take();
      this.goBackTo(orders);
    };
    const answer = new MyAsyncCallbackEverywhere(done);
    MyRPC.getHljsRemoteService().sumitAzdInfo("01", MySession.getUserId(), this.order.id, brand, model, code, answer);
  }
}
