import "../resources/kit/article.css";
import "../resources/kit/list.css";
import { html } from "lit-html";
import { HomePlace } from "../core/places";
import { PhoneView } from "../core/ui/PhoneView";

/** Tells who can't handle a violation with a licence that isn't verified where that is done. */
export class SetupServiceGuideView extends PhoneView {
  protected override readonly next = ["SetupSearchTermialMapView"] as const;

  protected override getTitle() {
    return "服务提示";
  }

  protected override content() {
    const find = () => this.goTo(new HomePlace("SetupSearchTermialMapView"));
    return html`
      <div class="ui-scroll ui-pad ui-stack">
        <section class="ui-card ui-pad ui-article">
          <h2>该驾驶证未实名验证，无法办理本人非本车的交通违法</h2>
          <p>请携带本人身份证、本人银行卡至Quenmark终端进行实名验证</p>
          <button type="button" class="ui-link" @click=${find}>点击查找附近的终端&gt;&gt;</button>
        </section>
        <button type="button" class="ui-button" @click=${() => this.goBack()}>返回</button>
      </div>`;
  }
}
