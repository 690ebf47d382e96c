import "./carBelong.css";
import { html } from "lit-html";
import { QueryCarBelongType } from "../../shared/_enum/QueryCarBelongType";
import * as MyRPC from "../core/MyRPC";
import { Asked } from "../core/ui/Asked";
import { PhoneView } from "../core/ui/PhoneView";
import { carBelong, provinceDetail } from "../core/ui/ProvincePanel";

/** Chooses what a plate begins with: the province's character and the city's letter. */
export class SetupProvinceDetailView extends PhoneView {
  /** What the form has so far, and whether its vehicle is to be registered. */
  private readonly asked = provinceDetail.take();
  /** The letters of each province. */
  private readonly letters = new Map<string, string[]>();
  private province = "";
  private letter = "";
  private readonly prefixes = new Asked<(string | null)[] | null>(
    this,
    (answer) => {
      const { 允许登记的车辆, 允许查询的车辆 } = QueryCarBelongType;
      const kind = this.asked?.detail ? 允许登记的车辆 : 允许查询的车辆;
      MyRPC.getUserRemoteService().getCarBelong(kind, answer);
    },
    { take: (prefixes) => this.takePrefixes(prefixes ?? []) },
  );

  protected override getTitle() {
    return "选择车辆归属地";
  }

  override init() {
    this.prefixes.ask();
  }

  /** What stands marked is chosen, whichever way the user leaves. */
  override onStop() {
    super.onStop();
    if (this.province) carBelong.put(this.province + this.letter);
  }

  protected override content() {
    return this.prefixes.draw(() => this.choice());
  }

  private choice() {
    return html`
      <div class="carBelong_panel">
        <div class="ui-scroll carBelong_province_width">
          ${[...this.letters.keys()].map(
            (province) => html`
              <button type="button" class="carBelong_province" aria-pressed=${province === this.province}
                @click=${() => this.chooseProvince(province)}>${province}</button>`,
          )}
        </div>
        <div class="ui-scroll carBelong_cityPanel">
          ${this.letters.get(this.province)?.map(
            (letter) => html`
              <button type="button" class="carBelong_city" aria-pressed=${letter === this.letter}
                @click=${() => this.chooseLetter(letter)}>${letter}</button>`,
          )}
        </div>
      </div>`;
  }

  private takePrefixes(prefixes: (string | null)[]) {
    for (const prefix of prefixes) {
      if (!prefix) continue;
      const province = prefix.slice(0, 1);
      this.letters.set(province, [...(this.letters.get(province) ?? []), prefix.slice(1)]);
    }
    const { prefix = "" } = this.asked ?? {};
    const province = prefix.slice(0, 1);
    const [first] = this.letters.keys();
    this.letter = prefix.slice(1);
    if (first) this.chooseProvince(this.letters.has(province) ? province : first);
  }

  /** The letter stays where the province has it too. */
  private chooseProvince(province: string) {
    const letters = this.letters.get(province) ?? [];
    this.province = province;
    if (!letters.includes(this.letter)) this.letter = letters[0] ?? "";
    this.update();
  }

  private chooseLetter(letter: string) {
    this.letter = letter;
    this.update();
  }
}
