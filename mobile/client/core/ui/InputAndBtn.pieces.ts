import { InputAndBtn } from "./InputAndBtn";

const bar = new InputAndBtn({ onSend: () => {} });
const sending = new InputAndBtn({ onSend: () => {} });
sending.setText("最后一只也到了。全体鼓掌！");
sending.callback(() => {});

export default {
  Empty: () => bar.element,
  "While the text is on its way": () => sending.element,
};
