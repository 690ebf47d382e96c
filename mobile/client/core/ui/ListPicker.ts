import { Wheel } from "../../../../platform/kit/Wheel";
import { showWheels } from "./wheelSheet";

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
    showWheels(this.title, [this.wheel], {
      onCancel: () => this.onClose(),
      onDone: () => this.onClose(this.wheel.index),
    });
  }
}
