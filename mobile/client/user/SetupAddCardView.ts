import { html } from "lit-html";
import type { UCardInfo } from "../../shared/model/UCardInfo";
import { WebTransException } from "../../shared/wire/WebTransException";
import { MyAsyncCallback, reportFailure } from "../core/MyAsyncCallback";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import { UserPlace } from "../core/places";
import * as UsageStats from "../core/UsageStats";
import * as MessageDialog from "../core/ui/MessageDialog";
import { MTextBox } from "../core/ui/MTextBox";
import { PhoneView } from "../core/ui/PhoneView";
import * as FieldCheck from "../core/util/FieldCheck";
import { CardNumberBox } from "../pay/CardNumberBox";
import { forgetLeft } from "../traff/listed";

/** Adds a bank card to the account. Who came here out of a payment goes back to that. */
export class SetupAddCardView extends PhoneView {
  override readonly instead = MySession.user ? undefined : new UserPlace("SetupLoginView");
  private readonly number = new CardNumberBox();
  private readonly holder = new MTextBox({ title: "身份证号", placeholder: "请输入开户身份证号", maxLength: 18 });

  protected override getTitle() {
    return "添加银行卡";
  }

  override init() {
    forgetLeft();
  }

  protected override content() {
    const isIncomplete = this.number.isBlank() || this.holder.isBlank();
    return html`
      <form class="ui-scroll ui-pad vertical" @submit=${() => this.save()}>
        ${this.number.element}${this.holder.element}
        <button class=${isIncomplete ? "MButton_noActive_circle" : "MButton_Active_circle"}>保存</button>
      </form>`;
  }

  private save() {
    UsageStats.trackEvent("我", "点击", "我-银行卡-添加-保存");
    if (this.number.isBlank()) return this.number.showError("请输入银行卡号");
    if (!MySession.user?.cardInfos) MessageDialog.progress("银行卡收藏中...");
    MySession.needUserList("cardInfos", new MyAsyncCallback((cards) => this.add(cards)));
  }

  /** Adds it to the cards that he has, if both numbers can be right. */
  private add(cards: readonly UCardInfo[]) {
    const cardNo = this.number.getText();
    const holder = this.holder.getText();
    if (cards.some((card) => card.cardNo === cardNo)) return this.number.showError("该银行卡已存在!");
    if (!this.number.check()) return;
    if (FieldCheck.isBlank(holder)) return this.holder.showError("请输入身份证号码");
    if (!/^[0-9a-z]+$/i.test(holder))
      return MessageDialog.alert("请输入正确的身份证号", () => {
        this.holder.setText("");
        this.holder.focus();
      });
    if (!FieldCheck.isLicenceNumber(holder)) return this.holder.showError("请输入正确的身份证号码");
    this.send(cardNo, holder);
  }

  private send(cardNo: string, holder: string) {
    const take = (card: UCardInfo | null) => {
      if (!card) return;
      const cards = MySession.user?.cardInfos;
      // Without the others it would be taken for his only one
      if (cards) MySession.changeUser({ cardInfos: [...cards.filter(({ id }) => id !== card.id), card] });
      MessageDialog.alert("收藏银行卡成功！", undefined, { onClose: () => this.goBack() });
    };
    const fail = (failure: unknown) => {
      // Nobody knows whether it was added: who needs the cards next asks for them
      if (!(failure instanceof WebTransException)) MySession.changeUser({ cardInfos: null });
      reportFailure(failure);
    };
    MessageDialog.progress("银行卡收藏中...");
    MyRPC.getUserRemoteService().saveUesrCardInfo(holder, cardNo, new MyAsyncCallback(take, fail));
  }
}
