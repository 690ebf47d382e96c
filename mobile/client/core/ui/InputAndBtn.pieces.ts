import { html } from "lit-html";
import * as MyRPC from "../MyRPC";
import { InputAndBtn } from "./InputAndBtn";

const texts = ["最后一只也到了。全体鼓掌！", "第一只小鸭已经下水了。"];
let draw = () => {};
const bar = new InputAndBtn({
  onSend: (text) => {
    const callback = bar.callback(() => {
      texts.push(text);
      draw();
    });
    MyRPC.getUserRemoteService().advise(text, "其他", callback);
  },
});

export default {
  "Below a conversation; the text stays in it until it has arrived": (update: () => void) => {
    draw = update;
    return html`
      <div class="ui-screen">
        <div class="ui-scroll ui-pad" tabindex="0">${texts.map((text) => html`<div class="chatBox"><p class="content_box_right">${text}</p></div>`)}</div>
        ${bar.element}
      </div>`;
  },
};
