import { html } from "lit-html";
import type { EtcSummary } from "../../shared/model/EtcSummary";
import { WebTransException } from "../../shared/wire/WebTransException";
import { MyAsyncCallback, reportFailure } from "../core/MyAsyncCallback";
import * as MyRPC from "../core/MyRPC";
import { EtcPlace } from "../core/places";
import { CarFields } from "../core/ui/CarFields";
import { keepTyped } from "../core/ui/keepTyped";
import { MDateBox } from "../core/ui/MDateBox";
import * as MessageDialog from "../core/ui/MessageDialog";
import { PhoneView } from "../core/ui/PhoneView";
import { queryLabel } from "../core/ui/queryLabel";
import { ValidateCodeBox } from "../core/ui/ValidateCodeBox";
import { foundAccount } from "./tollQuery";

/** Finds the toll account of any vehicle by its plate and the day on which it was registered. */
export class SetupEtcAddVehView extends PhoneView {
  protected override readonly next = ["SetupEtcPayInfoView"] as const;
  private readonly car = new CarFields({ ofProvince: true });
  private readonly registered = new MDateBox({ title: "车辆注册日期" });
  private readonly captcha = new ValidateCodeBox();

  protected override getTitle() {
    return "ETC";
  }

  override init() {
    keepTyped(this, [this.car, this.registered]);
  }

  protected override content() {
    const { car, registered, captcha } = this;
    return html`
      <form class="ui-scroll ui-pad" @submit=${() => this.query()}>
        ${car.plate.element}${car.type.element}${registered.element}${captcha.element}
        <button class="ui-button">${queryLabel("进行查询")}</button>
      </form>`;
  }

  private query() {
    const { car, registered, captcha } = this;
    if (!car.checkPlate() || !registered.check() || !captcha.check() || !this.checkOnline()) return;
    MessageDialog.progress("ETC查询中...");
    const { hphm, hpzl } = car.getCar();
    const take = new MyAsyncCallback<EtcSummary | null>(
      (account) => {
        if (!account) return reportFailure(account);
        foundAccount.put(account);
        this.goTo(new EtcPlace("SetupEtcPayInfoView"));
      },
      (failure) => captcha.takeFailure(failure, reportRefusal),
    );
    MyRPC.getEtcRemoteService().queryEtcInfo(hphm, hpzl, registered.getDay(), captcha.getText(), true, take);
  }
}

function reportRefusal(failure: unknown) {
  const code = failure instanceof WebTransException ? failure.code : null;
  if (code?.startsWith("B-ETE")) MessageDialog.alert(`车辆信息错误，请重新输入![${code}]`);
  else reportFailure(failure);
}
