import { html } from "lit-html";
import { JszRequest } from "../../shared/model/JszRequest";
import type { JszResponse } from "../../shared/model/JszResponse";
import { MyAsyncCallback, reportFailure } from "../core/MyAsyncCallback";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import { TraffPlace, UserPlace } from "../core/places";
import * as UsageStats from "../core/UsageStats";
import { keepTyped } from "../core/ui/keepTyped";
import { LicenceFields } from "../core/ui/LicenceFields";
import * as MessageDialog from "../core/ui/MessageDialog";
import { PhoneView } from "../core/ui/PhoneView";
import { queryLabel } from "../core/ui/queryLabel";
import { ValidateCodeBox } from "../core/ui/ValidateCodeBox";
import { jszQuery, otherLicence } from "./jszQuery";
import {
  getRememberedJszRequest,
  loadJszInputSummary,
  rememberJszRequest,
  saveJszInputSummary,
} from "./licenceSummary";
import { queryNamedLicence } from "./queryNamedLicence";

/** Asks for a driving licence by its numbers: the user's own, or somebody else's. */
export class SetupInputJszView extends PhoneView {
  override readonly instead = MySession.user ? undefined : new UserPlace("SetupLoginView");
  private readonly type = jszQuery.get()?.type ?? "me";
  private readonly licence = new LicenceFields();
  private readonly captcha = new ValidateCodeBox();

  protected override getTitle() {
    return "驾驶证";
  }

  override init() {
    const known = getRememberedJszRequest(this.type) ?? loadJszInputSummary(this.type);
    if (known) this.licence.fill(known);
    keepTyped(this, [this.licence]);
  }

  protected override content() {
    const hint =
      this.type === "me"
        ? "可查询驾驶证计分值、交通违法以及缴纳办理"
        : "可查询Corvale民用驾驶证计分值、准驾车型及其他状态";
    return html`
      <form class="ui-scroll ui-pad" @submit=${() => this.query()}>
        ${this.licence.elements}${this.captcha.element}
        <button class="ui-button">${queryLabel("进行查询")}</button>
        <p class="register_tip">提示：${hint}</p>
      </form>`;
  }

  private query() {
    UsageStats.trackEvent("驾驶证业务", "onclick", "jszChk");
    const { licence, captcha, type } = this;
    if (
      !licence.check({ jszh: "请输入正确的驾驶证号", dabh: "请输入正确的档案编号" }) ||
      !captcha.check() ||
      !this.checkOnline()
    )
      return;
    const request = JszRequest.of({
      ...licence.getLicence(),
      validatecode: captcha.getText(),
      jszType: type,
      jszFlow: type === "me" ? "jsz" : "surveil",
    });
    const remember = () => {
      // The characters have served
      request.validatecode = "";
      rememberJszRequest(request);
      saveJszInputSummary(request);
    };
    const fail = (failure: unknown) => captcha.takeFailure(failure);
    MessageDialog.loading();
    if (type === "me")
      return queryNamedLicence(
        request,
        () => {
          remember();
          jszQuery.put({ type, request });
          this.goTo(new TraffPlace("SetupJszView"));
        },
        fail,
      );
    const show = (answer: JszResponse | null) => {
      if (!answer) return reportFailure(answer);
      remember();
      otherLicence.put(answer);
      this.goTo(new TraffPlace("SetupOtherJszView"));
    };
    MyRPC.getTraffRemoteService().queryJsz(request, new MyAsyncCallback(show, fail));
  }
}
