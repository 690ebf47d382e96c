import { html } from "lit-html";
import { Wheel } from "../../../../platform/kit/Wheel";
import * as MPopinDialog from "./MPopinDialog";

/** Chooses one of several texts on a wheel, which stays where the user left it, even if he cancelled. */
export class ListPicker {
  private readonly title: string;
  private readonly wheel: Wheel;
  private readonly onClose: (index?: number) => void;

  /** `onClose` gets the row that the user has chosen, none when he cancelled. The back key calls nothing. */
  constructor(title: string, texts: readonly string[], index: number, onClose: (index?: number) => void) {
    this.title = title;
    this.wheel = new Wheel(title, texts, index);
    this.onClose = onClose;
  }

  show() {
    MPopinDialog.show(
      this.title,
      html`
        <div class="MDateBox2">
          <div class="MTop2">
            <button type="button" class="MTouchBtn2" @click=${() => this.close()}>取消</button>
            <div class="boxflex1"></div>
            <button type="button" class="MTouchBtn2" @click=${() => this.close(this.wheel.index)}>完成</button>
          </div>
          <div class="MBottom"><div class="MSelected"></div><div class="MContent">${this.wheel.element}</div></div>
        </div>`,
    );
    this.wheel.show();
  }

  private close(index?: number) {
    MPopinDialog.hide();
    this.onClose(index);
  }
}
