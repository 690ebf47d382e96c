import * as FieldCheck from "../util/FieldCheck";
import { MTextBox } from "./MTextBox";
import * as WhereToFind from "./WhereToFind";

interface Licence {
  /** Its number, which is the holder's. */
  jszh: string | null;
  /** The number of its archive. */
  dabh: string | null;
}

/** A driving licence in a form: its number and that of its archive. Either can have its own placeholder. */
export class LicenceFields {
  readonly jszh: MTextBox;
  readonly dabh: MTextBox;

  constructor({ jszh = "请输入驾驶证号", dabh = "请输入档案编号" } = {}) {
    this.jszh = new MTextBox({ title: "驾驶证号", placeholder: jszh, maxLength: 18, capitals: true });
    const onHelp = WhereToFind.showArchiveNumber;
    this.dabh = new MTextBox({ title: "档案编号", placeholder: dabh, type: "tel", maxLength: 12, onHelp });
  }

  get elements() {
    return [this.jszh.element, this.dabh.element];
  }

  isIncomplete() {
    return this.jszh.isBlank() || this.dabh.isBlank();
  }

  /** Shows the licence of an account, masked; a number that the user leaves alone stays as it is. */
  fill({ jszh, dabh }: Licence) {
    if (jszh) this.jszh.setMasked(FieldCheck.maskMiddle(jszh, 5, 5), jszh);
    if (dabh) this.dabh.setMasked(FieldCheck.maskMiddle(dabh, 4, 4), dabh);
  }

  getLicence() {
    return { jszh: this.jszh.getText(), dabh: this.dabh.getText() };
  }

  /** Whether these can be the numbers of a licence; leads back to the first that can't. */
  check({ jszh: noNumber = "请输入驾驶证号码", dabh: noArchive = "请输入档案编号" } = {}) {
    const { jszh, dabh } = this;
    if (jszh.isBlank()) jszh.showError(noNumber);
    else if (!FieldCheck.isLicenceNumber(jszh.getText())) jszh.showError("请输入正确的驾驶证号");
    else if (dabh.isBlank()) dabh.showError(noArchive);
    else if (dabh.getText().trim().length !== 12) dabh.showError("请输入正确的档案编号");
    else return true;
    return false;
  }

  get typed() {
    return [this.jszh.typed, this.dabh.typed] as const;
  }
  set typed([jszh, dabh]) {
    this.jszh.typed = jszh;
    this.dabh.typed = dabh;
  }
}
