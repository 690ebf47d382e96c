import "./punishBook.css";
import { html, nothing } from "lit-html";
import { Hpzl } from "../../shared/model/Hpzl";
import { JszRequest } from "../../shared/model/JszRequest";
import type { JszResponse } from "../../shared/model/JszResponse";
import { WflxEnum } from "../../shared/model/WflxEnum";
import { formatFenAsYuan } from "../../shared/money";
import * as MobileConstants from "../core/MobileConstants";
import { leaveIfNotLoggedIn, MyAsyncCallback } from "../core/MyAsyncCallback";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import { TraffPlace } from "../core/places";
import * as UsageStats from "../core/UsageStats";
import { Asked } from "../core/ui/Asked";
import { actionBar } from "../core/ui/actionBar";
import * as MessageDialog from "../core/ui/MessageDialog";
import { PhoneView } from "../core/ui/PhoneView";
import * as Toast from "../core/ui/Toast";
import * as FieldCheck from "../core/util/FieldCheck";
import { picture } from "../resources/picture";
import { canHandle } from "./canHandle";
import { amountOf, isOfCamera, orderFine, payCodeOf, showWorking } from "./fineOrder";
import { saveLicenceToAccount } from "./licenceSummary";
import { findTies } from "./licenceTies";
import { decided } from "./punishBook";
import { queryLicence } from "./queryLicence";

/** The seals by the first six digits of the authority's code. */
const seals = new Map([["900100", picture("images/traff/seal/900100.png")]]);

/** The decision on a violation. Whoever goes on takes it on his driving licence and pays. */
export class SetupPunishBookView extends PhoneView {
  private readonly decided = decided.get();
  override readonly instead = this.decided && MySession.user ? undefined : new TraffPlace("SetupQueryViolationsView");
  private readonly request =
    this.decided?.licence ??
    JszRequest.of({ jszh: MySession.user?.jszh ?? null, dabh: MySession.user?.dabh ?? null, jszType: "me" });
  /** Without the licence there is no decision to agree to. */
  private readonly licence = new Asked<JszResponse>(this, (answer) => queryLicence(this.request, answer));
  private readonly city = new Asked<string | null>(this, (answer) =>
    MyRPC.getVersionRemoteService().getCityName(`${this.decided?.violation.cljg?.slice(0, 2)}00`, answer),
  );

  protected override getTitle() {
    return "处罚决定书";
  }

  override init() {
    this.backButton.text = "违法办理";
    this.licence.ask();
    const { cljg } = this.decided?.violation ?? {};
    if (cljg && cljg.length > 4) this.city.ask();
  }

  protected override content() {
    return this.licence.draw(
      (licence) => html`
        <div class="ui-scroll ui-pad" tabindex="0">${this.letter(licence)}</div>
        ${actionBar("下一步", () => this.goOn())}`,
    );
  }

  private letter({ xm, zsxxdz, sfzmhm, fzjg, dabh }: JszResponse) {
    if (!this.decided) return nothing;
    const { cljg, cljgmc, hphm, hpzl, wfsj, wfdz, wfxw, wfxwmc, fkje, wfjfs } = this.decided.violation;
    const seal = MobileConstants.isMirrorEdition ? undefined : seals.get(cljg?.slice(0, 6) ?? "");
    const facts = [
      ["当事人：", FieldCheck.maskFirstChar(xm)],
      ["联系地址：", zsxxdz],
      ["驾驶证或身份证：", FieldCheck.maskMiddle(sfzmhm, 5, 5)],
      ["发证部门：", fzjg],
      ["驾驶证档案编号：", FieldCheck.maskMiddle(dabh, 4, 4)],
      ["车辆号码：", hphm],
      ["车辆类型：", Hpzl.getTypeByCode(hpzl)],
    ];
    const fine = Number.isNaN(amountOf(this.decided.violation)) ? "" : formatFenAsYuan(String(fkje).trim());
    return html`
      <article class="punishBook">
        ${seal ? html`<img class="punishBook_seal" src=${seal} alt="" />` : nothing}
        <h2>${cljgmc}</h2>
        <p>公安交通管理简易程序处罚决定书(电子版)</p>
        <dl>${facts.map(([name, value]) => html`<div><dt>${name}</dt><dd>${value}</dd></div>`)}</dl>
        <p>当事人于： ${FieldCheck.cutTo16(wfsj ?? "")} 在 ${wfdz} 实施 (${wfxw})${wfxwmc} 违法行为，依据《中华人民共和国道路交通安全法》及其实施 《${FieldCheck.trimToEmpty(this.city.value)}道路交通安全条例》 条例决定给予罚款 ${fine} 元，计 ${wfjfs}分 。</p>
        <p>当事人不服处罚决定的可以依照《中华人民共和国行政复议法》中在60天内向 违法行为发现大队的上级机关 申请行政复议或者在6个月内向 违法行为发现大队所在辖区 人民法院提起行政诉讼。</p>
      </article>`;
  }

  private goOn() {
    if (!this.decided) return;
    const { violation, isOtherCar } = this.decided;
    const way = `车辆违章-违法列表${isOtherCar ? "-其他车辆-违法列表" : ""}`;
    UsageStats.trackEvent("车辆违章", "点击", `${way}-办理-处罚决定书-下一步`);
    if (!this.checkOnline()) return;
    if (!isOfCamera(violation)) return this.order();
    showWorking();
    MyRPC.getTraffRemoteService().queryJszWithPayTransCode(
      this.request,
      payCodeOf(violation),
      new MyAsyncCallback((licence) => {
        if (licence) this.licence.value = licence;
        saveLicenceToAccount(this.request, () => {
          if (!canHandle(violation)) Toast.show("不支持办理", 2000);
          else if (violation.wflx === WflxEnum.非现场违法事实_罚金为零.code) this.order();
          else if (MySession.isRealNameUser()) this.checkCard();
          else this.checkTies();
        });
      }),
    );
  }

  /** A licence whose holder isn't verified must belong to the user by its phone, his car or the card. */
  private checkTies() {
    const licence = this.licence.value;
    if (!this.decided || !licence) return;
    const { violation, cardNo } = this.decided;
    findTies(licence.sfzmhm, violation, (isTied, provedCards) => {
      if (isTied || provedCards?.includes(cardNo)) this.checkCard();
      else
        MessageDialog.alert(
          "该驾驶证未实名认证,无法办理非驾驶证名下车辆的交通违法,请您携带本人身份证、本人银行卡至Quenmark终端进行实名认证",
        );
    });
  }

  private checkCard() {
    // What costs nothing needs no card
    if (!this.decided?.cardNo) return this.order();
    const { jszh, dabh } = this.request;
    showWorking();
    MyRPC.getTraffRemoteService().doBankCheck(
      jszh,
      dabh,
      this.decided.cardNo,
      new MyAsyncCallback(
        (isValid) => (isValid ? this.order() : MessageDialog.alert("请确认驾驶证是否有效")),
        (failure) => leaveIfNotLoggedIn(failure) || Toast.show("网络不给力", 3000),
      ),
    );
  }

  private order() {
    const licence = this.licence.value;
    if (!this.decided || !licence) return;
    const { violation, cardNo, cllx, list } = this.decided;
    orderFine({
      violation,
      list,
      businessName: isOfCamera(violation) ? "车辆违法" : "驾驶证",
      cardNo,
      cllx,
      jszh: licence.sfzmhm,
      taker: licence,
    });
  }
}
