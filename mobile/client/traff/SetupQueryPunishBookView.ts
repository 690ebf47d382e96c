import { html } from "lit-html";
import { PanelType } from "../../shared/_enum/PanelType";
import { MyAsyncCallback } from "../core/MyAsyncCallback";
import * as MyRPC from "../core/MyRPC";
import { TraffPlace } from "../core/places";
import { keepTyped } from "../core/ui/keepTyped";
import * as MessageDialog from "../core/ui/MessageDialog";
import { MTextBox } from "../core/ui/MTextBox";
import { PhoneView } from "../core/ui/PhoneView";
import * as WhereToFind from "../core/ui/WhereToFind";
import { picture } from "../resources/picture";
import { foundNotice } from "./punishBook";
import { punishBookType } from "./violationQuery";

/** Finds a decision that the user holds in his hands, by its number and his licence. */
export class SetupQueryPunishBookView extends PhoneView {
  protected override readonly next = ["SetupPunishBookPayView"] as const;
  private readonly number = new MTextBox({
    title: "决定书编号",
    placeholder: "请输入",
    type: "tel",
    maxLength: 16,
  });
  private readonly licenceEnd = new MTextBox({ title: "驾驶证后4位", placeholder: "或身份证后4位", maxLength: 4 });
  /** From then on the button says what is missing. */
  private wasComplete = false;

  protected override getTitle() {
    return "决定书缴款";
  }

  override init() {
    const type = punishBookType.get();
    if (type === PanelType.车辆违章) {
      this.backButton.text = "车辆违法";
      this.leadBackTo(new TraffPlace("SetupClwzServiceView"));
    } else if (type === PanelType.驾驶证违章) {
      this.backButton.text = "驾驶证";
      this.leadBackTo(new TraffPlace("SetupJszServiceView"));
    }
    keepTyped(this, [this.number, this.licenceEnd]);
  }

  private get hasNumber() {
    return [15, 16].includes(this.number.getText().trim().length);
  }

  private get hasLicenceEnd() {
    return this.licenceEnd.getText().trim().length === 4;
  }

  protected override content() {
    const isComplete = this.hasNumber && this.hasLicenceEnd;
    this.wasComplete ||= isComplete;
    return html`
      <form class="ui-scroll ui-pad vertical" @submit=${() => this.query()}>
        ${this.number.element}${this.licenceEnd.element}
        <p>
          <button type="button" class="ui-link ui-touch horizontal align_c" @click=${WhereToFind.showDecisionNumber}>
            找不到编号<img src=${picture("images/core/help.png")} width="24" height="24" alt="" />
          </button>
        </p>
        <button class="ui-button margin_top_10px ${isComplete ? "" : "ui-button_off"}" ?disabled=${!this.wasComplete}>查询办理</button>
      </form>`;
  }

  private query() {
    if (!this.hasNumber) return MessageDialog.alert("请输入正确的决定书编号", () => this.number.focus());
    if (!this.hasLicenceEnd) return MessageDialog.alert("请输入正确的驾驶证后4位", () => this.licenceEnd.focus());
    if (!this.checkOnline()) return;
    MessageDialog.progress("正在查询");
    MyRPC.getTraffRemoteService().queryPunishBook(
      this.number.getText(),
      this.licenceEnd.getText(),
      new MyAsyncCallback((answer) => {
        const notice = answer?.traffRecords?.[0];
        if (!notice) return MessageDialog.alert(html`查询不成功<br />查无该决定书信息，是否录入有误？`);
        foundNotice.put(notice);
        this.goTo(new TraffPlace("SetupPunishBookPayView"));
      }),
    );
  }
}
