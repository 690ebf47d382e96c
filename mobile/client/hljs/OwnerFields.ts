import { LicenceFields } from "../core/ui/LicenceFields";
import { MSelectBox } from "../core/ui/MSelectBox";
import { MTextBox } from "../core/ui/MTextBox";
import { chosenInsurer, type Insurer } from "./insurer";

const names = ["name", "jszh", "dabh", "otherName", "otherPhone", "otherJszh", "otherDabh"] as const;
type Name = (typeof names)[number];

/** What a mirror's services know of its owner, his insurer and a second driver. */
type Owner = Record<Name | "insureCode" | "insureName", string | null>;

const hints = { jszh: "驾驶证扣分提醒", dabh: "请输入驾驶证的档案编号" };

/**
 * A mirror's owner in a form. What the server has stored comes later than the form, and goes only where the user has not
 * written anything yet. As long as it has not come, nobody can have deleted it: empty fields are null, which changes nothing.
 */
export class OwnerFields {
  readonly name = new MTextBox({ title: "姓名", placeholder: "车险报案时使用" });
  readonly insurer: MSelectBox;
  readonly licence = new LicenceFields(hints);
  readonly other = {
    licence: new LicenceFields(hints),
    name: new MTextBox({ title: "姓名" }),
    phone: new MTextBox({ title: "手机", type: "tel", maxLength: 11, placeholder: "请输入手机号码" }),
  };
  private readonly boxes: Record<Name, MTextBox> = {
    name: this.name,
    jszh: this.licence.jszh,
    dabh: this.licence.dabh,
    otherName: this.other.name,
    otherPhone: this.other.phone,
    otherJszh: this.other.licence.jszh,
    otherDabh: this.other.licence.dabh,
  };
  private readonly used: readonly Name[];
  private chosen: Insurer = { code: null, name: null };
  private stored: Partial<Owner> | undefined;

  /** The form has only some of the fields; the others stay null. */
  constructor(unused: readonly Name[], openInsurers: () => void) {
    this.used = names.filter((name) => !unused.includes(name));
    const onTap = () => {
      chosenInsurer.put(this.chosen);
      openInsurers();
    };
    this.insurer = new MSelectBox({ title: "承保公司", placeholder: "承保的保险公司", onTap });
  }

  /** Whether the stored data is there. */
  get isFilled() {
    return this.stored !== undefined;
  }

  fill(stored: Partial<Owner>) {
    this.stored = stored;
    for (const name of this.used) if (this.boxes[name].isBlank()) this.boxes[name].setText(stored[name] ?? "");
    if (!this.chosen.name) this.choose({ code: stored.insureCode ?? null, name: stored.insureName ?? null });
  }

  /** Takes the insurer with whom the user comes back from their list. */
  takeChoice() {
    const chosen = chosenInsurer.take();
    if (chosen) this.choose(chosen);
  }

  private choose(insurer: Insurer) {
    this.chosen = insurer;
    this.insurer.setValue(insurer.name ?? "");
  }

  /** Whether the user has changed anything. */
  get isChanged() {
    const { stored = {}, chosen } = this;
    const isOther = (name: Name) => this.boxes[name].getText() !== (stored[name] ?? "");
    return this.used.some(isOther) || chosen.name !== (stored.insureName ?? null);
  }

  getOwner(): Owner {
    const empty = this.isFilled ? "" : null;
    const textOf = (name: Name) => (this.used.includes(name) ? this.boxes[name].getText() || empty : null);
    const values = Object.fromEntries(names.map((name) => [name, textOf(name)])) as Record<Name, string | null>;
    return { ...values, insureCode: this.chosen.code, insureName: this.chosen.name };
  }

  get typed() {
    return { texts: names.map((name) => this.boxes[name].typed), chosen: this.chosen, stored: this.stored };
  }
  set typed({ texts, chosen, stored }) {
    for (const [i, name] of names.entries()) this.boxes[name].typed = texts[i] ?? "";
    this.choose(chosen);
    this.stored = stored;
  }
}
