import "../resources/kit/article.css";
import "../resources/kit/list.css";
import { html } from "lit-html";
import type { UUser } from "../../shared/model/UUser";
import { WebTransException } from "../../shared/wire/WebTransException";
import { leaveAsGuest, leaveIfNotLoggedIn, MyAsyncCallback, reportFailure } from "../core/MyAsyncCallback";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import { HomePlace, UserPlace } from "../core/places";
import * as UsageStats from "../core/UsageStats";
import * as MessageDialog from "../core/ui/MessageDialog";
import { PhoneView } from "../core/ui/PhoneView";
import * as FieldCheck from "../core/util/FieldCheck";
import { picture } from "../resources/picture";
import { removeLicence } from "../traff/removeLicence";

/** Why the server doesn't unbind a licence. */
const refusals: Record<string, string> = {
  "L-W11": "用户未绑定，无须解绑！",
  "L-W10": "超过解绑次数，30天内最多一次，365天内最多3次！",
  "L-W09": "您的账号还有未确认的交易，无法解绑驾驶证",
};

/** The user's driving licence with its state, and the ways to change it or to take it out of the account. */
export class SetupMyLicenseView extends PhoneView {
  override readonly instead = findPlaceInstead();

  protected override getTitle() {
    return "我";
  }

  override init() {
    this.leadBackTo(new UserPlace("SetupRealNameUserView"));
  }

  protected override content() {
    const isVerified = MySession.isRealNameUser();
    return html`
      <div class="ui-scroll ui-pad ui-stack">
        <div class="ui-group">
          <div class="ui-row">
            <img src=${picture("images/user/licence.png")} width="35" height="35" alt="" />
            <h2 class="boxflex1">我的驾照</h2>
            <span class="ui-chip ui-chip_ok">登记</span>
            <span class="ui-chip ${isVerified ? "ui-chip_ok" : ""}">${isVerified ? "已验证" : "未验证"}</span>
          </div>
          <div class="ui-row">
            <button type="button" class="ui-cover boxflex1" aria-label="修改驾驶证 ${this.number}" @click=${() => this.change()}>
              ${this.number}
            </button>
            <img src=${picture("images/user/edit.png")} width="20" height="20" alt="" />
            <button type="button" class="ui-touch horizontal align_c" aria-label="${isVerified ? "解绑" : "删除"}驾驶证" @click=${() => this.askToRemove()}>
              <img src=${picture("images/core/deleteA.png")} width="20" height="20" alt="" />
            </button>
          </div>
        </div>
        <section class="ui-card ui-pad ui-article">
          <h3>什么是登记与验证？</h3>
          <p>登记：表示核实了驾驶证资料。</p>
          <p>已验证：表示驾驶人身份已确认。</p>
          <h3>如何由登记变为已验证？</h3>
          <p>通过“ Quenmark ”自助终端进行身份核实（需携带本人身份证，银行卡）</p>
          <button type="button" class="ui-link" @click=${() => this.goTo(new HomePlace("SetupSearchTermialMapView"))}>
            点击查找附近的终端
          </button>
        </section>
      </div>`;
  }

  private get number() {
    return FieldCheck.maskMiddle(MySession.user?.jszh, 5, 5);
  }

  private change() {
    count("收藏");
    this.goTo(new UserPlace(MySession.isRealNameUser() ? "SetupModifyDabmView" : "SetupModifyLicenseAndArchivesView"));
  }

  private askToRemove() {
    const isVerified = MySession.isRealNameUser();
    const what = isVerified ? "解绑" : "删除";
    count(what);
    MessageDialog.confirm(`您确认${what}${this.number}驾驶证？`, () =>
      isVerified ? this.unbind() : removeLicence(() => this.enterAnother()),
    );
  }

  private unbind() {
    const { userId, jszh = null } = MySession.user ?? {};
    const take = (user: UUser | null) => {
      if (!user) return leaveAsGuest(new UserPlace("SetupLoginView"));
      if (!MySession.updateUser(user)) return;
      const phoneNo = FieldCheck.maskMiddle(user.phoneNo, 3, 4);
      MessageDialog.alert(`${phoneNo}号码驾驶证解绑成功`, undefined, { onClose: () => this.enterAnother() });
    };
    const fail = (failure: unknown) => {
      if (!(failure instanceof WebTransException)) return reportFailure(failure);
      if (!leaveIfNotLoggedIn(failure)) MessageDialog.alert(refusals[failure.code ?? ""] ?? "系统繁忙，请稍后再试！");
    };
    MessageDialog.progress("正在解绑驾驶证");
    MyRPC.getUserRemoteService().unbundlingJszhm(String(userId), jszh, new MyAsyncCallback(take, fail));
  }

  /** From there the way back passes this screen, which has nothing more to show. */
  private enterAnother() {
    this.goTo(new UserPlace("SetupModifyLicenseAndArchivesView"));
  }
}

const count = (what: string) => UsageStats.trackEvent("我", "onclick", `我-我的驾照-驾驶证${what}`);

function findPlaceInstead() {
  if (!MySession.user) return new HomePlace("SetupHomeView");
  return MySession.user.jszh ? undefined : new UserPlace("SetupRealNameUserView");
}
