import "../../resources/kit/list.css";
import "../../resources/kit/photos.css";
import { html, nothing } from "lit-html";

/** The place of a photo in a form, with the photo in Base64 once it is there. */
export const photoRow = (label: string, photo: string | undefined, onTap: () => void) => html`
  <button type="button" class="ui-row" @click=${onTap}>
    <span class="boxflex1">${label}</span>
    ${photo ? html`<img class="ui-thumb" src="data:image/jpeg;base64,${photo}" alt="已拍摄" />` : nothing}
    <i class="icon_arrow"></i>
  </button>`;
