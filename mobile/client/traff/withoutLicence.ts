import { html } from "lit-html";
import { UserPlace } from "../core/places";
import type { PhoneView } from "../core/ui/PhoneView";

/** What the pages about the driving licence set for who has none: above all, the way to register it. */
export const withoutLicence = {
  showsNotices: false,
  shortcuts: [{ name: "违法查询" }, { name: "驾驶证信息" }],
  above: (screen: PhoneView) => html`
    <button type="button" class="autoInsuranceserve_car ui-pinned"
      @click=${() => screen.goTo(new UserPlace("SetupModifyLicenseAndArchivesView"))}>
      <span class="autoInsuranceserve_title">登记驾驶证</span>
      <span class="autoInsuranceserve_summary">您还未登记驾驶证，无法获得提醒服务以及驾驶证违法查询。</span>
      <span class="ui-link">&gt;&gt;登记驾驶证</span>
    </button>`,
};
