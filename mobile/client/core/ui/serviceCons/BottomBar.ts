import { html, nothing } from "lit-html";
import { longestText } from "../../../../shared/wire/format";
import { picture } from "../../../resources/picture";

interface Shortcut {
  text: string;
  /** Without it the shortcut is out of reach. */
  onTap?: () => void;
  /** Something new waits behind it. */
  isNew?: boolean;
}

/** The bar below a time line: shortcuts, and behind a switch the field for a question. */
export class BottomBar {
  /** What is typed and not sent yet. */
  text = "";
  private isAsking = false;
  private readonly onChange: () => void;
  private readonly onSend: () => void;
  private readonly field = document.createElement("input");

  constructor(onChange: () => void, onSend: () => void) {
    this.onChange = onChange;
    this.onSend = onSend;
    this.field.ariaLabel = "您的问题";
    this.field.enterKeyHint = "send";
    this.field.maxLength = longestText;
    this.field.addEventListener("input", () => {
      this.text = this.field.value;
    });
  }

  /** Shows the text as it is now. */
  showText(text: string) {
    this.text = this.field.value = text;
    if (text) this.isAsking = true;
  }

  focus() {
    this.field.focus();
  }

  template(shortcuts: readonly Shortcut[]) {
    const { isAsking } = this;
    return html`
      <form class="ui-bottombar" @submit=${this.onSend}>
        <button type="button" class="ServerInputWidget-left-image ${isAsking ? "ServerInputWidget-left-image-active" : ""}"
          aria-label="输入文字" aria-pressed=${isAsking} @click=${() => this.toggle()}>
          <img src=${picture("images/core/jpA.png")} width="26" height="26" alt="" />
        </button>
        ${
          isAsking
            ? html`${this.field}<button class="insurance_chat_content_inputBtn">发送</button>`
            : shortcuts.map(
                ({ text, onTap, isNew }) => html`
                  <button type="button" class="TabBarCss_button bottomBar_otherButton2" ?disabled=${!onTap}
                    @click=${onTap ?? nothing}>${text}${isNew ? html`<i class="redpoint" role="img" aria-label="有新消息"></i>` : nothing}</button>`,
              )
        }
      </form>`;
  }

  private toggle() {
    this.isAsking = !this.isAsking;
    this.onChange();
    if (this.isAsking) this.focus();
  }
}
