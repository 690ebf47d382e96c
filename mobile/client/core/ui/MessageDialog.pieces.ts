import { html } from "lit-html";
import { Wheel } from "../../../../platform/kit/Wheel";
import * as MessageDialog from "./MessageDialog";
import * as MPopinDialog from "./MPopinDialog";
import * as Toast from "./Toast";
import * as WhereToFind from "./WhereToFind";
import { showWheels } from "./wheelSheet";

const closing = (show: () => void) => () => {
  show();
  setTimeout(MessageDialog.hide, 2000);
};

const boxes: Record<string, () => void> = {
  alert: () => MessageDialog.alert("请输入正确的手机号码！"),
  confirm: () => MessageDialog.confirm("绑定新客户经理后，以前的客户经理会自动解绑", () => {}),
  notice: () => MessageDialog.notice("暂无更多消息!"),
  "progress, 2 s": closing(() => MessageDialog.progress("正在删除记录")),
  "loading, 2 s": closing(MessageDialog.loading),
  Toast: () => Toast.show("网络不给力", 2000),
  MPopinDialog: () =>
    MPopinDialog.show(
      "更多",
      html`<div><button type="button" class="ui-menu_entry" @click=${MPopinDialog.hide}>刷新</button></div>`,
    ),
  showWheels: () => showWheels("月", [new Wheel("月", ["04", "05", "06"], 1)], { onDone() {}, onCancel() {} }),
  WhereToFind: WhereToFind.showVehicleCode,
};

export default {
  "What comes over the screen": () => html`
    <div class="ui-group">
      ${Object.entries(boxes).map(([name, open]) => html`<button type="button" class="ui-row" @click=${open}>${name}<span class="ui-row_value"></span><i class="icon_arrow"></i></button>`)}
    </div>`,
};
