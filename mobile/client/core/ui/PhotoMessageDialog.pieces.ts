import { html } from "lit-html";
import { picture } from "../../resources/picture";
import * as PhotoMessageDialog from "./PhotoMessageDialog";

const scene = picture("images/2.0/scene.png");

const opener =
  (text: string, photos: string | string[], options = {}) =>
  () =>
    html`
  <button type="button" class="ui-button" @click=${() => PhotoMessageDialog.show(photos, options)}>${text}</button>`;

export default {
  "One photo": opener("查看照片", scene),
  "Several, the last of which doesn't load": opener("查看3张照片", [
    picture("images/2.0/logo.png"),
    scene,
    "images/missing.jpg",
  ]),
  "So many that they are counted": opener("查看9张照片", Array(9).fill(scene), { isCounted: true }),
};
