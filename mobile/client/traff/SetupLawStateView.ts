import "../resources/kit/article.css";
import "../resources/kit/list.css";
import { html } from "lit-html";
import { orgFullName } from "../core/MobileConstants";
import { PhoneView } from "../core/ui/PhoneView";

/** What a resident agrees to who handles violations by himself. It names the places for which it was written. */
export class SetupLawStateView extends PhoneView {
  protected override getTitle() {
    return "法律声明";
  }

  protected override content() {
    return html`
      <div class="ui-scroll ui-pad" tabindex="0">
        <article class="ui-card ui-pad ui-article">
          <h2 class="align_all">法律声明</h2>
          <p>
            本系统是${orgFullName}为方便机动车所有人自助处理交通违法而提供的便民服务。机动车所有人或者管理人可以通过本系统处理交通违法、缴纳罚款。
          </p>
          <h3>一、本系统可以办理的业务</h3>
          <ol>
            <li>查询在Corvale省登记的机动车和驾驶人在全国范围内的交通违法；</li>
            <li>处理在Corvale省登记的机动车在Dremmick市内的电子监控违法；</li>
            <li>处理在Dremmick市登记的机动车在Corvale省外的电子监控违法；</li>
            <li>缴纳罚款（限Dremmick市开具的处罚决定书；不办理Corvale省内、Dremmick市外的违法）。</li>
          </ol>
          <h3>二、请到违法行为发现地大队办理的情形</h3>
          <ol>
            <li>对违法事实有异议，或者需要陈述、申辩的；</li>
            <li>需要纸质处罚决定书的。</li>
          </ol>
          <h3>三、其他说明</h3>
          <ol>
            <li>
              您按照提示录入信息并确认违法后，公安交通管理系统将生成电子处罚决定书。根据电子签名法的规定，视为您已经收到该决定书。
            </li>
            <li>
              通过本系统确认的电子监控违法，自电子处罚决定书显示时生效。请在15日内缴纳罚款；逾期产生的滞纳金由当事人或者机动车所有人承担。
            </li>
          </ol>
          <p>本声明仅适用于通过本系统处理交通违法的情形。您对本系统有异议的，可以选择其他途径办理。</p>
        </article>
      </div>`;
  }
}
