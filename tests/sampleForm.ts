// A form with every kind of field, as screens write them. It shows what it would send.
import "../mobile/client/resources/tokens.css";
import "../mobile/client/resources/kit/base.css";
import { html, render } from "lit-html";
import * as MyPhoneHandlerManager from "../mobile/client/core/MyPhoneHandlerManager";
import { followForms } from "../mobile/client/core/ui/followForms";
import { MListBox } from "../mobile/client/core/ui/MListBox";
import * as MPopinDialog from "../mobile/client/core/ui/MPopinDialog";
import { MSelectBox } from "../mobile/client/core/ui/MSelectBox";
import { MTextBox } from "../mobile/client/core/ui/MTextBox";
import { ProvincePanel } from "../mobile/client/core/ui/ProvincePanel";
import { Hpzl } from "../mobile/shared/_enum/Hpzl";

const name = new MTextBox({ title: "姓名", maxLength: 11 });
const prefix = new ProvincePanel({ detail: true });
const plate = new MTextBox({ title: "车牌号码", maxLength: 5, capitals: true, before: prefix.element });
const type = new MListBox({ title: "车辆类型", items: Hpzl.values.map(({ name, code }) => [name, code]) });
const code = new MTextBox({
  title: "车辆识别代码",
  placeholder: "后六位",
  maxLength: 6,
  onHelp: () => MPopinDialog.show("识别代码", html`<p class="ui-pad">在行驶证的背面</p>`),
});
const card = new MSelectBox({ title: "银行卡号", masked: true, onTap: () => card.setValue("12345678") });
card.setValue("6222 0212 3456 7890 123");
const licence = new MTextBox({ title: "驾驶证号", maxLength: 18 });
licence.setMasked("90010********0012X", "900101199001010012X");

let sent = "";

function update() {
  render(
    html`
      <form class="ui-screen layout_background_color" @submit=${send}>
        <div class="ui-scroll ui-pad">
          ${[name, plate, type, code, card, licence].map((field) => field.element)}
          <button class="register_next_active" ?disabled=${name.isBlank()}>提交</button>
          <output>${sent}</output>
        </div>
      </form>`,
    page,
  );
}

function send() {
  const { length } = code.getText();
  if (length > 0 && length < 6) {
    code.showError();
    return;
  }
  const values = [name.getText(), prefix.getPrefix() + plate.getText(), type.getSelectedValue(), licence.getText()];
  sent = values.join("|");
  update();
}

const page = document.createElement("main");
page.className = "ui-pages";
document.body.append(page);
followForms(page, update);
update();
MyPhoneHandlerManager.start();
