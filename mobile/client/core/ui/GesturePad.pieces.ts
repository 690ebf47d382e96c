import { html } from "lit-html";
import { GesturePad } from "./GesturePad";

const pad = new GesturePad(() => {
  if (pad.path.length < 4) pad.reject();
  setTimeout(() => pad.clear(), 900);
});

export default {
  "GesturePad: fewer than four dots are wrong": () => html`<div class="ui-gesture">${pad.element}</div>`,
};
