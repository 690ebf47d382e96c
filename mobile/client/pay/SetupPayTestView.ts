import "../resources/kit/form.css";
import "./testForm.css";
import { html } from "lit-html";
import { PaymentMsgType } from "../../shared/model/PaymentMsgType";
import { MobilePayRequest } from "../../shared/model/pay/MobilePayRequest";
import * as SharedUtil from "../../shared/SharedUtil";
import { PayPlace } from "../core/places";
import * as MessageDialog from "../core/ui/MessageDialog";
import { MTextBox } from "../core/ui/MTextBox";
import { PhoneView } from "../core/ui/PhoneView";
import { isBlank } from "../core/util/FieldCheck";
import { toConfirm } from "./payment";

/** For developers: pays whatever is typed. Nothing leads here but the address. */
export class SetupPayTestView extends PhoneView {
  private readonly businessCode = new MTextBox({ title: "支付交易码" });
  private readonly amount = new MTextBox({ title: "测试金额", type: "tel" });
  private readonly institueId = new MTextBox({ title: "业务机构号", maxLength: 6 });
  private readonly typeno = new MTextBox({ title: "业务编号" });
  private readonly paytype = new MTextBox({ title: "支付类型" });
  private readonly cardNo = new MTextBox({ title: "交易卡号", type: "tel", maxLength: 19 });
  private readonly sfzhm = new MTextBox({ title: "身份证号码", maxLength: 18 });
  private readonly phoneNo = new MTextBox({ title: "手机号码", type: "tel", maxLength: 11 });

  protected override getTitle() {
    return "测试流程";
  }

  override init() {
    const { request } = toConfirm.get() ?? {};
    const param = (name: string) => String(request?.params?.get(name) ?? "");
    this.businessCode.setText(request ? (request.businessCode ?? "") : "TEST-002");
    this.institueId.setText(request?.institueId ?? "");
    this.typeno.setText(request?.typeno ?? "");
    this.cardNo.setText(param("Cardno"));
    this.sfzhm.setText(param("Sfzhm"));
    this.phoneNo.setText(param("Sjhm"));
  }

  protected override content() {
    const { businessCode, amount, institueId, typeno, paytype, cardNo, sfzhm, phoneNo } = this;
    const fields = [businessCode, amount, institueId, typeno, paytype, cardNo, sfzhm, phoneNo];
    return html`
      <form class="ui-scroll ui-pad" @submit=${() => this.confirm()}>
        ${fields.map(({ element }) => element)}
        <p class="paytest_note">注意: 本界面流程是测试流程,<br /> 测试的金额的单位为分</p>
        <button class="ui-button">确定</button>
      </form>`;
  }

  private confirm() {
    const amount = this.amount.getText();
    const institueId = this.institueId.getText();
    const typeno = this.typeno.getText();
    const cardNo = this.cardNo.getText();
    const refuse = (field: MTextBox, message: string) => MessageDialog.alert(message, () => field.focus());
    if (!/^\s*\d{1,9}\s*$/.test(amount)) return refuse(this.amount, "请输入正确的金额,单位是分!");
    if (isBlank(institueId)) return refuse(this.institueId, "请输入正确的机构号!");
    if (isBlank(typeno)) return refuse(this.typeno, "请输入正确的业务编号!");
    if (!SharedUtil.isBankCardNumber(cardNo)) return refuse(this.cardNo, "请输入正确的银行卡号!");
    const request = MobilePayRequest.of({
      amount: Number(amount),
      businessCode: this.businessCode.getText(),
      businessName: "测试业务",
      institueId,
      paymentMsgType: PaymentMsgType.手机业务,
      typeno,
      paytype: this.paytype.getText(),
      params: new Map<string, string | number>([
        ["Amount", Number(amount)],
        ["Cardno", cardNo],
        ["InstitueId", institueId],
        ["Sfzhm", this.sfzhm.getText()],
        ["Sjhm", this.phoneNo.getText()],
        ["TypeNo", typeno],
      ]),
    });
    toConfirm.put({
      request,
      rows: [
        ["业务机构", institueId],
        ["业务编号", typeno],
        ["测试金额", `${amount}分`],
      ],
    });
    this.goTo(new PayPlace("SetupPayConfirmView"));
  }
}
