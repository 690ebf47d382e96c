import { Hpzl } from "../../../shared/_enum/Hpzl";
import * as MobileConstants from "../MobileConstants";
import * as FieldCheck from "../util/FieldCheck";
import { MListBox } from "./MListBox";
import { MTextBox } from "./MTextBox";
import { ProvincePanel } from "./ProvincePanel";
import * as WhereToFind from "./WhereToFind";

interface Car {
  /** Plate. */
  hphm: string | null;
  /** Type of the plate. */
  hpzl: string | null;
  /** Identification code; forms want its end. */
  clsbdh: string | null;
}

/**
 * A vehicle in a form: its plate, its type and the end of its identification code. The plate begins with a prefix that the
 * user chooses, `forRegistering` among those of vehicles that may be registered; or, with `ofProvince`, always with the
 * city's own province.
 */
export class CarFields {
  readonly plate: MTextBox;
  readonly type = new MListBox({ title: "车辆类型", items: Hpzl.values.map(({ name, code }) => [name, code]) });
  readonly code: MTextBox;
  private readonly prefix: ProvincePanel | undefined;

  constructor({ forRegistering = false, ofProvince = false } = {}) {
    const onHelp = WhereToFind.showVehicleCode;
    if (ofProvince) {
      const title = `车牌号码-${MobileConstants.provincePlatePrefix}`;
      this.plate = new MTextBox({ title, maxLength: 6, capitals: true });
      this.plate.setText("A");
      this.code = new MTextBox({ title: "车辆识别代码后六位", maxLength: 6, onHelp });
    } else {
      this.prefix = new ProvincePanel({ detail: forRegistering });
      this.plate = new MTextBox({
        title: "车牌号码",
        placeholder: "请输入车牌号",
        maxLength: 5,
        capitals: true,
        before: this.prefix.element,
      });
      this.plate.element.addEventListener("beforeinput", (event) => this.takeWholePlate(event));
      this.code = new MTextBox({ title: "车辆识别代码", placeholder: "后六位", maxLength: 6, onHelp });
    }
  }

  /** All rows, for a form that has nothing between them. */
  get elements() {
    return [this.plate.element, this.type.element, this.code.element];
  }

  isIncomplete() {
    return this.plate.isBlank() || this.code.isBlank();
  }

  /** Shows a vehicle as far as it is known. */
  fill({ hphm, hpzl, clsbdh }: Car) {
    const start = this.prefix ? hphm?.slice(0, 2) : MobileConstants.provincePlatePrefix;
    if (hphm && start && hphm.startsWith(start)) {
      this.prefix?.setPrefix(start);
      this.plate.setText(hphm.slice(start.length).trim());
    }
    this.type.setSelectedValue(hpzl ?? "");
    this.code.setText(FieldCheck.trimToEmpty(clsbdh).slice(-6));
  }

  /** What was entered, in the words of a request. */
  getCar() {
    return {
      hphm: (this.prefix?.getPrefix() ?? MobileConstants.provincePlatePrefix) + this.plate.getText(),
      hpzl: this.type.getSelectedValue(),
      clsbdh: this.code.getText(),
    };
  }

  /** Whether this can be a plate; leads back to it where not. */
  checkPlate(message = this.prefix ? "请正确输入车牌号！" : "请输入正确的车牌号码") {
    const { hphm, hpzl } = this.getCar();
    const isRight = this.prefix
      ? FieldCheck.isPlateLength(hphm, hpzl)
      : FieldCheck.isPlateOfProvince(this.plate.getText(), hpzl);
    if (!isRight) this.plate.showError(message);
    return isRight;
  }

  /** Whether this can be the end of an identification code; leads back to it where not. */
  checkCode() {
    const { code } = this;
    const { length } = code.getText();
    const isRight = !code.isBlank() && length >= (this.prefix ? 6 : 5);
    if (isRight) return true;
    if (this.prefix) code.showError("识别码长度应该为6位！");
    else code.showError(code.isBlank() ? `请输入${code.title}` : `请输入正确的${code.title}`);
    return false;
  }

  /** Whoever pastes a plate brings its prefix, too. Cut to the field's length, that would be another vehicle's plate. */
  private takeWholePlate(event: InputEvent) {
    const text = event.data?.replace(/[\s·•]/g, "").toUpperCase() ?? "";
    const [, prefix, rest] = /^(\p{Script=Han}[A-Z])(\S{4,6})$/u.exec(text) ?? [];
    if (!prefix || !rest) return;
    event.preventDefault();
    this.prefix?.setPrefix(prefix);
    this.plate.setValue(rest);
  }

  get typed() {
    return [this.prefix?.typed, this.plate.typed, this.type.typed, this.code.typed] as const;
  }
  set typed([prefix, plate, type, code]) {
    if (this.prefix && prefix) this.prefix.typed = prefix;
    this.plate.typed = plate;
    this.type.typed = type;
    this.code.typed = code;
  }
}
