import "../../resources/kit/feed.css";
import { html, nothing, render } from "lit-html";
import { longestText } from "../../../shared/wire/format";
import { MyAsyncCallback, reportFailure } from "../MyAsyncCallback";

interface Options {
  placeholder?: string;
  maxLength?: number;
  /** Gets the text as typed, which can be blank. */
  onSend: (text: string) => void;
  /** What stands at the left end, such as a switch to other buttons. */
  before?: unknown;
  /** For a chat, where one message follows another. */
  keepsKeyboard?: boolean;
}

/**
 * The bar below a conversation, where the user writes. As the last part of a screen it stays above the keyboard. What he
 * has written goes only when it has arrived.
 */
export class InputAndBtn {
  readonly element = document.createElement("form");
  private readonly input = document.createElement("input");
  private readonly options: Options;

  constructor(options: Options) {
    const { placeholder = "我来说两句", maxLength = longestText, onSend, keepsKeyboard = false } = options;
    const { element, input } = this;
    this.options = options;
    element.className = "ui-bottombar";
    element.addEventListener("submit", () => onSend(input.value));
    input.placeholder = placeholder;
    input.ariaLabel = placeholder;
    input.enterKeyHint = "send";
    input.autocomplete = "off";
    input.maxLength = maxLength;
    if (keepsKeyboard) {
      element.dataset.keepsKeyboard = "";
      // Else the button takes the cursor out of the field. While it is out of reach, a tap on it finds the form
      element.addEventListener("mousedown", (event) => {
        if ((event.target as HTMLElement).matches("form, .insurance_chat_content_inputBtn")) event.preventDefault();
      });
    }
    this.draw(false);
  }

  getText() {
    return this.input.value;
  }

  setText(text: string) {
    this.input.value = text;
  }

  get typed() {
    return this.input.value;
  }
  set typed(text) {
    this.setText(text);
  }

  focus() {
    this.input.focus();
  }

  /**
   * The callback of the call that sends the text. Until the answer comes, the same text can't be sent twice; then the bar
   * is empty again, unless the user has begun another. After a failure the text still stands there.
   */
  callback<T>(success: (result: T) => void, failure: (failure: unknown) => void = reportFailure) {
    const sent = this.input.value;
    this.draw(true);
    // A moment longer: the second of two quick taps would send an empty text
    const rest = () => setTimeout(() => this.draw(false), 400);
    return new MyAsyncCallback<T>(
      (result) => {
        rest();
        if (this.input.value === sent) this.setText("");
        success(result);
      },
      (reason) => {
        rest();
        failure(reason);
      },
    );
  }

  private draw(isSending: boolean) {
    render(
      html`
        ${this.options.before ?? nothing}${this.input}
        <button class="insurance_chat_content_inputBtn" ?disabled=${isSending}>发送</button>`,
      this.element,
    );
  }
}
