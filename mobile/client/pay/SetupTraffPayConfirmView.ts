import * as UsageStats from "../core/UsageStats";
import { paidFine } from "./payment";
import { SetupPayConfirmView } from "./SetupPayConfirmView";

/** The same for a fine, which may cost nothing. */
export class SetupTraffPayConfirmView extends SetupPayConfirmView {
  protected override getTitle() {
    return this.isFree ? "解档确认" : "支付确认";
  }

  protected override goOn() {
    const fine = paidFine.get();
    const [category, label] = fine?.isOfLicence
      ? ["驾驶证业务", "驾驶证业务-驾驶证信息-违法列表-违法详情-驾驶证状态-支付确认-下一步"]
      : ["交通违法", "交通违法-车辆列表-违法列表-违法详情-输入驾驶证-驾驶证状态-电子眼详情-支付确认-下一步"];
    UsageStats.trackEvent(category, "onclick", label);
    super.goOn();
    fine?.keepLicence();
  }
}
