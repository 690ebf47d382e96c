import "../../resources/kit/form.css";
import { html } from "lit-html";

/** The line below a form with which the user agrees to a text, and the way to read that. */
export const agreement = (text: string, isAgreed: boolean, onToggle: () => void, onRead: () => void) => html`
  <div class="register_agree">
    <label class="horizontal align_c">
      <span class="register_agree_size">
        <input type="checkbox" class="register_gou" .checked=${isAgreed} @change=${onToggle} />
      </span>
      <span class="register_agree_text">我已阅读并同意</span>
    </label>
    <button type="button" class="register_agree_text_book" @click=${onRead}>${text}</button>
  </div>`;
