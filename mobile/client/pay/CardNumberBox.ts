import * as SharedUtil from "../../shared/SharedUtil";
import { MTextBox } from "../core/ui/MTextBox";
import { groupBy4 } from "../core/util/FieldCheck";

/** As it stands on the card, and no longer than any. */
const group = (text: string) => groupBy4(text.replace(/\s/g, "").slice(0, 19));

/** A form's row for the number of a bank card, in the groups in which it stands on the card. */
export class CardNumberBox {
  private readonly field = new MTextBox({
    title: "银行卡号",
    type: "tel",
    // Whoever copies it may bring blanks
    maxLength: 24,
    format: group,
  });
  readonly element = this.field.element;

  constructor() {
    this.element.addEventListener("input", (event) => {
      const { value, selectionEnd } = event.target as HTMLInputElement;
      // Who corrects a digit in the middle stays there
      if (selectionEnd === value.length && !(event as InputEvent).isComposing) this.field.setText(group(value));
    });
  }

  /** The digits alone. */
  getText() {
    return this.field.getText().replace(/\s/g, "");
  }

  setText(cardNo: string) {
    this.field.setText(groupBy4(cardNo));
  }

  isBlank() {
    return this.field.isBlank();
  }

  showError(message: string) {
    this.field.showError(message);
  }

  /** Whether this can be the number of a card; leads back to it where not. */
  check() {
    const isRight = SharedUtil.isBankCardNumber(this.getText());
    if (!isRight) this.showError(this.isBlank() ? "请输入银行卡号" : "请输入正确的银行卡号!");
    return isRight;
  }
}
