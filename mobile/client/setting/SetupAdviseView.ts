import "../resources/kit/list.css";
import "./advise.css";
import { html } from "lit-html";
import { MyAsyncCallback } from "../core/MyAsyncCallback";
import { sendAdvice } from "../core/sendAdvice";
import * as UsageStats from "../core/UsageStats";
import { keepTyped } from "../core/ui/keepTyped";
import * as MessageDialog from "../core/ui/MessageDialog";
import { PhoneView } from "../core/ui/PhoneView";
import { maxLength, prompt } from "./advise";

/** A few words to the traffic police, without a conversation. */
export class SetupAdviseView extends PhoneView {
  private readonly field = document.createElement("textarea");

  protected override getTitle() {
    return "意见反馈";
  }

  override init() {
    const { field } = this;
    field.placeholder = prompt;
    field.ariaLabel = "您的问题或建议";
    field.maxLength = maxLength;
    keepTyped(this, [
      {
        get typed() {
          return field.value;
        },
        set typed(text) {
          field.value = text;
        },
      },
    ]);
  }

  protected override content() {
    return html`
      <form class="ui-scroll ui-pad" @submit=${() => this.submit()}>
        <div class="ui-card SetupAdviseView_border_style">
          <span class="advise_count" aria-hidden="true">${Math.min(this.field.value.length, maxLength)}/${maxLength}</span>
          ${this.field}
        </div>
        <button class="ui-button advise_submit">提交反馈</button>
      </form>`;
  }

  private submit() {
    UsageStats.trackEvent("我", "onclick", "iFeedbackSubmit");
    const text = this.field.value.trim();
    if (!text) return;
    // Some input methods write on beyond the end
    if (text.length > maxLength) return MessageDialog.alert(`字数不可超过${maxLength},当前字数是${text.length}`);
    MessageDialog.progress("反馈意见发送中...", { held: true });
    const thank = () => {
      this.field.value = "";
      this.update();
      MessageDialog.alert("感谢您的意见反馈!", undefined, { onClose: () => this.goBack() });
    };
    sendAdvice(text, null, new MyAsyncCallback(thank));
  }
}
