import { html } from "lit-html";
import { choosePhoto } from "./choosePhoto";

let photo: string | undefined;

export default {
  "The way to a photo": (update: () => void) => html`
    <button type="button" class="ui-button" @click=${() =>
      choosePhoto({ as: "address", width: 1280, height: 960, quality: 70 }, (chosen) => {
        photo = chosen;
        update();
      })}>选择照片</button>
    ${photo && html`<p><img src=${photo} alt="" width="200" /></p>`}`,
};
