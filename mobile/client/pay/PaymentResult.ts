import { html, nothing } from "lit-html";
import * as phone from "../../../platform/phone/phone";
import { PayType } from "../../shared/model/PayType";
import { MobilePayResultRequest } from "../../shared/model/pay/MobilePayResultRequest";
import type { MobilePayResultResponse } from "../../shared/model/pay/MobilePayResultResponse";
import { formatFenAsYuan } from "../../shared/money";
import * as MobileConstants from "../core/MobileConstants";
import { getFailureMessage, leaveIfNotLoggedIn, MyAsyncCallback } from "../core/MyAsyncCallback";
import * as MyPhoneHandlerManager from "../core/MyPhoneHandlerManager";
import * as MyRPC from "../core/MyRPC";
import * as NativeBridge from "../core/NativeBridge";
import * as PayDoneEvent from "../core/PayDoneEvent";
import { HomePlace } from "../core/places";
import * as UsageStats from "../core/UsageStats";
import * as MessageDialog from "../core/ui/MessageDialog";
import { PhoneView } from "../core/ui/PhoneView";
import { resultPanel } from "../core/ui/resultPanel";
import * as SharePopPanel from "../core/ui/share/SharePopPanel";
import * as DateUtil from "../core/util/DateUtil";
import { isBlank } from "../core/util/FieldCheck";
import { paymentDetails } from "./details";
import { asking, isFinal, outcomeOf, splitHeading } from "./outcome";
import { ordered, payOnPhone } from "./payment";
import { showWebEditionNotice } from "./showWebEditionNotice";

/** What the rows of a settled fine are called here, and by the screen that ordered it. */
const settledRows = [
  ["车牌号码", "车牌号码"],
  ["驾驶证号", "驾驶证号"],
  ["扣分", "扣分分值"],
  ["交易金额", "罚款金额"],
] as const;

/**
 * Has the phone pay the order that was left in `ordered`, and shows what has become of it. Every business has its own of
 * these, which says where it leads back to.
 */
export abstract class PaymentResult extends PhoneView {
  protected override readonly swipesBack = false;
  protected readonly payment = ordered.get();
  override readonly instead = this.payment || PayDoneEvent.hasHandler() ? undefined : new HomePlace("SetupHomeView");
  /** What the server said last. */
  protected result: MobilePayResultResponse | undefined;
  /** In place of "交易成功", where that says too little; such a payment isn't shared. */
  protected readonly doneText: string | undefined;
  /** Why the result couldn't be asked for. */
  private failure: string | undefined;
  private isAsking = false;
  private asksSoon = false;

  protected override getTitle() {
    return "交易记录";
  }

  /** Where the header's button and the phone's key lead. */
  protected abstract leave(): void;

  override init() {
    // A list waits for the end of a payment that this phone no longer knows of
    if (!this.payment) return PayDoneEvent.fire();
    this.backButton.tapHandler = () => this.leave();
    this.addBackHandler(() => this.leave());
    this.own(MyPhoneHandlerManager.addOnlineHandler(() => this.failure && this.ask()));
    this.own(phone.on("resume", () => this.payment?.isStarted && this.askSoon()));
  }

  override onLoad() {
    super.onLoad();
    if (!this.payment || this.isSettled) return;
    const type = PayType.getByCode(this.payment.confirm.request.paytype);
    if (!type || PayType.normalize(type) !== PayType.手机_银联) {
      MessageDialog.alert("暂不支持该支付类型", undefined, { onClose: () => this.goBack() });
    } else if (!NativeBridge.isKetrelPhone()) {
      showWebEditionNotice();
    } else {
      payOnPhone(this.payment);
      this.own(NativeBridge.addPayCallback(() => this.askSoon()));
      if (this.payment.word !== undefined) this.askSoon();
      this.update();
    }
  }

  /** The phone still has to come back from its payment control. */
  private askSoon() {
    if (this.asksSoon) return;
    this.asksSoon = true;
    this.after(400, () => {
      this.asksSoon = false;
      if (!this.isOver) this.ask();
    });
  }

  /** It cost nothing, so there was nothing to pay. */
  private get isSettled() {
    return this.payment?.confirm.request.amount === 0;
  }

  private ask() {
    if (!this.payment) return;
    const { confirm, response, word = "" } = this.payment;
    this.failure = undefined;
    this.isAsking = true;
    this.update();
    MyRPC.getMobilePayRemoteService().getPayResult(
      MobilePayResultRequest.of({
        payResult: word,
        respFirst: response.respFirst,
        respSecond: response.respSecond,
        paytype: confirm.request.paytype,
      }),
      new MyAsyncCallback(
        (result) => {
          if (!result) this.showFailure(result);
          else if (!this.isOver) this.showResult(result);
        },
        (failure) => this.showFailure(failure),
      ),
    );
  }

  private showFailure(failure: unknown) {
    if (leaveIfNotLoggedIn(failure) || this.isOver) return;
    this.failure = getFailureMessage(failure);
    this.isAsking = false;
    this.update();
  }

  protected showResult(result: MobilePayResultResponse) {
    this.result = result;
    this.isAsking = false;
    if (this.outcome.state === "done" && !this.doneText)
      this.setRightPictureButton("images/2.0/core/share.png", "分享", share);
    this.update();
  }

  /** What a question asked twice brings later changes nothing, nor does the control. */
  private get isOver() {
    return this.result !== undefined && isFinal(this.result);
  }

  private get outcome() {
    const outcome = this.result ? outcomeOf(this.result, this.payment?.word) : asking;
    return outcome.state === "done" && this.doneText ? { ...outcome, text: this.doneText } : outcome;
  }

  protected override content() {
    if (!this.payment) return nothing;
    return html`<div class="ui-scroll ui-pad" tabindex="0">${this.head()}${this.details(this.payment.confirm.rows)}</div>`;
  }

  private head() {
    if (this.isSettled) return resultPanel("done", "解档成功", nothing);
    const { isStarted, word } = this.payment ?? {};
    if (this.failure) {
      const hasPaid = word?.toLowerCase() === "success" || !isBlank(this.result?.refNo);
      return hasPaid
        ? resultPanel(
            "wait",
            "该笔交易状态确认中，请勿重复缴纳。",
            html`<p>${this.failure}</p>${this.askButton("重试")}`,
          )
        : resultPanel("wait", this.failure, this.askButton("重试"));
    }
    // Some phones close the control without a word
    if (word === undefined && !this.result && !this.isAsking)
      return resultPanel("wait", "银联手机支付", isStarted ? this.askButton("刷新") : nothing);
    const { state, text } = this.isAsking ? asking : this.outcome;
    const { heading, rest } = splitHeading(text);
    return resultPanel(
      state,
      heading,
      html`${rest ? html`<p>${rest}</p>` : nothing}${this.result && !this.isOver ? this.askButton("刷新") : nothing}`,
    );
  }

  private askButton(text: string) {
    // Who has cancelled only goes back, as a rule
    const style = this.outcome.state === "fail" ? "ui-button_plain" : "";
    return html`
      <button type="button" class="ui-button ${style}" ?disabled=${this.isAsking} @click=${() => this.ask()}>${text}</button>`;
  }

  private details(rows: readonly (readonly [string, string])[]) {
    if (this.isSettled) {
      const values = new Map(rows);
      return paymentDetails(
        settledRows.flatMap(([label, name]) => {
          const value = values.get(name);
          return value === undefined ? [] : [[label, value] as const];
        }),
      );
    }
    if (!this.result) return paymentDetails(rows);
    const { payOrderNo, refNo, tradeTime, amount } = this.result;
    return paymentDetails(
      [
        ["业务名称", this.payment?.confirm.request.businessName ?? ""],
        ["支付订单号", payOrderNo],
        ["系统参考号", isBlank(refNo) ? "-" : refNo],
        ["交易时间", tradeTime && DateUtil.format("yyyy年MM月dd日 HH:mm:ss", tradeTime)],
      ],
      ["交易金额", `${formatFenAsYuan(amount ?? 0)}元`],
    );
  }
}

function share() {
  UsageStats.trackEvent("车辆违章", "点击", "车辆违章-办理成功后的交易结果页面-分享");
  SharePopPanel.show({
    text: `我用${MobileConstants.orgName}APP办理了一笔交通罚款，即时解档还不收手续费，妈妈再也不用担心我去交管大厅排队了。${MobileConstants.shareLink}`,
    link: MobileConstants.shareLink,
  });
}
