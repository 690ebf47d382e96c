import { html, nothing } from "lit-html";
import type { Insureuser } from "../../shared/model/insurance/Insureuser";
import type { BaiduPosition } from "../core/BaiduGeolocation";
import { MyAsyncCallback } from "../core/MyAsyncCallback";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import * as NativeBridge from "../core/NativeBridge";
import { headerSearch } from "../core/ui/headerSearch";
import { keepTyped } from "../core/ui/keepTyped";
import * as MessageDialog from "../core/ui/MessageDialog";
import { noDataPanel } from "../core/ui/placeholders";
import * as Toast from "../core/ui/Toast";
import { MyInsuranceUserView } from "./MyInsuranceUserView";
import { managerCard } from "./managerCard";
import { askForPosition } from "./whereabouts";

/** Finds an insurance manager by the number of his phone. */
export class SetupManagerQueryView extends MyInsuranceUserView {
  protected override readonly next = ["SetupAccountManagerDetailView"] as const;
  /** The number in the header's field, and who was found last. */
  typed: { number: string; found?: readonly Insureuser[] } = { number: "" };

  override init() {
    super.init();
    keepTyped(this, [this]);
    const change = (number: string) => {
      this.typed = { ...this.typed, number };
    };
    const field = { text: this.typed.number, digits: 11 };
    this.setHeaderCenter(headerSearch("请输入手机号码", (number) => this.search(number), change, field));
  }

  override onLoad() {
    super.onLoad();
    if (!this.typed.found) this.element.querySelector("input")?.focus({ preventScroll: true });
  }

  protected override content() {
    const { found } = this.typed;
    const results = found?.length
      ? found.map((manager) => managerCard(manager, this))
      : noDataPanel("对不起，无搜索结果");
    return html`<div class="ui-scroll ui-pad" aria-live="polite">${found ? results : nothing}</div>`;
  }

  private search(number: string) {
    if (!number) return MessageDialog.alert("请输入11位手机号码");
    if (!/^1[3-8]\d{9}$/.test(number)) return MessageDialog.alert("手机号码格式错误");
    NativeBridge.closeKeyboard();
    this.element.querySelector("input")?.blur();
    MessageDialog.progress("正在加载客户经理.....");
    askForPosition(
      (position) => this.ask(number, position),
      (reason) => {
        MessageDialog.hide();
        Toast.show(reason, 3000);
      },
    );
  }

  private ask(number: string, { longitude, latitude }: BaiduPosition) {
    const take = (found: Insureuser[] | null) => {
      this.typed = { number, found: found ?? [] };
      this.update();
    };
    MyRPC.getInsuranceRemoteServer().getInsureUserByInsureidOrPhoneNo(
      MySession.getUserId(),
      null,
      number,
      longitude,
      latitude,
      new MyAsyncCallback(take),
    );
  }
}
