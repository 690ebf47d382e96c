import { html } from "lit-html";
import { MListBox } from "./MListBox";
import { MSelectBox } from "./MSelectBox";
import { MTextBox } from "./MTextBox";
import { RegisterButton } from "./RegisterButton";
import * as WhereToFind from "./WhereToFind";

const name = new MTextBox({ title: "昵称", maxLength: 7 });
const nickname = new MTextBox({ title: "昵称", clearable: true });
nickname.setText("林小路");
const plate = new MTextBox({ title: "车牌号码-特", capitals: true });
plate.setText("A8K356");
const licence = new MTextBox({ title: "驾驶证号" });
licence.setMasked("45010********0456", "450101198001010456");
const code = new MTextBox({ title: "车辆识别代码", placeholder: "请输入后六位", onHelp: WhereToFind.showVehicleCode });
const phone = new MTextBox({ title: "手机号码", type: "tel", maxLength: 11 });
const codeButton = new RegisterButton(phone, () => {});
const sms = new MTextBox({ title: "验证码", type: "tel", after: codeButton.element });
const card = new MSelectBox({
  title: "银行卡",
  masked: true,
  placeholder: "请选择",
  onTap: () => card.setValue("6222021234567890456"),
});
const kind = new MListBox({
  title: "车辆类型",
  items: [
    ["大型汽车", "01"],
    ["小型汽车", "02"],
  ],
});
const district = new MListBox({ title: "区域", items: [["云桥区", "云桥区"]], hidesTitle: true });

export default {
  "Empty, with a beginning, masked until it is touched": () => [name.element, plate.element, licence.element],
  "With help, with a button, with a cross that empties it": () => [code.element, sms.element, nickname.element],
  "Chosen elsewhere, chosen on a wheel": () => [card.element, kind.element],
  "Above a list, its title only read out": () => district.element,
  "As one card": () =>
    html`<div class="EditWidgetList">${new MTextBox({ title: "城市" }).element}${new MTextBox({ title: "地区" }).element}</div>`,
};
