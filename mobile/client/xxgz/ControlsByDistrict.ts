import "../resources/kit/list.css";
import "./xxgz.css";
import { html, nothing } from "lit-html";
import * as MobileConstants from "../core/MobileConstants";
import { slot } from "../core/MyFactoryImpl";
import { MListBox } from "../core/ui/MListBox";
import { noDataPanel } from "../core/ui/placeholders";
import { type Control, getDistrict, getPeriod, isNew } from "./restrictions";

const everywhere = "全部";

/** The place of the district that the user chose last among those of the settings. */
const chosenDistrict = slot<number>("chosenDistrict");

interface Options {
  /** Whether the controls of all districts can be seen at once, also those outside the districts of the settings. */
  offersAll?: boolean;
  emptyText: string;
  onChange: () => void;
  onOpen: (control: Control) => void;
}

/** Road works and other controls of the district that the user chooses. */
export class ControlsByDistrict {
  private readonly options: Options;
  private readonly district: MListBox;

  constructor(options: Options) {
    const districts = MobileConstants.restrictionDistricts.split(",");
    const names = options.offersAll ? [...districts, everywhere] : districts;
    this.options = options;
    this.district = new MListBox({
      title: "区域",
      items: names.map((name) => [name, name]),
      hidesTitle: true,
      onChange: () => this.onChosen(),
    });
    const chosen = chosenDistrict.get() ?? 0;
    // Not every list offers all
    this.district.setSelectedIndex(chosen < names.length ? chosen : 0);
  }

  template(controls: readonly Control[]) {
    const chosen = this.district.getSelectedValue();
    const shown = controls.filter((control) => chosen === everywhere || getDistrict(control) === chosen);
    return html`
      ${this.district.element}
      ${shown.length ? html`<div class="ui-group">${shown.map((control) => this.row(control))}</div>` : noDataPanel(this.options.emptyText)}`;
  }

  private row(control: Control) {
    return html`
      <button type="button" class="ui-row" @click=${() => this.options.onOpen(control)}>
        <span class="boxflex1">
          ${control.title}${isNew(control) ? html`<i class="limit_redPoint" role="img" aria-label="新"></i>` : nothing}
          <span class="ui-sub">${getPeriod(control)}</span>
        </span>
        <i class="icon_arrow"></i>
      </button>`;
  }

  private onChosen() {
    chosenDistrict.put(this.district.getSelectedIndex());
    this.options.onChange();
  }
}
